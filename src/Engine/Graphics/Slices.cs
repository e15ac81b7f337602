namespace Engine;

/// <summary>Distances from the edges of a picture to the lines that cut it into nine, in pixels.</summary>
public readonly record struct Slices(float Left, float Bottom, float Right, float Top)
{
    public Slices(float all) : this(all, all, all, all) { }
}
