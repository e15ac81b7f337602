using System.Numerics;
using Content.Modelling;
using Content.Pictures;
using Content.Props;
using SkiaSharp;

/// <summary>
/// What a player takes in of a prop at one glance: colour and outline of a picture 60 pixels wide, from fourteen sides. Each picture is kept as rings
/// of points around its middle, so that a turned one only has to be shifted.
/// </summary>
sealed class Glance
{
    const int Pixels = 60, Rings = 7, Points = 16;
    const float Width = 2.9f;                  // units that a picture shows: all props at the scale of the heap
    const float RingWidth = Width / 2 / Rings;
    const float Different = 45;                // distance of two colours from which on nobody takes one for the other
    const float Shade = .6f;                   // light and shadow change the brightness: it counts less than the hue

    static readonly Matrix4x4[] sides =
        [.. from x in Enumerable.Range(-1, 3)
            from y in Enumerable.Range(-1, 3)
            from z in Enumerable.Range(-1, 3)
            let way = new Vector3(x, y, z)
            where way.LengthSquared() is 1 or 3
            select Matrix4x4.CreateLookTo(Vector3.Zero, -way, MathF.Abs(y) == 1 && x == 0 ? Vector3.UnitX : Vector3.UnitY)];

    /// <summary>Lightness, two hues, and whether there is anything at all; ring by ring.</summary>
    readonly Vector4[][] views;
    readonly Vector3 colour;

    public string Name { get; }

    /// <summary>Square units that one sees of it, as the mean over all sides.</summary>
    public float Area { get; }

    public Glance(PropKind kind)
    {
        Name = kind.Name;
        // Pictures look along z, the field is seen from above.
        var mesh = PropModel.Of(kind).Mesh.Mirrored(p => new(p.X, p.Z, p.Y));
        views = Array.ConvertAll(sides, side => View(mesh, side));
        var seen = views.SelectMany(view => view).Where(point => point.W > 0).ToArray();
        Area = views.Average(view => view.Select((point, i) => point.W * (i / Points + .5f)).Sum()) * MathF.Tau / Points * RingWidth * RingWidth;
        colour = seen.Aggregate(Vector3.Zero, (sum, point) => sum + point.AsVector3()) / seen.Length;
    }

    /// <summary>How alike two props are: 1 the same, 0 nothing in common.</summary>
    public float Likeness(Glance other) =>
        Vector3.Distance(colour, other.colour) > Different ? 0 : 1 - (Missed(other) + other.Missed(this)) / 2;

    /// <summary>For each side the best match among the sides of the other.</summary>
    float Missed(Glance other) => views.Average(view => other.views.Min(match => Difference(view, match)));

    static float Difference(Vector4[] one, Vector4[] other)
    {
        float least = 1;
        for (int shift = 0; shift < Points; shift++)
        {
            float different = 0, all = 0;
            for (int ring = 0; ring < Rings; ring++)
                for (int i = 0; i < Points; i++)
                {
                    var a = one[ring * Points + i];
                    var b = other[ring * Points + (i + shift) % Points];
                    if (a.W + b.W == 0) continue;
                    float area = ring + .5f;
                    all += area;
                    different += area * (a.W != b.W ? 1 : MathF.Min((a - b).Length() / Different, 1));
                }
            least = MathF.Min(least, different / all);
        }
        return least;
    }

    static Vector4[] View(ToyMesh mesh, Matrix4x4 side)
    {
        using var picture = Studio.Photograph([new(mesh, side)], new Lens(new(0, 0, 30), Vector3.Zero, Width), Studio.Light, Pixels, Pixels, grain: 2);
        return [.. from ring in Enumerable.Range(0, Rings)
                   from i in Enumerable.Range(0, Points)
                   let reach = (ring + .5f) / Rings * Pixels / 2
                   let angle = i * MathF.Tau / Points
                   select Point(picture.GetPixel((int)(Pixels / 2 + reach * MathF.Cos(angle)), (int)(Pixels / 2 + reach * MathF.Sin(angle))))];
    }

    /// <summary>The colour in a space whose distances are those the eye sees.</summary>
    static Vector4 Point(SKColor pixel)
    {
        if (pixel.Alpha < 128) return default;
        static float Light(byte channel) => MathF.Pow(channel / 255f, 2.2f);
        float r = Light(pixel.Red), g = Light(pixel.Green), b = Light(pixel.Blue);
        float x = MathF.Cbrt((.4124f * r + .3576f * g + .1805f * b) / .9505f), y = MathF.Cbrt(.2126f * r + .7152f * g + .0722f * b);
        float z = MathF.Cbrt((.0193f * r + .1192f * g + .9505f * b) / 1.089f);
        return new(Shade * (116 * y - 16), 500 * (x - y), 200 * (y - z), 1);
    }
}
