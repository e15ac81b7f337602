using Engine;

/// <summary>What animations may ask for in their events, on the object that they play on.</summary>
public sealed class AnimationEventHandler : Component
{
    const float EffectSeconds = 3;

    /// <summary>Raised with the text of an event.</summary>
    public Relay<string> OnEvent { get; } = new();

    public void PlaySFX(string sfx) => SoundManager.PlaySFX(sfx);
    public void SpawnFx(string fxName) => FxManager.Spawn(Enum.Parse<eFx>(fxName), Transform.Position, EffectSeconds);
    public void Event(string key) => OnEvent.Dispatch(key);
}
