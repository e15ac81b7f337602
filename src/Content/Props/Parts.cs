using System.Numerics;
using Content.Modelling;
using static Content.Modelling.Forms;
using static Content.Props.Tones;

namespace Content.Props;

/// <summary>Parts that several props share. All stand or lie around the origin; place them with <c>At</c> and <c>Turn</c>.</summary>
static class Parts
{
    /// <summary>The distance from the upright axis.</summary>
    public static float Flat(Vector3 p) => MathF.Sqrt(p.X * p.X + p.Z * p.Z);

    /// <summary>The angle about the upright axis, in radians.</summary>
    public static float Around(Vector3 p) => MathF.Atan2(p.Z, p.X);

    /// <summary>A leaf that lies along +x and hangs a little.</summary>
    public static Solid Leaf(float length, float width, Paint? green = null) =>
        Slab(Smooth(Points(0, 0, length * .45f, width, length, 0, length * .45f, -width)), .05f, .045f, green ?? Tones.Leaf)
            .Turn(90, 0, 0).Bend(-.5f);

    /// <summary>A stem that rises from the origin and leans to +x.</summary>
    public static Solid Stalk(float height, float thick = .06f, Paint? paint = null) =>
        Wire(thick, thick * 1.3f, paint ?? Stem, V(0, 0, 0), V(.02f, height * .5f, 0), V(.12f, height, 0));

    /// <summary>Two dark eyes that look to +z, with a glint on the same side in both.</summary>
    public static Solid Eyes(float apart, float y, float z, float size)
    {
        var eye = Egg(size * .85f, size, size * .6f, Ink).Add(Ball(size * .32f, White).At(.25f * size, .4f * size, .48f * size), .004f);
        return eye.At(apart, y, z).Add(eye.At(-apart, y, z), .004f);
    }

    /// <summary>A smile that looks to +z; its corners lie a little further back than its middle.</summary>
    public static Solid Smile(float width, float y, float z, float thick = .025f) =>
        Wire(thick, Ink, V(-width, y + width * .45f, z - width * .25f), V(0, y, z), V(width, y + width * .45f, z - width * .25f));

    /// <summary>A tyre with a hub, its axle along z.</summary>
    public static Solid Wheel(float radius, float width, Paint hub) =>
        Drum(radius, width, width * .45f, Rubber).Add(Drum(radius * .55f, width * 1.12f, .02f, hub)).Turn(90, 0, 0);

    /// <summary>Small rods strewn over a round surface around the upright axis: sprinkles, seeds, salt.</summary>
    public static Solid Strewn(int count, float from, float to, Func<float, float> height, float size, params Paint[] colours) =>
        Solid.Join(.004f, Enumerable.Range(0, count).Select(i =>
        {
            float turn = i * 2.39996f, radius = from + (to - from) * MathF.Sqrt((i + .5f) / count);
            return Rod(V(-size, 0, 0), V(size, 0, 0), size * .55f, colours[i % colours.Length])
                .Turn(0, i * 77, 0).At(MathF.Cos(turn) * radius, height(radius), MathF.Sin(turn) * radius);
        }).ToArray());

    /// <summary>
    /// How far a point's direction is from the nearest of many evenly spread spots, in radians: dimples, seeds, polka dots.
    /// <paramref name="step"/> is the distance between neighbours.
    /// </summary>
    public static float Spots(Vector3 p, float step)
    {
        float down = MathF.Acos(Math.Clamp(p.Y / p.Length(), -1, 1)), rows = MathF.Round(MathF.PI / step);
        float row = Math.Clamp(MathF.Floor(down / MathF.PI * rows), 0, rows - 1) + .5f, height = row * MathF.PI / rows;
        float ring = MathF.Sin(height), sector = MathF.Tau / MathF.Round(MathF.Tau * ring / step);
        float aside = MathF.IEEERemainder(Around(p) - row * 1.3f, sector);
        return new Vector2(aside * ring, down - height).Length();
    }

    /// <summary>How far a value is from the nearest multiple of <paramref name="step"/>: makes stripes and rows.</summary>
    public static float Every(float step, float value) => MathF.Abs(MathF.IEEERemainder(value, step));

    /// <summary>
    /// The way around the upright axis in so many equal fields, the first of them facing the player: how far a point lies beside the middle
    /// of its field. Prints one picture on all of them.
    /// </summary>
    public static float Sideways(Vector3 p, int fields) =>
        MathF.Sin(MathF.IEEERemainder(MathF.PI / 2 - Around(p), MathF.Tau / fields)) * Flat(p);

    /// <summary>The colour of bands, piping and other accents: white, but sky blue on white props.</summary>
    public static int Trim(PropColour colour) => colour == PropColour.White ? Palette.Sky : PropColour.White;
}
