using Content.Interface;
using SkiaSharp;

namespace ArtSheet;

/// <summary>Lays pictures out in rows with their names, each as it is and, where it can grow, stretched too.</summary>
static class Sheet
{
    const float Gap = 36, Words = 22;

    public static void Save(string file, string[] prefixes, float size)
    {
        Art[] arts = [.. ArtCatalogue.All.Where(art => prefixes.Length == 0 || prefixes.Any(art.Name.StartsWith))];
        Parallel.ForEach(arts, art => art.Draw(.1f).Dispose());      // baked pictures are slow the first time
        float step = size + Gap, row = size + Gap + Words;
        int columns = Math.Min(arts.Length, size < 100 ? 14 : 8);
        int rows = (arts.Length + columns - 1) / columns;
        using var surface = SKSurface.Create(new SKImageInfo((int)(columns * step + Gap), (int)(rows * row + Gap)));
        var canvas = surface.Canvas;
        canvas.Clear(new SKColor(0xC9, 0xCF, 0xFA));
        using var font = new SKFont(SKTypeface.FromFile(Path.Combine(AppContext.BaseDirectory, "fonts", "MPlusRounded.ttf")), 15);
        using var ink = new SKPaint { IsAntialias = true, Color = Kit.Plum };
        for (int i = 0; i < arts.Length; i++)
        {
            float x = Gap + i % columns * step, y = Gap + i / columns * row;
            var art = arts[i];
            // Shown half as wide again as drawn, so that a bad slice catches the eye.
            float wide = art.Slice == default ? art.Width : art.Width * 1.5f, shrink = size / MathF.Max(wide, art.Height);
            canvas.Save();
            canvas.Translate(x + size / 2, y + size / 2);
            canvas.Scale(shrink);
            Stretch(canvas, art, SKRect.Create(-wide / 2, -art.Height / 2, wide, art.Height));
            canvas.Restore();
            canvas.DrawText(art.Name, x + size / 2, y + size + Words, SKTextAlign.Center, font, ink);
        }
        using var picture = surface.Snapshot();
        using var data = picture.Encode(SKEncodedImageFormat.Png, 100);
        using var stream = File.Create(file);
        data.SaveTo(stream);
    }

    /// <summary>Draws as the engine does: whole, in three columns, or in nine parts.</summary>
    public static void Stretch(SKCanvas canvas, Art art, SKRect area)
    {
        bool corners = art.Slice is { Top: > 0 } or { Bottom: > 0 };
        float scale = corners ? 1 : area.Height / art.Height, fine = MathF.Max(scale, 1) * 2;
        using var picture = SKImage.FromBitmap(art.Draw(fine));
        var (bleed, slice) = (art.Bleed, art.Slice);
        float right = art.Width - slice.Right, bottom = art.Height - slice.Bottom;
        bool grows = slice != default;
        float[] fromX = grows ? [-bleed.Left, slice.Left, right, art.Width + bleed.Right] : [-bleed.Left, art.Width + bleed.Right];
        float[] fromY = corners ? [-bleed.Top, slice.Top, bottom, art.Height + bleed.Bottom] : [-bleed.Top, art.Height + bleed.Bottom];
        float To(float at, float length, float target, float sliceFrom) => at > sliceFrom ? target - (length - at) * scale : at * scale;
        float[] toX = [.. fromX.Select(x => area.Left + To(x, art.Width, area.Width, grows ? slice.Left : art.Width / 2))];
        float[] toY = [.. fromY.Select(y => area.Top + To(y, art.Height, area.Height, corners ? slice.Top : art.Height / 2))];
        var soft = new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear);
        for (int i = 0; i + 1 < fromX.Length; i++)
            for (int j = 0; j + 1 < fromY.Length; j++)
            {
                var from = new SKRect(fromX[i] + bleed.Left, fromY[j] + bleed.Top, fromX[i + 1] + bleed.Left, fromY[j + 1] + bleed.Top);
                from = new(from.Left * fine, from.Top * fine, from.Right * fine, from.Bottom * fine);
                canvas.DrawImage(picture, from, new SKRect(toX[i], toY[j], toX[i + 1], toY[j + 1]), soft);
            }
    }
}
