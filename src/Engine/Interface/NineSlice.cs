using System.Numerics;

namespace Engine;

/// <summary>Draws a picture so that its corners keep their size and the rest is stretched.</summary>
static class NineSlice
{
    /// <param name="size">Width of the borders where they are drawn.</param>
    /// <param name="part">Their share of the picture.</param>
    public static void Draw(QuadBatch batch, Texture texture, in Matrix4x4 pose, Rect area, Rect uv, Colour tint, Borders size, Borders part)
    {
        // Borders that don't fit side by side shrink together.
        float wide = MathF.Min(1, area.Width / MathF.Max(size.Left + size.Right, 1e-4f));
        float high = MathF.Min(1, area.Height / MathF.Max(size.Top + size.Bottom, 1e-4f));
        Span<float> x = [area.X, area.X + size.Left * wide, area.X + area.Width - size.Right * wide, area.X + area.Width];
        Span<float> y = [area.Y, area.Y + size.Bottom * high, area.Y + area.Height - size.Top * high, area.Y + area.Height];
        Span<float> u = [uv.X, uv.X + part.Left * uv.Width, uv.X + (1 - part.Right) * uv.Width, uv.X + uv.Width];
        Span<float> v = [uv.Y, uv.Y + part.Bottom * uv.Height, uv.Y + (1 - part.Top) * uv.Height, uv.Y + uv.Height];
        for (int row = 0; row < 3; row++)
            for (int column = 0; column < 3; column++)
            {
                var place = Rect.Between(new(x[column], y[row]), new(x[column + 1], y[row + 1]));
                if (place.Width > 0 && place.Height > 0)
                    batch.Draw(texture, pose, place, Rect.Between(new(u[column], v[row]), new(u[column + 1], v[row + 1])), tint);
            }
    }
}
