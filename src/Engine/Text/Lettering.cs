using System.Numerics;

namespace Engine;

/// <summary>A set text with the pictures of its letters at one scale of the screen.</summary>
sealed class Lettering
{
    /// <summary>The fill of a text runs from its upper to its lower colour between this height, as a share of the size, and the baseline.</summary>
    const float CapHeight = .75f;

    readonly TextBlock block;
    readonly float scale;
    readonly int version;
    readonly Stamp[] edges, fills;

    /// <param name="scale">Pixels to a unit of the text.</param>
    public Lettering(TextBlock block, float scale)
    {
        (this.block, this.scale) = (block, scale);
        var look = block.Look;
        edges = look.Outline > 0 ? Take(look.Outline, look.Drop) : [];
        fills = Take();
        version = Stamps.Version;

        Stamp[] Take(float outline = 0, float drop = 0) =>
            Array.ConvertAll(block.Letters, letter => Stamps.Of(letter.Font, letter.Code, look.Size * scale, outline, drop));
    }

    public bool IsOf(TextBlock other, float otherScale) => block == other && scale == otherScale && version == Stamps.Version;

    /// <param name="corner">Where the block's top left lies on the plane of the pose.</param>
    /// <param name="letters">How many of them are drawn at most.</param>
    public void Draw(QuadBatch batch, in Matrix4x4 pose, Vector2 corner, Colour tint, int letters)
    {
        // All edges go first, so that none covers the neighbour's letter.
        for (int i = 0; i < edges.Length && i < letters; i++)
            if (Seen(edges[i]) is { } sheet) batch.Draw(sheet, pose, Area(edges[i], i, corner), edges[i].Uv, block.Look.Edge * tint);
        for (int i = 0; i < fills.Length && i < letters; i++)
            if (Seen(fills[i]) is { } sheet) Fill(batch, sheet, pose, i, corner, tint);
    }

    static StampSheet? Seen(Stamp stamp)
    {
        if (stamp.Sheet != null) stamp.Sheet.LastSeen = Time.Frame;
        return stamp.Sheet;
    }

    Rect Area(Stamp stamp, int letter, Vector2 corner)
    {
        float size = block.Look.Size;
        var place = corner + block.Letters[letter].Place;
        return new(place.X + stamp.Place.X * size, place.Y + stamp.Place.Y * size, stamp.Place.Width * size, stamp.Place.Height * size);
    }

    void Fill(QuadBatch batch, StampSheet sheet, in Matrix4x4 pose, int letter, Vector2 corner, Colour tint)
    {
        var (look, stamp, own) = (block.Look, fills[letter], block.Letters[letter].Colour);
        var area = Area(stamp, letter, corner);
        var (top, bottom) = (own ?? look.Top, own ?? look.Bottom);

        // A fill that is lighter than the edge below it only adds the light that is missing. So no edge shines through the letters of a fading text.
        bool adds = edges.Length > 0 && look.Edge.A == 255 && IsLighter(top) && IsLighter(bottom);
        if (adds) (top, bottom) = (Less(top), Less(bottom));
        if (top == bottom)
        {
            batch.Draw(sheet, pose, area, stamp.Uv, top * tint, adds);
            return;
        }
        float baseline = -stamp.Place.Y / stamp.Place.Height, cap = baseline + CapHeight / stamp.Place.Height;
        ReadOnlySpan<float> heights = [0, Math.Clamp(baseline, 0, 1), Math.Clamp(cap, 0, 1), 1];
        for (int i = 1; i < heights.Length; i++)
        {
            float low = heights[i - 1], high = heights[i];
            if (high <= low) continue;
            var (below, above) = (Shade(low), Shade(high));
            batch.Draw(sheet, Corner(pose, 0, low, below), Corner(pose, 0, high, above), Corner(pose, 1, high, above), Corner(pose, 1, low, below), adds);
        }

        bool IsLighter(Colour colour) => colour.A == 255 && colour.R >= look.Edge.R && colour.G >= look.Edge.G && colour.B >= look.Edge.B;
        Colour Less(Colour colour) => new((byte)(colour.R - look.Edge.R), (byte)(colour.G - look.Edge.G), (byte)(colour.B - look.Edge.B));
        Colour Shade(float height) => Colour.Lerp(bottom, top, Math.Clamp((height - baseline) / (cap - baseline), 0, 1)) * tint;
        QuadCorner Corner(in Matrix4x4 pose, float x, float height, Colour shade) => new(
            Vector3.Transform(new Vector3(area.X + x * area.Width, area.Y + height * area.Height, 0), pose),
            new(stamp.Uv.X + x * stamp.Uv.Width, stamp.Uv.Y + height * stamp.Uv.Height), shade);
    }
}
