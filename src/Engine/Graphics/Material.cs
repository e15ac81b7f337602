namespace Engine;

/// <summary>What the meshes of several renderers have in common beside their own colours and finish.</summary>
public sealed class Material
{
    static int last;

    internal static Material Plain { get; } = new();

    /// <summary>Tells materials apart, to sort by.</summary>
    internal int Number { get; } = ++last;

    /// <summary>All colours are seen in the light of this one. An opacity below 1 lets shine through what lies behind.</summary>
    public Colour Tint { get; set; } = Colour.White;

    /// <summary>A pattern printed on floors, as seen from above.</summary>
    public Texture? Print { get; set; }

    /// <summary>World units after which the pattern repeats.</summary>
    public float PrintSize { get; set; } = 3;

    /// <summary>Whether renderers fill their mesh only up to their <see cref="MeshRenderer.Fill"/>.</summary>
    public bool IsLiquid { get; set; }
}
