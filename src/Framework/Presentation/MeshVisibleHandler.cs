using Engine;

/// <summary>Tells when its renderer comes into the view of a camera, and when it has left them all.</summary>
public sealed class MeshVisibleHandler : Component
{
    bool seen;

    public Relay<bool> OnStateChanged { get; } = new();

    protected override void OnLateUpdate() => Tell(Get<Renderer>() is { IsSeen: true });
    protected override void OnDisable() => Tell(false);

    void Tell(bool now)
    {
        if (seen == now) return;
        seen = now;
        OnStateChanged.Dispatch(now);
    }
}
