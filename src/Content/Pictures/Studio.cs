using System.Numerics;
using Content.Modelling;
using SkiaSharp;

namespace Content.Pictures;

/// <summary>
/// Takes pictures of toys on the processor, so that drawn art is the same with and without a window. Large pictures and many small
/// ones use all cores.
/// </summary>
public static class Studio
{
    static readonly float[] linear = [.. Enumerable.Range(0, 256).Select(value => MathF.Pow(value / 255f, 2.2f))];

    /// <summary>The usual light of a small picture. As everywhere in pictures, z runs towards the viewer.</summary>
    public static readonly Lighting Light = new()
    {
        SunWay = new(-.40f, .70f, .80f), SunColour = new(.98f, .93f, .84f), SkyColour = new(.72f, .71f, .74f),
        GroundColour = new(.60f, .50f, .50f), ShadowSoftness = .014f, Nearness = .35f,
    };

    /// <param name="grain">Points to a pixel's side; fewer save memory in large pictures.</param>
    /// <returns>A premultiplied picture on a clear ground.</returns>
    public static SKBitmap Photograph(IReadOnlyList<Figure> figures, Lens lens, Lighting light, int width, int height, int grain = 3)
    {
        var scene = new Scene(figures);
        var raster = new Raster(width * grain, height * grain);
        var corners = Array.ConvertAll(scene.Places, place =>
        {
            var seen = lens.See(place);
            // A corner behind the lens has no place in the picture and takes its triangles with it.
            if (lens.Degrees > 0 && seen.Z < .1f) return new Vector3(float.NaN);
            return new Vector3(raster.Width / 2f + seen.X * raster.Height / 2f, raster.Height / 2f - seen.Y * raster.Height / 2f,
                lens.Nearness(seen.Z));
        });
        raster.Fill(corners, scene.Triangles);
        var sun = new SunMap(scene.Places, scene.Shading, light, Math.Clamp(Math.Max(width, height) * 2, 256, 2048));
        var open = Closeness.Of(raster, grain, lens, light.Nearness);
        var surface = new Surface(light);

        var picture = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        int[] order = [.. Enumerable.Range(0, grain * grain)
            .OrderBy(i => Math.Abs(i % grain - grain / 2) + Math.Abs(i / grain - grain / 2))];
        Parallel.For(0, height, y =>
        {
            var row = picture.GetPixelSpan().Slice(y * picture.RowBytes, width * 4);
            Span<(Paint Paint, Vector3 Normal, Vector3 Colour)> known = stackalloc (Paint, Vector3, Vector3)[grain * grain];
            for (int x = 0; x < width; x++)
            {
                int kinds = 0, covered = 0;
                var sum = Vector3.Zero;
                foreach (int point in order)
                {
                    int px = x * grain + point % grain, py = y * grain + point / grain, t = raster.Seen[py * raster.Width + px];
                    if (t == Raster.Nothing) continue;
                    covered++;
                    int a = scene.Triangles[t], b = scene.Triangles[t + 1], c = scene.Triangles[t + 2];
                    var paint = scene.Paints[a];
                    // Neighbouring points on the same smooth surface share one colour: a pixel is shaded once, an edge twice.
                    int i = 0;
                    while (i < kinds && (known[i].Paint != paint || Vector3.Dot(known[i].Normal, scene.Normals[a]) < .97f)) i++;
                    if (i == kinds)
                        known[kinds++] = (paint, scene.Normals[a], Colour(scene, corners, lens, surface, sun,
                            open[y * width + x], (a, b, c), px, py, Closeness.Grain(x, y) * MathF.Tau));
                    sum += known[i].Colour;
                }
                if (covered == 0) continue;
                sum *= 255f / (grain * grain);
                row[x * 4] = (byte)(sum.X + .5f);
                row[x * 4 + 1] = (byte)(sum.Y + .5f);
                row[x * 4 + 2] = (byte)(sum.Z + .5f);
                row[x * 4 + 3] = (byte)(covered * 255 / (grain * grain));
            }
        });
        return picture;
    }

    static Vector3 Colour(Scene scene, Vector3[] corners, Lens lens, Surface surface, SunMap sun, float near, (int A, int B, int C) t,
        int x, int y, float turn)
    {
        var (a, b, c) = t;
        var shares = Raster.Shares(corners[a], corners[b], corners[c], x + .5f, y + .5f);
        shares *= new Vector3(Weight(a), Weight(b), Weight(c));
        shares /= shares.X + shares.Y + shares.Z;
        float Weight(int corner) => lens.Degrees > 0 ? corners[corner].Z : 1;

        var place = scene.Places[a] * shares.X + scene.Places[b] * shares.Y + scene.Places[c] * shares.Z;
        var normal = Vector3.Normalize(scene.Normals[a] * shares.X + scene.Normals[b] * shares.Y + scene.Normals[c] * shares.Z);
        float open = scene.Openness[a] * shares.X + scene.Openness[b] * shares.Y + scene.Openness[c] * shares.Z;
        var colour = ToLight(scene.Paints[a].Rgb) * shares.X + ToLight(scene.Paints[b].Rgb) * shares.Y
            + ToLight(scene.Paints[c].Rgb) * shares.Z;
        return surface.Shade(colour, scene.Paints[a].Finish, place, normal, Vector3.Normalize(lens.From - place),
            open * float.Lerp(1, near, .9f), sun.Light(place, normal, turn));
    }

    static Vector3 ToLight(int rgb) => new(linear[rgb >> 16 & 255], linear[rgb >> 8 & 255], linear[rgb & 255]);
}
