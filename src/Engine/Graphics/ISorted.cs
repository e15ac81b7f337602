namespace Engine;

/// <summary>
/// Something that is drawn over the solid things, one after the other: sprites, particles, canvases. Give it to <see cref="Picture.Add"/> while it
/// is to be seen.
/// </summary>
public interface ISorted
{
    /// <summary>The number of its <see cref="SortingLayers">level</see>. It goes before the order.</summary>
    int SortingLayer { get; }

    /// <summary>The higher one lies above, from −32,768 to 32,767. At the same order the farther one is drawn first.</summary>
    int Order { get; }

    /// <summary>Whether this camera draws it. Null stands for the picture on top of what all cameras draw, where overlay canvases are.</summary>
    bool IsSeenBy(Camera? camera);

    /// <summary>How far it is from the camera, to draw the farther one first.</summary>
    float DistanceFrom(Camera camera) => 0;

    void Draw(QuadBatch batch);

    /// <summary>Level and order in one number.</summary>
    internal static int Rank(ISorted thing) => (thing.SortingLayer << 16) + thing.Order;
}
