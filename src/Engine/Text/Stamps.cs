using SkiaSharp;

namespace Engine;

/// <summary>
/// The letters on the screen, each painted once and shared by all texts, so that a text may change in every frame. Sheets that nobody looks at are
/// thrown away when room for new letters is needed.
/// </summary>
static class Stamps
{
    /// <summary>Larger letters, in pixels, are drawn from a picture of this size.</summary>
    const float Largest = 320;

    readonly record struct Key(Font Font, int Letter, float Size, float Outline, float Drop);

    static readonly Dictionary<Key, Stamp> all = [];
    static readonly List<StampSheet> sheets = [];
    static readonly SKPaint fill = new() { IsAntialias = true, StrokeJoin = SKStrokeJoin.Round, StrokeCap = SKStrokeCap.Round };

    /// <summary>Counts the times that letters were thrown away: who has kept a stamp from before must ask for it again.</summary>
    public static int Version { get; private set; }

    /// <summary>How many pictures all letters take up.</summary>
    public static int Sheets => sheets.Count;

    /// <summary>The letter itself, or with an outline all that surrounds and underlies it.</summary>
    /// <param name="size">In pixels.</param>
    /// <param name="outline">As in <see cref="TextLook"/>, like the drop a share of the size.</param>
    public static Stamp Of(Font font, int letter, float size, float outline = 0, float drop = 0)
    {
        Key key = new(font, letter, MathF.Min(size, Largest), outline, drop);
        if (!all.TryGetValue(key, out var stamp)) return all[key] = Paint(key);
        if (stamp.Sheet != null) stamp.Sheet.LastSeen = Time.Frame; // who asks is about to draw it: it must not make room for the next letter
        return stamp;
    }

    static Stamp Paint(Key key)
    {
        using var shape = key.Font.Outline(key.Letter, key.Size);
        if (shape == null || shape.IsEmpty) return default;
        float edge = key.Outline * key.Size, drop = key.Outline > 0 ? key.Drop * key.Size : 0;
        var bounds = shape.TightBounds;
        // A free pixel all around: letters that lie between the pixels of the screen take in some of their neighbourhood.
        SKRectI area = new((int)MathF.Floor(bounds.Left - edge / 2) - 1, (int)MathF.Floor(bounds.Top - edge / 2) - 1,
            (int)MathF.Ceiling(bounds.Right + edge / 2) + 1, (int)MathF.Ceiling(bounds.Bottom + edge / 2 + drop) + 1);
        using var picture = new SKBitmap(new SKImageInfo(area.Width, area.Height, SKColorType.Alpha8));
        picture.Erase(SKColors.Transparent);
        using (var canvas = new SKCanvas(picture))
        {
            fill.Style = edge > 0 ? SKPaintStyle.StrokeAndFill : SKPaintStyle.Fill;
            fill.StrokeWidth = edge;
            canvas.Translate(-area.Left, -area.Top);
            canvas.DrawPath(shape, fill);
        }
        if (drop > 0) Drop(picture, drop);
        var (sheet, part) = Place(picture);
        return new(sheet, part, new(area.Left / key.Size, -area.Bottom / key.Size, area.Width / key.Size, area.Height / key.Size));
    }

    /// <summary>Lays the same shape a little lower behind the picture. Painting it a second time would take as long as the first.</summary>
    static void Drop(SKBitmap picture, float by)
    {
        var rows = picture.GetPixelSpan();
        int width = picture.RowBytes, whole = (int)by;
        float rest = by - whole;
        for (int i = rows.Length - 1; i >= (whole + 1) * width; i--)
        {
            float above = rows[i - whole * width] * (1 - rest) + rows[i - (whole + 1) * width] * rest;
            rows[i] = Math.Max(rows[i], (byte)(above + .5f));
        }
    }

    static (StampSheet Sheet, Rect Part) Place(SKBitmap picture)
    {
        if (sheets.Count > 0 && sheets[^1].Add(picture) is { } part) return (sheets[^1], part);
        Forget(sheets.FindAll(sheet => sheet.LastSeen < Time.Frame - 1));
        sheets.Add(new());
        return (sheets[^1], sheets[^1].Add(picture)!.Value);
    }

    internal static void Reset() => Forget([.. sheets]);

    static void Forget(List<StampSheet> unseen)
    {
        if (unseen.Count == 0) return;
        Version++;
        foreach (var (key, stamp) in all)
            if (stamp.Sheet != null && unseen.Contains(stamp.Sheet)) all.Remove(key);
        foreach (var sheet in unseen)
        {
            sheets.Remove(sheet);
            sheet.Dispose();
        }
    }
}
