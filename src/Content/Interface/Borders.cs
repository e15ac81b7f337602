namespace Content.Interface;

/// <summary>Four distances from the edges of a picture, in canvas units.</summary>
public readonly record struct Borders(float Left, float Top, float Right, float Bottom)
{
    public static Borders All(float width) => new(width, width, width, width);
    public static Borders Sides(float width) => new(width, 0, width, 0);
}
