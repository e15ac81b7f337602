using Content.Modelling;
using Content.Pictures;

namespace Content.Props;

/// <summary>
/// What the sizes mean in the world. The area that one sees counts: so a pencil is as easy to find and to hit as a ball. Field, rack and
/// placement are laid out for these numbers.
/// </summary>
public static class PropSizes
{
    /// <summary>Square units that a prop covers, seen from any side.</summary>
    public static float Area(this PropSize size) => size switch { PropSize.S => 1, PropSize.M => 1.6f, _ => 2.4f };

    /// <summary>Units that no side of it exceeds: what is still too thin then has to be drawn chubbier.</summary>
    public static float Longest(this PropSize size) => size switch { PropSize.S => 1.8f, PropSize.M => 2.3f, _ => 2.7f };

    /// <summary>How many times larger a mesh has to be.</summary>
    internal static float Scale(this PropSize size, ToyMesh mesh, Appearance look)
    {
        var sides = mesh.High - mesh.Low;
        return MathF.Min(MathF.Sqrt(size.Area() / look.Area), size.Longest() / MathF.Max(sides.X, MathF.Max(sides.Y, sides.Z)));
    }
}
