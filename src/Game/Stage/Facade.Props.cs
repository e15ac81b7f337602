using Engine;

public static partial class Facade
{
    /// <summary>The templates of the props of the running stage.</summary>
    public static PropDatabase PropDB { get; } = new();

    /// <summary>The surface of all props.</summary>
    public static PhysicsMaterial PhysicsMaterial { get; } = new(Friction: .6f, Bounce: .1f);
}
