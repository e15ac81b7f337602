using System.Numerics;

namespace Content.Pictures;

/// <summary>
/// Where a picture is taken from. With an opening angle it sees in perspective; without one in parallel,
/// <paramref name="Height"/> units high.
/// </summary>
public sealed record Lens(Vector3 From, Vector3 To, float Height = 2, float Degrees = 0)
{
    public static readonly Lens Front = new(new(0, 0, 30), Vector3.Zero);

    readonly Vector3 ahead = Vector3.Normalize(To - From);
    readonly Vector3 right = Vector3.Normalize(Vector3.Cross(To - From, Vector3.UnitY));
    readonly Vector3 up = Vector3.Cross(Vector3.Normalize(Vector3.Cross(To - From, Vector3.UnitY)), Vector3.Normalize(To - From));
    readonly float zoom = Degrees > 0 ? 1 / MathF.Tan(Degrees * MathF.PI / 360) : 2 / Height;

    /// <summary>Across and up from -1 to 1 over the picture's height, and the distance ahead.</summary>
    public Vector3 See(Vector3 place)
    {
        var way = place - From;
        float far = Vector3.Dot(way, ahead), wide = Degrees > 0 ? zoom / far : zoom;
        return new(Vector3.Dot(way, right) * wide, Vector3.Dot(way, up) * wide, far);
    }

    /// <summary>The place that is seen so.</summary>
    public Vector3 Place(Vector3 seen)
    {
        float wide = Degrees > 0 ? seen.Z / zoom : 1 / zoom;
        return From + ahead * seen.Z + (right * seen.X + up * seen.Y) * wide;
    }

    /// <summary>
    /// A measure of nearness that runs straight across a flat surface in the picture, so that it may be interpolated; and back.
    /// </summary>
    public float Nearness(float far) => Degrees > 0 ? 1 / far : -far;
    public float Far(float nearness) => Degrees > 0 ? 1 / nearness : -nearness;
}
