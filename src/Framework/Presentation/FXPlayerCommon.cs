using Engine;

/// <summary>Shows its object for a while and hides it again.</summary>
public sealed class FXPlayerCommon : Component
{
    Tween? _sequence;

    /// <summary>Starts afresh when the object is showing already.</summary>
    public void PlayFx(float duration = 1)
    {
        StopFx();
        Object.Active = true;
        _sequence?.Stop();
        _sequence = new Sequence(this).Pause(duration).Call(StopFx);
    }

    public void StopFx() => Object.Active = false;
}
