using Content.Modelling;

namespace Content.Icons;

/// <summary>One solid of an icon. Small ones lie over the first, each with an outline of its own; their place is given in shares.</summary>
sealed record IconLayer(Func<Solid> Recipe, float X = .5f, float Y = .5f, float Size = 1)
{
    /// <summary>Degrees the solid turns to its left, and leans towards the player.</summary>
    public float Yaw { get; init; } = 16;
    public float Pitch { get; init; } = 10;
}
