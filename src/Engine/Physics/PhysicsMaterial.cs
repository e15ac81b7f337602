namespace Engine;

/// <summary>How a surface rubs and bounces.</summary>
public sealed record PhysicsMaterial(float Friction = .4f, float Bounce = 0)
{
    public static PhysicsMaterial Default { get; } = new();
}
