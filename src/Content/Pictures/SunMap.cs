/*
 * Draws the shadow casters once along the sun's direction, keeping the nearest to the sun at each
 * point, and then answers for any place how much sun gets there. The constructor fits the map
 * around all places, also those that cast nothing; Light afterwards only reads, so many threads
 * may call it.
 */
using System.Numerics;

namespace Content.Pictures;

/// <summary>The scene as the sun sees it. What the sun does not see lies in shadow.</summary>
sealed class SunMap
{
    /// <summary>
    /// Where Light samples around a place, in units of the blur.
    /// </summary>
    static readonly Vector2[] disc =
    [
        new(-.94f, -.40f), new(.95f, -.77f), new(-.09f, -.93f), new(.34f, .29f), new(-.92f, .46f), new(-.82f, -.88f), new(-.38f, .28f),
        new(.97f, .76f), new(.44f, -.98f), new(.54f, -.47f), new(-.26f, -.42f), new(.79f, .19f), new(-.24f, 1), new(-.81f, .91f),
        new(.20f, .79f), new(.14f, -.14f),
    ];

    static readonly float[] away = Array.ConvertAll(disc, tap => tap.Length());

    readonly Raster map;
    readonly Vector3 sun, side, up;
    readonly Vector2 corner;
    readonly float perUnit, soft;

    public SunMap(Vector3[] places, int[] triangles, Lighting light, int size)
    {
        (sun, soft) = (light.SunWay, light.ShadowSoftness);
        side = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, sun));
        up = Vector3.Cross(sun, side);
        Vector2 low = new(float.MaxValue), high = new(float.MinValue);
        foreach (var place in places)
        {
            Vector2 seen = new(Vector3.Dot(place, side), Vector3.Dot(place, up));
            (low, high) = (Vector2.Min(low, seen), Vector2.Max(high, seen));
        }
        // Leaves two points free on every side; the corner below is moved out by the same two.
        perUnit = (size - 4) / MathF.Max(high.X - low.X, high.Y - low.Y);
        corner = low - new Vector2(2 / perUnit);
        map = new(size, size);
        map.Fill(Array.ConvertAll(places, place => Seen(place)), triangles);
    }

    Vector3 Seen(Vector3 place) => new((Vector3.Dot(place, side) - corner.X) * perUnit, (Vector3.Dot(place, up) - corner.Y) * perUnit,
        Vector3.Dot(place, sun));

    /// <summary>How much of the sun reaches a place, 0 to 1. The turn differs from point to point and breaks up the pattern.</summary>
    public float Light(Vector3 place, Vector3 normal, float turn)
    {
        var seen = Seen(place);
        // The lower limit keeps the slope finite: at .15 it is about 6.6, at 1 it is 0.
        float facing = Math.Clamp(Vector3.Dot(normal, sun), .15f, 1), steep = MathF.Sqrt(1 - facing * facing) / facing;
        float blur = soft * perUnit, cell = 1 / perUnit;
        var (sin, cos) = MathF.SinCos(turn);
        int lit = 0;
        for (int i = 0; i < disc.Length; i++)
        {
            var tap = disc[i];
            int x = (int)(seen.X + (tap.X * cos - tap.Y * sin) * blur), y = (int)(seen.Y + (tap.X * sin + tap.Y * cos) * blur);
            // No caster is drawn outside the map, so nothing can shade there.
            if (x < 0 || y < 0 || x >= map.Width || y >= map.Height) { lit++; continue; }
            // A slanted surface rises towards the sun within the blur, so the margin grows with
            // the slope and the sample's distance; otherwise it would shade itself.
            float margin = cell * (.8f + steep * (.7f + away[i] * blur));
            // Empty points hold negative infinity and count as lit. With 12 of 16 samples lit the
            // place gets .75.
            if (map.Near[y * map.Width + x] <= seen.Z + margin) lit++;
        }
        return lit / (float)disc.Length;
    }
}
