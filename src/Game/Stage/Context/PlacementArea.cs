using System.Numerics;

namespace Dunnick.InGame;

/// <summary>The air above the field in which the props of a stage begin to fall. More props need a higher one.</summary>
public readonly record struct PlacementArea(Vector3 Floor, float Width, float Depth)
{
    const int PropsPerFloor = 36;
    const float FloorHeight = 6, Highest = 18;

    /// <summary>Where the grid of the first stage has its middle.</summary>
    public Vector3 Centre => Floor + Vector3.UnitY * FloorHeight / 2;

    public (Vector3 Min, Vector3 Max) For(int props)
    {
        float height = MathF.Min(FloorHeight * MathF.Ceiling(props / (float)PropsPerFloor), Highest);
        var half = new Vector3(Width / 2, 0, Depth / 2);
        return (Floor - half, Floor + half + Vector3.UnitY * height);
    }
}
