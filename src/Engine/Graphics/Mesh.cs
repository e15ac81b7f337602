namespace Engine;

/// <summary>A triangle mesh that many renderers can show. It goes to the graphics card when it is first drawn.</summary>
public sealed class Mesh : IDisposable
{
    /// <summary>Pixels across below which a coarser version does.</summary>
    const float FineFrom = 90;

    public Mesh(MeshData data)
    {
        Bounds = Bounds.Around(data.Positions);
        List<MeshLevel> levels = [];
        for (MeshData? level = data; level != null; level = level.Coarser) levels.Add(new(level));
        Levels = [.. levels];
    }

    ~Mesh() => Release();

    /// <summary>The box around it, on its own axes.</summary>
    public Bounds Bounds { get; }

    /// <summary>From fine to coarse.</summary>
    internal MeshLevel[] Levels { get; }

    internal MeshLevel Coarsest => Levels[^1];

    /// <summary>The version for a size on the screen; weak machines never get the finest.</summary>
    internal MeshLevel LevelFor(float pixels)
    {
        int level = 0, finest = Host.IsLowQuality ? 1 : 0;
        for (float least = FineFrom; pixels < least; least /= 2) level++;
        return Levels[Math.Min(Math.Max(level, finest), Levels.Length - 1)];
    }

    public void Dispose()
    {
        Release();
        GC.SuppressFinalize(this);
    }

    void Release()
    {
        foreach (var level in Levels) level.Release();
    }
}
