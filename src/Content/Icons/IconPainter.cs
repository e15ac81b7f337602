using System.Numerics;
using Content.Interface;
using Content.Modelling;
using Content.Pictures;
using SkiaSharp;

namespace Content.Icons;

/// <summary>Turns solids into flat icons: one light, one view, one plum outline for all.</summary>
public static class IconPainter
{
    /// <summary>Width of the outline as a share of the icon.</summary>
    public const float Line = .018f;

    const float Filled = .86f;         // share of the picture the toy takes up; the rest is for outline and shadow

    /// <param name="yaw">Degrees the toy turns to its left; props use 26 and 24 of pitch, interface icons 16 and 10.</param>
    /// <param name="line">Width of the outline in pixels; 0 leaves the toy bare.</param>
    /// <param name="reach">Units from the middle to the picture's edge; by default the toy is centred and fills the picture.</param>
    public static SKBitmap Paint(Solid solid, int size = 256, float yaw = 16, float pitch = 10, float line = -1, float reach = 0) =>
        Paint([new(Mesher.Build(solid, size < 200 ? 64 : 96), Matrix4x4.Identity)], size, yaw, pitch, line, reach);

    public static SKBitmap Paint(IReadOnlyList<Figure> toys, int size, float yaw = 16, float pitch = 10, float line = -1, float reach = 0)
    {
        var turn = Matrix4x4.CreateRotationY(-yaw * MathF.PI / 180) * Matrix4x4.CreateRotationX(pitch * MathF.PI / 180);
        if (reach > 0) turn *= Matrix4x4.CreateScale(1 / reach);
        else
        {
            Vector3 low = new(float.MaxValue), high = new(float.MinValue);
            foreach (var (mesh, pose) in toys)
            {
                var view = pose * turn;
                foreach (var point in mesh.Positions)
                {
                    var seen = Vector3.Transform(point, view);
                    (low, high) = (Vector3.Min(low, seen), Vector3.Max(high, seen));
                }
            }
            turn *= Matrix4x4.CreateTranslation(-(low + high) / 2)
                * Matrix4x4.CreateScale(2 * Filled / MathF.Max(high.X - low.X, high.Y - low.Y));
        }
        var picture = Studio.Photograph([.. toys.Select(toy => toy with { Pose = toy.Pose * turn })], Lens.Front, Studio.Light, size, size);
        return line == 0 ? picture : Outlined(picture, line < 0 ? size * Line : line);
    }

    /// <summary>Puts an even plum line around a picture and a soft shadow below it. Disposes of the picture.</summary>
    public static SKBitmap Outlined(SKBitmap toy, float width) => Outlined(toy, (width, Kit.Plum));

    /// <summary>Several lines, the innermost first.</summary>
    public static SKBitmap Outlined(SKBitmap toy, params ReadOnlySpan<(float Width, SKColor Colour)> lines)
    {
        Stack<SKBitmap> layers = new([toy]);
        foreach (var (width, colour) in lines) layers.Push(Grown(layers.Peek(), width, colour));
        var framed = new SKBitmap(toy.Info);
        framed.Erase(SKColors.Transparent);
        using var canvas = new SKCanvas(framed);
        using var blur = SKImageFilter.CreateBlur(lines[0].Width * .8f, lines[0].Width * .8f);
        using var plum = SKColorFilter.CreateBlendMode(Kit.Plum, SKBlendMode.SrcIn);
        using var shadow = new SKPaint { ImageFilter = blur, ColorFilter = plum, Color = SKColors.White.WithAlpha(90) };
        canvas.DrawBitmap(layers.Peek(), 0, lines[0].Width, SKSamplingOptions.Default, shadow);
        foreach (var layer in layers)
        {
            canvas.DrawBitmap(layer, 0, 0, SKSamplingOptions.Default);
            layer.Dispose();
        }
        return framed;
    }

    /// <summary>
    /// The silhouette in one colour, wider by <paramref name="width"/> all around: each pixel takes the strongest within reach.
    /// </summary>
    static unsafe SKBitmap Grown(SKBitmap toy, float width, SKColor ink)
    {
        int reach = (int)MathF.Ceiling(width), wide = toy.Width, high = toy.Height;
        (int X, int Y, int Share)[] near =
            [.. from y in Enumerable.Range(-reach, 2 * reach + 1)
                from x in Enumerable.Range(-reach, 2 * reach + 1)
                let share = Math.Clamp(width + .5f - new Vector2(x, y).Length(), 0, 1)
                where share > 0
                select (x, y, (int)(share * 256))];
        var grown = new SKBitmap(toy.Info);
        byte* from = (byte*)toy.GetPixels(), to = (byte*)grown.GetPixels();
        for (int y = 0; y < high; y++)
            for (int x = 0; x < wide; x++)
            {
                int most = from[(y * wide + x) * 4 + 3];
                if (most < 255)
                    foreach (var (dx, dy, share) in near)
                    {
                        int u = x + dx, v = y + dy;
                        if ((uint)u >= (uint)wide || (uint)v >= (uint)high) continue;
                        int alpha = from[(v * wide + u) * 4 + 3] * share >> 8;
                        if (alpha > most) most = alpha;
                    }
                byte* pixel = to + (y * wide + x) * 4;
                (pixel[0], pixel[1], pixel[2]) = ((byte)(ink.Red * most / 255), (byte)(ink.Green * most / 255),
                    (byte)(ink.Blue * most / 255));
                pixel[3] = (byte)most;
            }
        return grown;
    }
}
