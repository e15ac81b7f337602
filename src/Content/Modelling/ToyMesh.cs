using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Content.Modelling;

/// <summary>A finished triangle mesh: plain arrays, ready for upload or for the disk cache.</summary>
public sealed record ToyMesh
{
    public required Vector3[] Positions { get; init; }
    public required Vector3[] Normals { get; init; }
    public required Paint[] Paints { get; init; }
    /// <summary>Light that reaches the vertex past the prop's own folds: 1 open, 0 buried.</summary>
    public required float[] Openness { get; init; }
    public required ushort[] Triangles { get; init; }

    /// <summary>Fewer of them, between the same corners: all that the shadow needs. Empty when there is nothing to save.</summary>
    public ushort[] ShadowTriangles { get; init; } = [];

    /// <summary>The toy with fewer triangles, for shadows, small views and weak machines.</summary>
    public ToyMesh? Coarser { get; init; }

    public Vector3 Low => Bounds.Around(Positions).Min;
    public Vector3 High => Bounds.Around(Positions).Max;
    public Vector3 Middle => Bounds.Around(Positions).Centre;

    /// <summary>From the origin to the furthest corner.</summary>
    public float Reach => Positions.Max(p => p.Length());

    public float Volume
    {
        get
        {
            float six = 0;
            for (int i = 0; i < Triangles.Length; i += 3)
                six += Vector3.Dot(Positions[Triangles[i]], Vector3.Cross(Positions[Triangles[i + 1]], Positions[Triangles[i + 2]]));
            return MathF.Abs(six) / 6;
        }
    }

    /// <summary>
    /// Centres the mesh and scales it to an optical size, measured from the middle: long thin props may be longer than round ones,
    /// and a cube does not look larger than a ball.
    /// </summary>
    public ToyMesh Fit(float size)
    {
        var extent = (High - Low) / 2;
        float[] sides = [extent.X, extent.Y, extent.Z];
        Array.Sort(sides);
        return Enlarged(size / (MathF.Pow(sides[2], .5f) * MathF.Pow(sides[1], .2f) * MathF.Pow(Volume / 8, .1f)), Middle);
    }

    /// <summary>Makes the mesh so many times larger and moves the given place to the origin.</summary>
    public ToyMesh Enlarged(float scale, Vector3 middle) => this with
    {
        Positions = Array.ConvertAll(Positions, p => (p - middle) * scale),
        Coarser = Coarser?.Enlarged(scale, middle),
    };

    /// <summary>The mesh as the engine draws it.</summary>
    public MeshData ToMeshData() => new()
    {
        Positions = Positions,
        Normals = Normals,
        Triangles = Triangles,
        ShadowTriangles = ShadowTriangles,
        Coarser = Coarser?.ToMeshData(),
        Colours = [.. Paints.Select((paint, i) => Colour.Rgb(paint.Rgb, Openness[i]))],
        Surfaces = Array.ConvertAll(Paints, paint => paint.Finish switch
        {
            Finish.Matte => new Surface(26),
            Finish.Satin => new(115),
            Finish.Gloss => new(235),
            Finish.Metal => new(204, SurfaceKind.Metal),
            _ => new(76, SurfaceKind.Glow),
        }),
    };

    /// <summary>Moves the mesh into axes of the other hand: left becomes right, or two axes change places.</summary>
    public ToyMesh Mirrored(Func<Vector3, Vector3> place)
    {
        return this with
        {
            Positions = Array.ConvertAll(Positions, p => place(p)),
            Normals = Array.ConvertAll(Normals, n => place(n)),
            Triangles = Turned(Triangles),
            ShadowTriangles = Turned(ShadowTriangles),
            Coarser = Coarser?.Mirrored(place),
        };

        static ushort[] Turned(ushort[] triangles)
        {
            var turned = (ushort[])triangles.Clone();
            for (int i = 0; i < turned.Length; i += 3) (turned[i], turned[i + 1]) = (turned[i + 1], turned[i]);
            return turned;
        }
    }

    /// <summary>The mesh with fewer corners, and nobody sees a difference.</summary>
    public ToyMesh Thinned() => Thinner.Thin(this, loss: 1);

    /// <summary>Adds one for weak machines and distant views, and one for tiny views and shadows.</summary>
    /// <param name="plain">What they are made from, when that is not the mesh itself.</param>
    public ToyMesh WithCoarser(ToyMesh? plain = null)
    {
        plain = Thinner.Thin(plain ?? this, loss: 2);
        var tiny = Thinner.Thin(plain, loss: 14);
        return this with { Coarser = plain with { Coarser = tiny with { ShadowTriangles = Thinner.ThinShadow(tiny) } } };
    }

    /// <summary>A flat floor around the origin, facing up.</summary>
    public static ToyMesh Floor(float halfWidth, float halfDepth, Paint paint) => new()
    {
        Positions =
        [
            new(-halfWidth, 0, -halfDepth), new(-halfWidth, 0, halfDepth), new(halfWidth, 0, halfDepth), new(halfWidth, 0, -halfDepth),
        ],
        Normals = [Vector3.UnitY, Vector3.UnitY, Vector3.UnitY, Vector3.UnitY],
        Paints = [paint, paint, paint, paint],
        Openness = [1, 1, 1, 1],
        Triangles = [0, 1, 2, 0, 2, 3],
    };

    /// <summary>One corner as it lies on disk.</summary>
    [StructLayout(LayoutKind.Sequential, Pack = 1)]
    readonly struct Packed(Vector3 place, Vector3 normal, float openness, Paint paint)
    {
        readonly Half x = (Half)place.X, y = (Half)place.Y, z = (Half)place.Z;
        readonly sbyte nx = Short(normal.X), ny = Short(normal.Y), nz = Short(normal.Z);
        readonly byte open = (byte)MathF.Round(openness * 255);
        readonly int look = paint.Rgb | (int)paint.Finish << 24;

        static sbyte Short(float part) => (sbyte)MathF.Round(part * 127);

        public Vector3 Place => new((float)x, (float)y, (float)z);
        public Vector3 Normal => Vector3.Normalize(new(nx, ny, nz));
        public float Openness => open / 255f;
        public Paint Paint => new(look & 0xFFFFFF, (Finish)(look >> 24));
    }

    public void Write(BinaryWriter to)
    {
        to.Write(Positions.Length);
        to.Write(Triangles.Length);
        to.Write(ShadowTriangles.Length);
        Packed[] corners = [.. Positions.Select((place, i) => new Packed(place, Normals[i], Openness[i], Paints[i]))];
        to.Write(MemoryMarshal.AsBytes(corners.AsSpan()));
        to.Write(MemoryMarshal.AsBytes(Triangles.AsSpan()));
        to.Write(MemoryMarshal.AsBytes(ShadowTriangles.AsSpan()));
        to.Write(Coarser != null);
        Coarser?.Write(to);
    }

    [MethodImpl(Speed.Hot)]
    public static ToyMesh Read(BinaryReader from)
    {
        int vertices = from.ReadInt32(), corners = from.ReadInt32(), shadowCorners = from.ReadInt32();
        if (vertices is < 3 or > ushort.MaxValue || corners < 3 || corners % 3 != 0 || corners > 12 * vertices
            || shadowCorners < 0 || shadowCorners % 3 != 0 || shadowCorners > corners)
            throw new InvalidDataException("This is no toy mesh.");
        var packed = new Packed[vertices];
        ushort[] triangles = new ushort[corners], shadow = new ushort[shadowCorners];
        from.BaseStream.ReadExactly(MemoryMarshal.AsBytes(packed.AsSpan()));
        from.BaseStream.ReadExactly(MemoryMarshal.AsBytes(triangles.AsSpan()));
        from.BaseStream.ReadExactly(MemoryMarshal.AsBytes(shadow.AsSpan()));
        if (triangles.Concat(shadow).Max() >= vertices) throw new InvalidDataException("A triangle has no such corner.");

        var mesh = new ToyMesh
        {
            Positions = new Vector3[vertices],
            Normals = new Vector3[vertices],
            Paints = new Paint[vertices],
            Openness = new float[vertices],
            Triangles = triangles,
            ShadowTriangles = shadow,
            Coarser = from.ReadBoolean() ? Read(from) : null,
        };
        for (int i = 0; i < vertices; i++)
            (mesh.Positions[i], mesh.Normals[i], mesh.Openness[i], mesh.Paints[i]) =
                (packed[i].Place, packed[i].Normal, packed[i].Openness, packed[i].Paint);
        return mesh;
    }
}
