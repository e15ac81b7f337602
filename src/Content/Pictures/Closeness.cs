/*
 * Estimates from the raster's depths alone how far each pixel is shut in by what stands around it;
 * Studio dims the light from all around by the result. Of takes one depth per pixel, rebuilds
 * places and normals from these, and sends probes out around each place to see whether something
 * lies before them. The probes are turned by Grain from pixel to pixel, which trades banding for
 * noise, and Even then averages the noise away. Rows run in parallel: they share the finished
 * depths and write only their own pixels.
 */
using System.Numerics;

namespace Content.Pictures;

/// <summary>
/// How open each point of a picture lies to the light around it, told from what stands before it: 1 free, 0 buried.
/// This is what holds a heap of toys together.
/// </summary>
static class Closeness
{
    const int Probes = 18;

    /// <param name="raster">What is seen, <paramref name="grain"/> points to a pixel.</param>
    public static float[] Of(Raster raster, int grain, Lens lens, float radius)
    {
        int width = raster.Width / grain, height = raster.Height / grain;
        var far = new float[width * height];
        for (int y = 0; y < height; y++)
            for (int x = 0; x < width; x++)
            {
                // The middle point stands for the whole pixel: with a grain of 3, pixel 0 reads
                // point 1 of row 1.
                int i = (y * grain + grain / 2) * raster.Width + x * grain + grain / 2;
                far[y * width + x] = raster.Seen[i] == Raster.Nothing ? float.PositiveInfinity : lens.Far(raster.Near[i]);
            }

        float perPixel = 2f / height;
        Vector3 Place(int x, int y) =>
            lens.Place(new((x + .5f - width / 2f) * perPixel, (height / 2f - y - .5f) * perPixel, far[y * width + x]));
        // The step along the surface to a neighbour, taken on the side where the depth changes
        // less, so that a normal beside an outline is not bent towards the background. Outside the
        // picture counts as infinitely far.
        Vector3 Lean(Vector3 here, int x, int y, int dx, int dy)
        {
            float back = x - dx >= 0 && y - dy >= 0 ? far[(y - dy) * width + x - dx] : float.PositiveInfinity;
            float ahead = x + dx < width && y + dy < height ? far[(y + dy) * width + x + dx] : float.PositiveInfinity;
            float own = far[y * width + x];
            if (float.IsInfinity(back) && float.IsInfinity(ahead)) return default;
            return MathF.Abs(ahead - own) < MathF.Abs(back - own) ? Place(x + dx, y + dy) - here : here - Place(x - dx, y - dy);
        }

        var open = new float[width * height];
        Parallel.For(0, height, y =>
        {
            for (int x = 0; x < width; x++)
            {
                if (float.IsInfinity(far[y * width + x])) continue;
                var here = Place(x, y);
                // Down crossed with right points towards the viewer; in the other order normals
                // would point into the surface.
                var normal = Vector3.Cross(Lean(here, x, y, 0, 1), Lean(here, x, y, 1, 0));
                var back = Vector3.Normalize(lens.From - lens.To);
                if (normal.LengthSquared() < 1e-14f) normal = back;
                normal = Vector3.Normalize(normal);
                Vector3 side = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, back)), up = Vector3.Cross(back, side);
                float turn = Grain(x, y) * MathF.Tau, hidden = 0;
                for (int i = 0; i < Probes; i++)
                {
                    float share = (i + .5f) / Probes, flat = MathF.Sqrt(1 - (1 - share) * (1 - share));
                    var (sin, cos) = MathF.SinCos(turn + i * 2.3999632f);
                    // The part before the normal has length 1, so a factor just above 1 keeps the
                    // sum from vanishing even when the two are opposed.
                    var way = Vector3.Normalize(side * (cos * flat) + up * (sin * flat) + back * (1 - share) + normal * 1.02f);
                    if (Vector3.Dot(way, normal) < 0) way = -way;
                    // Squaring the share crowds the probes near the place: they reach from about
                    // .12 to .95 of the radius. The small lift along the normal keeps a surface
                    // from hiding its own probes.
                    var probe = lens.See(here + normal * (radius * .03f) + way * (radius * float.Lerp(.12f, 1, share * share)));
                    int px = (int)(probe.X / perPixel + width / 2f), py = (int)(height / 2f - probe.Y / perPixel);
                    if (px < 0 || py < 0 || px >= width || py >= height) continue;
                    float before = probe.Z - far[py * width + px];
                    // Counts fully up to .32 of the radius, half at .96 and not at all from 1.6,
                    // so a thing far in front does not darken what is behind it. Over an empty
                    // pixel the difference is minus infinity and hides nothing.
                    if (before > radius * .02f) hidden += Smooth(1, .2f, before / (radius * 1.6f));
                }
                open[y * width + x] = MathF.Pow(1 - hidden / Probes, 1.5f);
            }
        });
        return Even(open, far, width, height, radius);
    }

    /// <summary>Averages over 5 × 5 pixels, but not across an edge.</summary>
    static float[] Even(float[] open, float[] far, int width, int height, float radius)
    {
        var even = new float[open.Length];
        Parallel.For(0, height, y =>
        {
            for (int x = 0; x < width; x++)
            {
                float own = far[y * width + x], sum = 0, weight = 0;
                if (float.IsInfinity(own)) continue;
                for (int v = Math.Max(0, y - 2); v <= Math.Min(height - 1, y + 2); v++)
                    for (int u = Math.Max(0, x - 2); u <= Math.Min(width - 1, x + 2); u++)
                    {
                        float other = far[v * width + u];
                        if (float.IsInfinity(other)) continue;
                        // The pixel itself weighs 1, so the sum of weights is never zero; a
                        // neighbour a thirtieth of the radius deeper weighs half. The radius must
                        // be above zero.
                        float w = 1 / (1 + 30 * MathF.Abs(other - own) / radius);
                        sum += open[v * width + u] * w;
                        weight += w;
                    }
                even[y * width + x] = sum / weight;
            }
        });
        return even;
    }

    /// <summary>A number from 0 to 1 that differs as much as possible between neighbouring pixels.</summary>
    public static float Grain(int x, int y)
    {
        float fine = x * .06711056f + y * .00583715f;
        float grain = 52.9829189f * (fine - MathF.Floor(fine));
        return grain - MathF.Floor(grain);
    }

    public static float Smooth(float from, float to, float at)
    {
        // The ends must differ but may run downwards: from 1 to .2, a value of .6 gives .5.
        float t = Math.Clamp((at - from) / (to - from), 0, 1);
        return t * t * (3 - 2 * t);
    }
}
