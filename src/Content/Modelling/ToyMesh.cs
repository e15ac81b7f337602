using System.Numerics;

namespace Content.Modelling;

/// <summary>A finished triangle mesh: plain arrays, ready for upload or for the disk cache.</summary>
public sealed class ToyMesh
{
    public required Vector3[] Positions { get; init; }
    public required Vector3[] Normals { get; init; }
    public required Paint[] Paints { get; init; }
    /// <summary>Light that reaches the vertex past the prop's own folds: 1 open, 0 buried.</summary>
    public required float[] Openness { get; init; }
    public required ushort[] Triangles { get; init; }

    public Vector3 Low => Positions.Aggregate(Vector3.Min);
    public Vector3 High => Positions.Aggregate(Vector3.Max);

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
        return Centred(size / (MathF.Pow(sides[2], .5f) * MathF.Pow(sides[1], .2f) * MathF.Pow(Volume / 8, .1f)));
    }

    /// <summary>Centres the mesh and gives its longest side exactly this length.</summary>
    public ToyMesh FitLongest(float length)
    {
        var sides = High - Low;
        return Centred(length / MathF.Max(sides.X, MathF.Max(sides.Y, sides.Z)));
    }

    ToyMesh Centred(float scale)
    {
        var middle = (Low + High) / 2;
        return new()
        {
            Positions = Array.ConvertAll(Positions, p => (p - middle) * scale),
            Normals = Normals,
            Paints = Paints,
            Openness = Openness,
            Triangles = Triangles,
        };
    }

    /// <summary>Moves the mesh into axes of the other hand: left becomes right, or two axes change places.</summary>
    public ToyMesh Mirrored(Func<Vector3, Vector3> place)
    {
        var triangles = (ushort[])Triangles.Clone();
        for (int i = 0; i < triangles.Length; i += 3) (triangles[i], triangles[i + 1]) = (triangles[i + 1], triangles[i]);
        return new()
        {
            Positions = Array.ConvertAll(Positions, p => place(p)),
            Normals = Array.ConvertAll(Normals, n => place(n)),
            Paints = Paints,
            Openness = Openness,
            Triangles = triangles,
        };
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

    public void Write(BinaryWriter to)
    {
        to.Write(Positions.Length);
        to.Write(Triangles.Length);
        for (int i = 0; i < Positions.Length; i++)
        {
            foreach (float x in (ReadOnlySpan<float>)[Positions[i].X, Positions[i].Y, Positions[i].Z]) to.Write((Half)x);
            foreach (float x in (ReadOnlySpan<float>)[Normals[i].X, Normals[i].Y, Normals[i].Z]) to.Write((sbyte)MathF.Round(x * 127));
            to.Write((byte)MathF.Round(Openness[i] * 255));
            to.Write(Paints[i].Rgb | (int)Paints[i].Finish << 24);
        }
        foreach (ushort corner in Triangles) to.Write(corner);
    }

    public static ToyMesh Read(BinaryReader from)
    {
        int vertices = from.ReadInt32(), corners = from.ReadInt32();
        if (vertices is < 3 or > ushort.MaxValue || corners < 3 || corners % 3 != 0 || corners > 12 * vertices)
            throw new InvalidDataException("This is no toy mesh.");
        var mesh = new ToyMesh
        {
            Positions = new Vector3[vertices],
            Normals = new Vector3[vertices],
            Paints = new Paint[vertices],
            Openness = new float[vertices],
            Triangles = new ushort[corners],
        };
        for (int i = 0; i < vertices; i++)
        {
            mesh.Positions[i] = new((float)from.ReadHalf(), (float)from.ReadHalf(), (float)from.ReadHalf());
            mesh.Normals[i] = Vector3.Normalize(new(from.ReadSByte(), from.ReadSByte(), from.ReadSByte()));
            mesh.Openness[i] = from.ReadByte() / 255f;
            int code = from.ReadInt32();
            mesh.Paints[i] = new(code & 0xFFFFFF, (Finish)(code >> 24));
        }
        for (int i = 0; i < corners; i++)
            if ((mesh.Triangles[i] = from.ReadUInt16()) >= vertices) throw new InvalidDataException("A triangle has no such corner.");
        return mesh;
    }
}
