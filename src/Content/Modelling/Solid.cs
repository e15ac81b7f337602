using System.Numerics;
using System.Runtime.CompilerServices;

namespace Content.Modelling;

/// <summary>
/// A shape described by a signed distance field. Solids never change: every operator returns a new one.
/// Units: a prop of size M fits roughly into the cube from -1 to 1; y is up, +z looks at the player.
/// </summary>
public sealed class Solid(Func<Vector3, Sample> field, Vector3 centre, float reach)
{
    /// <summary>Middle and radius of a ball that holds the whole solid; lets unions skip parts that are far away.</summary>
    public Vector3 Centre { get; } = centre;
    public float Reach { get; } = reach;

    public Sample At(Vector3 point) => field(point);
    public float Distance(Vector3 point) => field(point).Distance;

    // ---- placing ----------------------------------------------------------------------------------------------

    public Solid At(float x, float y, float z)
    {
        var shift = new Vector3(x, y, z);
        return new([MethodImpl(Speed.Hot)] (p) => field(p - shift), Centre + shift, Reach);
    }

    /// <summary>Turns by degrees: first about z, then about x, then about y.</summary>
    public Solid Turn(float x, float y, float z)
    {
        const float toRadians = MathF.PI / 180;
        var turn = Quaternion.CreateFromYawPitchRoll(y * toRadians, x * toRadians, z * toRadians);
        var back = Matrix4x4.CreateFromQuaternion(Quaternion.Inverse(turn));
        return new([MethodImpl(Speed.Hot)] (p) => field(Vector3.Transform(p, back)), Vector3.Transform(Centre, turn), Reach);
    }

    public Solid Scale(float factor) =>
        new([MethodImpl(Speed.Hot)] (p) =>
        {
            var s = field(p / factor);
            return s with { Distance = s.Distance * factor };
        }, Centre * factor, Reach * factor);

    /// <summary>Different factors per axis. Distances stay safe (too small rather than too large).</summary>
    public Solid Stretch(float x, float y, float z)
    {
        var factor = new Vector3(x, y, z);
        float least = MathF.Min(x, MathF.Min(y, z)), most = MathF.Max(x, MathF.Max(y, z));
        return new([MethodImpl(Speed.Hot)] (p) =>
        {
            var s = field(p / factor);
            return s with { Distance = s.Distance * least };
        }, Centre * factor, Reach * most);
    }

    /// <summary>Copies what lies at positive x to negative x.</summary>
    public Solid Mirror() =>
        new([MethodImpl(Speed.Hot)] (p) => field(p with { X = MathF.Abs(p.X) }), new(0, Centre.Y, Centre.Z), Reach + MathF.Abs(Centre.X));

    /// <summary>Copies what lies at positive z to negative z: wings, wheels and legs of props that look along x.</summary>
    public Solid MirrorDepth() =>
        new([MethodImpl(Speed.Hot)] (p) => field(p with { Z = MathF.Abs(p.Z) }), new(Centre.X, Centre.Y, 0), Reach + MathF.Abs(Centre.Z));

    /// <summary>Repeats what lies around the +x axis <paramref name="count"/> times about the y axis.</summary>
    public Solid Around(int count)
    {
        float sector = MathF.Tau / count;
        return new([MethodImpl(Speed.Hot)] (p) =>
        {
            float angle = MathF.Atan2(p.Z, p.X), radius = MathF.Sqrt(p.X * p.X + p.Z * p.Z);
            angle -= MathF.Round(angle / sector) * sector;
            return field(new(MathF.Cos(angle) * radius, p.Y, MathF.Sin(angle) * radius));
        }, new(0, Centre.Y, 0), Reach + new Vector2(Centre.X, Centre.Z).Length());
    }

    // ---- combining --------------------------------------------------------------------------------------------

    /// <summary>Joins two solids; <paramref name="blend"/> is the width of the soft seam between them.</summary>
    public Solid Add(Solid other, float blend = .03f)
    {
        float width = MathF.Max(blend, 1e-4f);
        [MethodImpl(Speed.Hot)]
        Sample Join(Vector3 p)
        {
            var a = field(p);
            if ((p - other.Centre).Length() - other.Reach > a.Distance + width) return a;
            var b = other.At(p);
            float seam = MathF.Max(width - MathF.Abs(a.Distance - b.Distance), 0) / width;
            float distance = MathF.Min(a.Distance, b.Distance) - seam * seam * width * .25f;
            return (a.Distance < b.Distance ? a : b) with { Distance = distance };
        }
        var gap = other.Centre - Centre;
        float apart = gap.Length();
        if (apart + other.Reach <= Reach) return new(Join, Centre, Reach);
        if (apart + Reach <= other.Reach) return new(Join, other.Centre, other.Reach);
        float whole = (apart + Reach + other.Reach) / 2;
        return new(Join, Centre + gap * ((whole - Reach) / apart), whole + width * .25f);
    }

    /// <summary>Takes <paramref name="other"/> away. The cut face shows the paint of <paramref name="other"/>.</summary>
    public Solid Cut(Solid other, float blend = .04f) => new([MethodImpl(Speed.Hot)] (p) =>
    {
        var a = field(p);
        var b = other.At(p);
        float width = MathF.Max(blend, 1e-4f), seam = MathF.Max(width - MathF.Abs(a.Distance + b.Distance), 0) / width;
        float distance = MathF.Max(a.Distance, -b.Distance) + seam * seam * width * .25f;
        return (a.Distance > -b.Distance ? a : b) with { Distance = distance };
    }, Centre, Reach);

    /// <summary>Keeps only what lies inside <paramref name="other"/> too.</summary>
    public Solid Keep(Solid other, float blend = .04f) => new([MethodImpl(Speed.Hot)] (p) =>
    {
        var a = field(p);
        var b = other.At(p);
        float width = MathF.Max(blend, 1e-4f), seam = MathF.Max(width - MathF.Abs(a.Distance - b.Distance), 0) / width;
        float distance = MathF.Max(a.Distance, b.Distance) + seam * seam * width * .25f;
        return (a.Distance > b.Distance ? a : b) with { Distance = distance };
    }, Reach <= other.Reach ? Centre : other.Centre, MathF.Min(Reach, other.Reach));

    public static Solid Join(float blend, params Solid[] parts) => parts.Aggregate((a, b) => a.Add(b, blend));
    public static Solid Join(params Solid[] parts) => Join(.03f, parts);

    // ---- shaping ----------------------------------------------------------------------------------------------

    /// <summary>Grows the solid evenly; also rounds its edges.</summary>
    public Solid Swell(float by) => new([MethodImpl(Speed.Hot)] (p) =>
    {
        var s = field(p);
        return s with { Distance = s.Distance - by };
    }, Centre, Reach + by);

    /// <summary>Curves the x axis upwards at both ends (negative: downwards); the larger, the tighter.</summary>
    public Solid Bend(float amount) => new([MethodImpl(Speed.Hot)] (p) =>
    {
        float cos = MathF.Cos(amount * p.X), sin = MathF.Sin(amount * p.X);
        var s = field(new(cos * p.X + sin * p.Y, -sin * p.X + cos * p.Y, p.Z));
        return s with { Distance = s.Distance * .7f };
    }, Centre, Reach * 1.15f);

    /// <summary>Lets a flat thing sway to and fro in depth along x: cloth, paper.</summary>
    public Solid Wave(float height, float rate) => new([MethodImpl(Speed.Hot)] (p) =>
    {
        var s = field(p with { Z = p.Z - height * MathF.Sin(p.X * rate) });
        return s with { Distance = s.Distance * .8f };
    }, Centre, Reach + height);

    /// <summary>Moves the surface out (positive) or in by a height function. Keep heights below a tenth of the size.</summary>
    public Solid Relief(Func<Vector3, float> height, float most = .1f) => new([MethodImpl(Speed.Hot)] (p) =>
    {
        var s = field(p);
        if (s.Distance > most * 3) return s with { Distance = s.Distance - most };
        return s with { Distance = (s.Distance - height(p)) * .8f };
    }, Centre, Reach + most);

    // ---- painting ---------------------------------------------------------------------------------------------

    public Solid Coat(Paint paint) => new([MethodImpl(Speed.Hot)] (p) => field(p) with { Paint = paint, Share = 0 }, Centre, Reach);

    /// <summary>Paints the part of the surface where <paramref name="where"/> holds. Borders come out crisp.</summary>
    public Solid Coat(Paint paint, Func<Vector3, bool> where) => new([MethodImpl(Speed.Hot)] (p) =>
    {
        var s = field(p);
        return s.Distance < .12f && where(p) ? s with { Paint = paint, Share = 0 } : s;
    }, Centre, Reach);

    /// <summary>Lets another colour shine through softly; <paramref name="share"/> says how much of it, 0 to 1.</summary>
    public Solid Blush(int rgb, Func<Vector3, float> share) =>
        new([MethodImpl(Speed.Hot)] (p) => field(p) with { Blush = rgb, Share = Math.Clamp(share(p), 0, 1) }, Centre, Reach);

    /// <summary>A vertical gradient: none of the colour at height <paramref name="from"/>, all of it at <paramref name="to"/>.</summary>
    public Solid Fade(int rgb, float from, float to) => Blush(rgb, p =>
    {
        float t = Math.Clamp((p.Y - from) / (to - from), 0, 1);
        return t * t * (3 - 2 * t);
    });

    /// <summary>Paints the part of the surface that lies inside a stencil solid.</summary>
    public Solid Coat(Paint paint, Solid stencil) => Coat(paint, p => stencil.Distance(p) < 0);
}
