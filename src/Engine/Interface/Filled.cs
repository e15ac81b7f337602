using System.Numerics;

namespace Engine;

/// <summary>Draws the part of a picture that a gauge has reached.</summary>
static class Filled
{
    public static void Draw(QuadBatch batch, Texture texture, in Matrix4x4 pose, Rect area, Rect uv, Colour tint, Filling filling, float share,
        bool glowing)
    {
        share = filling == Filling.Whole ? 1 : Math.Clamp(share, 0, 1);
        if (filling == Filling.Clockwise && share < 1)
        {
            DrawClockwise(batch, texture, pose, area, uv, tint, share, glowing);
            return;
        }
        if (filling == Filling.FromLeft) (area, uv) = (area with { Width = area.Width * share }, uv with { Width = uv.Width * share });
        if (filling == Filling.FromBottom) (area, uv) = (area with { Height = area.Height * share }, uv with { Height = uv.Height * share });
        batch.Draw(texture, pose, area, uv, tint, glowing);
    }

    /// <summary>A fan of triangles from twelve o'clock, with a corner wherever the hand passes one of the picture.</summary>
    static void DrawClockwise(QuadBatch batch, Texture texture, Matrix4x4 pose, Rect area, Rect uv, Colour tint, float share, bool glowing)
    {
        QuadCorner At(float part)
        {
            var (sin, cos) = MathF.SinCos(part * MathF.Tau);
            var edge = new Vector2(sin, cos) / MathF.Max(MathF.Abs(sin), MathF.Abs(cos)) / 2;
            return Corner(edge);
        }
        QuadCorner Corner(Vector2 from) => new(
            Vector3.Transform(new Vector3(area.Centre + from * area.Size, 0), pose), uv.Centre + from * uv.Size, tint);

        var middle = Corner(default);
        for (float from = 0; from < share;)
        {
            float to = MathF.Min(share, from < .125f ? .125f : (MathF.Floor((from - .125f + 1e-5f) * 4) + 1) / 4 + .125f);
            var end = At(to);
            batch.Draw(texture, middle, At(from), end, end, glowing);
            from = to;
        }
    }
}
