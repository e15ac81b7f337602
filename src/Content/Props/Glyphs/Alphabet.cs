using System.Numerics;
using Content.Modelling;
using static Content.Modelling.Forms;

namespace Content.Props.Glyphs;

/// <summary>
/// Letters and digits of the toy box. They are seen turned and from behind, where plain type would mix them up (C and U, 6 and 9, M and
/// E), so each has a form of its own. Strokes lie within -1 to 1 and are given by their middle lines.
/// </summary>
static class Alphabet
{
    const float Fat = .24f, Top = 1 - Fat, Depth = .36f, Round = .15f;

    /// <summary>The recipe of one letter or digit, for its line on the shelf.</summary>
    public static Func<PropColour, Solid> Glyph(char sign) => colour => Cut(colour, StrokesOf(sign));

    static Stroke[] StrokesOf(char sign) => sign switch
    {
        'A' => [Line(-.6f, -Top, 0, Top, .6f, -Top), Line(-.36f, -.24f, .36f, -.24f)],
        'B' => [Line(-.44f, -Top, -.44f, Top), Bow(-.44f, .04f, Top, .42f), Bow(-.44f, -Top, .04f, .56f)],
        'C' => [Arc(0, 0, Top, Top, 32, 328)],
        'D' => [Line(-.5f, -Top, -.5f, Top), Bow(-.5f, -Top, Top, .58f)],
        'E' => [Line(-.42f, -Top, -.42f, Top), Line(-.42f, Top, .48f, Top), Line(-.42f, 0, .48f, 0), Line(-.42f, -Top, .48f, -Top)],
        'F' => [Line(-.4f, -Top, -.4f, Top), Line(-.4f, Top, .54f, Top), Line(-.4f, .04f, .12f, .04f)],
        'G' => [Arc(0, 0, Top, Top, 42, 352), Line(.77f, -.11f, .2f, -.11f)],
        'H' => [Line(-.52f, -Top, -.52f, Top), Line(.52f, -Top, .52f, Top), Line(-.52f, 0, .52f, 0)],
        'I' => [new Stroke(Points(0, -.68f, 0, .68f), .32f)],
        'J' => [Line(.38f, Top, .38f, -.32f), Arc(-.08f, -.32f, .46f, .46f, 0, -185)],
        'K' => [Line(-.46f, -Top, -.46f, Top), Line(.5f, Top, -.4f, -.02f, .54f, -Top)],
        'L' => [Line(-.4f, Top, -.4f, -Top, .54f, -Top)],
        'M' => [Line(-.74f, -Top, -.74f, Top, 0, -.42f, .74f, Top, .74f, -Top)],
        'N' => [Line(-.56f, -Top, -.56f, Top, .56f, -Top, .56f, Top)],
        'O' => [Arc(0, 0, Top, Top, 0, 360)],
        'P' => [Line(-.42f, -Top, -.42f, Top), Bow(-.42f, -.1f, Top, .5f)],
        'Q' => [Arc(0, .04f, .74f, .74f, 0, 360), Line(.2f, -.3f, .7f, -Top)],
        'R' => [Line(-.46f, -Top, -.46f, Top), Bow(-.46f, -.04f, Top, .48f), Line(.0f, -.06f, .52f, -Top)],
        'S' => [Arc(0, .39f, .5f, .39f, 30, 270), Arc(0, -.39f, .54f, .39f, 90, -150)],
        'T' => [Line(-.66f, Top, .66f, Top), Line(0, Top, 0, -Top)],
        'U' => [Line(-.37f, Top, -.37f, -.4f), Line(.37f, Top, .37f, -.4f), Arc(0, -.4f, .37f, .38f, 180, 360)],
        'V' => [Line(-.62f, Top, 0, -Top, .62f, Top)],
        'W' => [Thin(-.8f, Top, -.42f, -Top, 0, .42f, .42f, -Top, .8f, Top)],
        'X' => [Line(-.56f, -Top, .56f, Top), Line(-.56f, Top, .56f, -Top)],
        'Y' => [Line(-.6f, Top, 0, .02f, .6f, Top), Line(0, .02f, 0, -Top)],
        'Z' => [Line(-.64f, Top, .6f, Top, -.6f, -Top, .64f, -Top)],
        '0' => [Arc(0, 0, .54f, Top, 0, 360), new Stroke(Points(-.2f, -.32f, .2f, .32f), .1f)],
        '1' => [Line(-.4f, .4f, .04f, Top, .04f, -Top), Line(-.44f, -Top, .52f, -Top)],
        '2' => [Arc(0, .32f, .48f, .46f, 165, -35), Line(.39f, .06f, -.5f, -Top, .54f, -Top)],
        '3' => [Arc(-.04f, .4f, .48f, .38f, 150, -90), Arc(-.04f, -.38f, .56f, .4f, 90, -150)],
        '4' => [Line(.3f, -Top, .3f, Top, -.56f, -.26f, .62f, -.26f)],
        '5' => [Line(.44f, Top, -.36f, Top, -.42f, .1f), Arc(-.02f, -.28f, .52f, .5f, 140, -140)],
        '6' => [.. Six],
        '7' => [Line(-.56f, Top, .54f, Top, -.12f, -Top), Thin(-.28f, .02f, .5f, .02f)],
        '8' => [Arc(0, .4f, .42f, .38f, 0, 360), Arc(0, -.38f, .52f, .4f, 0, 360)],
        // Half a turn makes it of a six; the line under it then tells the two apart.
        '9' => [.. Six.SkipLast(1).Select(stroke =>
            stroke with { Path = Array.ConvertAll(stroke.Path, p => new Vector2(-p.X, .34f - p.Y)) }), Six[^1]],
        _ => throw new ArgumentException($"There is no toy for the sign {sign}."),
    };

    static Stroke[] Six => [Arc(0, -.06f, .44f, .34f, 0, 360), Arc(.25f, -.06f, .69f, .84f, 180, 95), Thin(-.48f, -.84f, .48f, -.84f)];

    static Stroke Line(params float[] points) => new(Points(points), Fat);

    static Stroke Thin(params float[] points) => new(Points(points), .16f);

    /// <summary>Part of an oval, anticlockwise from one angle to the other, in degrees; 0 is right, 90 up.</summary>
    static Stroke Arc(float x, float y, float wide, float high, float from, float to) => new([.. Enumerable.Range(0, 25).Select(i =>
    {
        float angle = (from + (to - from) * i / 24) * MathF.PI / 180;
        return new Vector2(x + wide * MathF.Cos(angle), y + high * MathF.Sin(angle));
    })], Fat);

    /// <summary>The round part of B, D, P and R: out from the stem at the top and back to it at the bottom.</summary>
    static Stroke Bow(float stem, float low, float high, float right)
    {
        float half = (high - low) / 2, bend = MathF.Min(half, right - stem);
        var round = Arc(right - bend, low + half, bend, half, 90, -90).Path;
        return new([new(stem, high), .. round, new(stem, low)], Fat);
    }

    static Solid Cut(PropColour colour, Stroke[] strokes)
    {
        const float flatHalf = Depth - Round;
        return new(p =>
        {
            float edge = float.MaxValue;
            foreach (var stroke in strokes) edge = MathF.Min(edge, stroke.Distance(new(p.X, p.Y)));
            float flat = edge + Round, deep = MathF.Abs(p.Z) - flatHalf;
            float outside = new Vector2(MathF.Max(flat, 0), MathF.Max(deep, 0)).Length();
            return new(MathF.Min(MathF.Max(flat, deep), 0) + outside - Round, colour);
        }, default, 1.5f);
    }
}
