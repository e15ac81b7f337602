using System.Numerics;

namespace Engine;

/// <summary>
/// Where a widget lies in its parent, in canvas units. Distances are measured from the edge that the name says, inwards; y runs down from the top
/// and up from the bottom.
/// </summary>
/// <param name="Min">The lower left anchor, as a share of the parent.</param>
/// <param name="Max">The upper right anchor. Between two different anchors the widget stretches.</param>
/// <param name="Pivot">The point of the widget that <paramref name="Position"/> moves, and that it turns and grows about.</param>
/// <param name="Size">Its size; along a stretched side, what it has more than the room between the anchors.</param>
public readonly record struct At(Vector2 Min, Vector2 Max, Vector2 Pivot, Vector2 Position, Vector2 Size)
{
    static At Point(float x, float y, float right, float up, float width, float height) =>
        new(new(x, y), new(x, y), new(x, y), new(right, up), new(width, height));

    public static At Centre(float width, float height, float x = 0, float y = 0) => Point(.5f, .5f, x, y, width, height);
    public static At Top(float width, float height, float y = 0, float x = 0) => Point(.5f, 1, x, -y, width, height);
    public static At Bottom(float width, float height, float y = 0, float x = 0) => Point(.5f, 0, x, y, width, height);
    public static At Left(float width, float height, float x = 0, float y = 0) => Point(0, .5f, x, y, width, height);
    public static At Right(float width, float height, float x = 0, float y = 0) => Point(1, .5f, -x, y, width, height);
    public static At TopLeft(float width, float height, float x = 0, float y = 0) => Point(0, 1, x, -y, width, height);
    public static At TopRight(float width, float height, float x = 0, float y = 0) => Point(1, 1, -x, -y, width, height);
    public static At BottomLeft(float width, float height, float x = 0, float y = 0) => Point(0, 0, x, y, width, height);
    public static At BottomRight(float width, float height, float x = 0, float y = 0) => Point(1, 0, -x, y, width, height);

    /// <summary>All of the parent but for margins.</summary>
    public static At Fill(float left = 0, float top = 0, float right = 0, float bottom = 0) =>
        new(Vector2.Zero, Vector2.One, new(.5f), new((left - right) / 2, (bottom - top) / 2), new(-left - right, -top - bottom));

    /// <summary>Across the parent, along its upper edge.</summary>
    public static At AcrossTop(float height, float y = 0, float margin = 0) =>
        new(new(0, 1), Vector2.One, new(.5f, 1), new(0, -y), new(-2 * margin, height));

    public static At AcrossBottom(float height, float y = 0, float margin = 0) =>
        new(Vector2.Zero, new(1, 0), new(.5f, 0), new(0, y), new(-2 * margin, height));

    /// <summary>Nothing of its own: a layout group gives it place and size.</summary>
    public static At Group(float width = 0, float height = 0) => TopLeft(width, height) with { Pivot = new(.5f) };
}
