using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>One version of a mesh on the graphics card.</summary>
sealed unsafe class MeshLevel(MeshData data)
{
    /// <summary>As the card reads it.</summary>
    struct Corner
    {
        public Vector3 Position;
        public sbyte NormalX, NormalY, NormalZ, Unused;
        public Colour Colour;
        public Surface Surface;
        public ushort UnusedToo;
    }

    static int last;

    MeshData? data = data;
    uint array, corners, triangles;

    /// <summary>Tells the versions of all meshes apart, to sort by.</summary>
    public int Number { get; } = ++last;

    int Count { get; } = data.Triangles.Length;
    int ShadowCount { get; } = data.ShadowTriangles.Length;

    /// <summary>Draws it once for each of the instances that stand in the buffer from this place on.</summary>
    /// <param name="asShadow">Only with the triangles that its shadow needs.</param>
    public void Draw(uint instances, int from, int count, bool asShadow)
    {
        if (data != null) Upload();
        if (array == 0) return;
        Rlgl.EnableVertexArray(array);
        Rlgl.EnableVertexBuffer(instances);
        int first = from * sizeof(Instance);
        for (uint i = 0; i < 3; i++) PerInstance(4 + i, 4, Rlgl.FLOAT, first + (int)i * 16);
        PerInstance(7, 4, Rlgl.UNSIGNED_BYTE, first + 48);
        PerInstance(8, 1, Rlgl.FLOAT, first + 52);
        // Those for the shadow follow the others.
        var (start, corners) = asShadow && ShadowCount > 0 ? (Count, ShadowCount) : (0, Count);
        Rlgl.DrawVertexArrayElementsInstanced(start, corners, null, count);
    }

    static void PerInstance(uint place, int parts, int type, int offset)
    {
        Rlgl.SetVertexAttribute(place, parts, type, type != Rlgl.FLOAT, sizeof(Instance), offset);
        Rlgl.EnableVertexAttribute(place);
        Rlgl.SetVertexAttributeDivisor(place, 1);
    }

    void Upload()
    {
        const int signedByte = 0x1400;
        var packed = new Corner[data!.Positions.Length];
        for (int i = 0; i < packed.Length; i++)
        {
            var normal = data.Normals[i] * 127;
            packed[i] = new()
            {
                Position = data.Positions[i], Colour = data.Colours[i], Surface = data.Surfaces[i],
                NormalX = (sbyte)MathF.Round(normal.X), NormalY = (sbyte)MathF.Round(normal.Y), NormalZ = (sbyte)MathF.Round(normal.Z),
            };
        }
        array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(array);
        fixed (Corner* from = packed) corners = Rlgl.LoadVertexBuffer(from, packed.Length * sizeof(Corner), false);
        PerCorner(0, 3, Rlgl.FLOAT, 0);
        PerCorner(1, 3, signedByte, 12);
        PerCorner(2, 4, Rlgl.UNSIGNED_BYTE, 16);
        PerCorner(3, 2, Rlgl.UNSIGNED_BYTE, 20);
        ushort[] all = [.. data.Triangles, .. data.ShadowTriangles];
        fixed (ushort* from = all) triangles = Rlgl.LoadVertexBufferElement(from, all.Length * sizeof(ushort), false);
        data = null;

        static void PerCorner(uint place, int parts, int type, int offset)
        {
            Rlgl.SetVertexAttribute(place, parts, type, type != Rlgl.FLOAT, sizeof(Corner), offset);
            Rlgl.EnableVertexAttribute(place);
        }
    }

    public void Release()
    {
        GpuRubbish.VertexArray(array);
        GpuRubbish.Buffer(corners);
        GpuRubbish.Buffer(triangles);
        array = corners = triangles = 0;
        data = null;
    }
}
