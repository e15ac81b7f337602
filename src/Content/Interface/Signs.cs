using SkiaSharp;

namespace Content.Interface;

/// <summary>Draws the signs: thick white strokes whose edge takes the ink of what they lie on.</summary>
public static class Signs
{
    const string Speaker = "M-.66 -.2 L-.36 -.2 L0 -.5 L0 .5 L-.36 .2 L-.66 .2 Z";

    public static string Name(Sign sign, Tone tone) => $"Sign_{sign}_{tone.Name}";

    public static IEnumerable<Art> All =>
        from tone in Tone.All
        from sign in Enum.GetValues<Sign>()
        select new Art(Name(sign, tone), 64, 64, canvas => Draw(canvas, sign, 32, 31, 56, tone.Ink)) { Bleed = Borders.All(8) };

    /// <summary>Lines to stroke and, for some signs, a body to fill; on a field from -1 to 1, written as SVG path data.</summary>
    static (string Lines, string Body) Drawing(Sign sign) => sign switch
    {
        Sign.Check => ("M-.72 .05 L-.22 .55 L.74 -.52", ""),
        Sign.Cross => ("M-.56 -.56 L.56 .56 M.56 -.56 L-.56 .56", ""),
        Sign.Plus => ("M0 -.68 L0 .68 M-.68 0 L.68 0", ""),
        Sign.Minus => ("M-.68 0 L.68 0", ""),
        Sign.Pause => ("M-.34 -.56 L-.34 .56 M.34 -.56 L.34 .56", ""),
        Sign.Play => ("", "M-.36 -.56 L.56 0 L-.36 .56 Z"),
        Sign.Back => ("M.26 -.62 L-.36 0 L.26 .62", ""),
        Sign.Forward => ("M-.26 -.62 L.36 0 L-.26 .62", ""),
        Sign.Up => ("M-.62 .26 L0 -.36 L.62 .26", ""),
        Sign.Down => ("M-.62 -.26 L0 .36 L.62 -.26", ""),
        Sign.Menu => ("M-.6 -.5 L.6 -.5 M-.6 0 L.6 0 M-.6 .5 L.6 .5", ""),
        Sign.Info => ("M0 -.66 L0 -.65 M0 -.14 L0 .66", ""),
        Sign.Question => ("M-.4 -.36 A.4 .38 0 1 1 .2 .0 Q0 .1 0 .24 M0 .69 L0 .7", ""),
        Sign.Exclamation => ("M0 -.7 L0 .16 M0 .66 L0 .67", ""),
        Sign.Lock => ("M-.36 .05 L-.36 -.36 A.36 .36 0 0 1 .36 -.36 L.36 .05", "M-.56 .06 L.56 .06 L.56 .66 L-.56 .66 Z"),
        Sign.Again => ("M.52 -.34 A.62 .62 0 1 0 .62 .1 M.58 -.72 L.54 -.3 L.12 -.34", ""),
        Sign.Sound => ("M.34 -.26 A.4 .4 0 0 1 .34 .26 M.6 -.5 A.75 .75 0 0 1 .6 .5", Speaker),
        Sign.Mute => ("M.34 -.2 L.74 .2 M.74 -.2 L.34 .2", Speaker),
        Sign.Home => ("M-.7 -.06 L0 -.66 L.7 -.06", "M-.42 -.1 L0 -.46 L.42 -.1 L.42 .58 L-.42 .58 Z"),
        Sign.Pencil => ("", "M-.62 .62 L-.54 .22 L.34 -.66 L.66 -.34 L-.22 .54 Z"),
        Sign.Copy => ("M-.2 -.62 L.6 -.62 L.6 .3", "M-.56 -.22 L.2 -.22 L.2 .62 L-.56 .62 Z"),
        Sign.Infinity => ("M0 0 C.3 -.5 .8 -.4 .8 0 C.8 .4 .3 .5 0 0 C-.3 -.5 -.8 -.4 -.8 0 C-.8 .4 -.3 .5 0 0 Z", ""),
        _ => ("M.66 -.5 L.66 .5", "M-.66 -.46 L-.06 0 L-.66 .46 Z M.0 -.46 L.5 0 L.0 .46 Z"),
    };

    public static void Draw(SKCanvas canvas, Sign sign, float x, float y, float size, SKColor edge)
    {
        var (lineData, bodyData) = Drawing(sign);
        using var lines = SKPath.ParseSvgPathData(lineData)!;
        using var body = SKPath.ParseSvgPathData(bodyData)!;
        float line = bodyData != "" || sign is Sign.Again or Sign.Menu ? .26f : sign is Sign.Question or Sign.Infinity ? .32f : .40f;
        const float soft = .22f, rim = .30f;           // rounding of bodies, width of the edge

        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(size / 2);
        using var paint = new SKPaint { IsAntialias = true, StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round };
        void Stroke(SKColor tint, float wider)
        {
            paint.Color = tint;
            (paint.Style, paint.StrokeWidth) = (SKPaintStyle.Stroke, line + wider);
            canvas.DrawPath(lines, paint);
            (paint.Style, paint.StrokeWidth) = (SKPaintStyle.StrokeAndFill, soft + wider);
            canvas.DrawPath(body, paint);
        }
        canvas.Translate(0, .09f);
        Stroke(edge, rim);
        canvas.Translate(0, -.09f);
        Stroke(edge, rim);
        Stroke(SKColors.White, 0);
        canvas.Restore();
    }
}
