using System.Numerics;

namespace Content.Pictures;

/// <summary>A picture of what lies nearest: for each point the triangle seen there and how near it is.</summary>
sealed class Raster
{
    public const int Nothing = -1;
    const int Band = 64;      // rows one worker fills at a time

    public readonly int Width, Height;
    public readonly float[] Near;
    public readonly int[] Seen;

    public Raster(int width, int height)
    {
        (Width, Height) = (width, height);
        Near = new float[width * height];
        Seen = new int[width * height];
        Array.Fill(Near, float.NegativeInfinity);
        Array.Fill(Seen, Nothing);
    }

    /// <summary>Corners are given in points of this raster; their z is the nearness.</summary>
    public void Fill(Vector3[] corners, int[] triangles)
    {
        int bands = (Height + Band - 1) / Band;
        Parallel.For(0, bands, band => FillBand(corners, triangles, band * Band, Math.Min(Height, (band + 1) * Band)));
    }

    void FillBand(Vector3[] corners, int[] triangles, int top, int bottom)
    {
        for (int t = 0; t < triangles.Length; t += 3)
        {
            Vector3 a = corners[triangles[t]], b = corners[triangles[t + 1]], c = corners[triangles[t + 2]];
            float lowest = MathF.Min(a.Y, MathF.Min(b.Y, c.Y)), highest = MathF.Max(a.Y, MathF.Max(b.Y, c.Y));
            if (highest < top || lowest > bottom) continue;
            float area = (b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X);
            if (!(MathF.Abs(area) > 1e-9f)) continue;      // seen edge-on, or behind the lens
            int left = Math.Max(0, (int)MathF.Ceiling(MathF.Min(a.X, MathF.Min(b.X, c.X)) - .5f));
            int right = Math.Min(Width - 1, (int)MathF.Floor(MathF.Max(a.X, MathF.Max(b.X, c.X)) - .5f));
            int first = Math.Max(top, (int)MathF.Ceiling(lowest - .5f)), last = Math.Min(bottom - 1, (int)MathF.Floor(highest - .5f));
            float per = 1 / area;
            float stepB = (c.Y - a.Y) * per, stepC = -(b.Y - a.Y) * per;      // change of the weights of b and c to the right
            for (int y = first; y <= last; y++)
            {
                float px = left + .5f - a.X, py = y + .5f - a.Y;
                float ofB = (px * (c.Y - a.Y) - py * (c.X - a.X)) * per, ofC = (py * (b.X - a.X) - px * (b.Y - a.Y)) * per;
                int i = y * Width + left;
                for (int x = left; x <= right; x++, i++, ofB += stepB, ofC += stepC)
                {
                    if (ofB < 0 || ofC < 0 || ofB + ofC > 1) continue;
                    float near = a.Z + (b.Z - a.Z) * ofB + (c.Z - a.Z) * ofC;
                    if (near <= Near[i]) continue;
                    Near[i] = near;
                    Seen[i] = t;
                }
            }
        }
    }

    /// <summary>The shares of the three corners of a triangle in one point.</summary>
    public static Vector3 Shares(Vector3 a, Vector3 b, Vector3 c, float x, float y)
    {
        float per = 1 / ((b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X));
        float px = x - a.X, py = y - a.Y;
        float ofB = (px * (c.Y - a.Y) - py * (c.X - a.X)) * per, ofC = (py * (b.X - a.X) - px * (b.Y - a.Y)) * per;
        return new(1 - ofB - ofC, ofB, ofC);
    }
}
