using System.Numerics;

namespace Engine;

/// <summary>Shows a mesh at the place of its object.</summary>
public sealed class MeshRenderer : Renderer
{
    /// <summary>All running ones, in no order.</summary>
    internal static List<MeshRenderer> Running { get; } = [];

    public Mesh? Mesh { get; set; }
    public Material? Material { get; set; }
    public bool CastsShadow { get; set; } = true;

    /// <summary>This renderer's own colour, on top of the material's.</summary>
    public Colour Tint { get; set; } = Colour.White;

    /// <summary>The white line around the mesh: 0 none, 1 full strength.</summary>
    public float Outline { get; set; }

    /// <summary>How much of its height a liquid fills, 0 to 1.</summary>
    public float Fill { get; set; } = 1;

    /// <summary>
    /// Where the mesh appears, seen from the object; null: once, at its place. Thousands of still things cost little more than one this way, but
    /// are seen or left out together. A change takes a new list.
    /// </summary>
    public IReadOnlyList<Matrix4x4>? Poses
    {
        get => Crowd?.Poses;
        set => Crowd = value is { Count: > 0 } ? new(value) : null;
    }

    internal Crowd? Crowd { get; private set; }

    public override Bounds Bounds => Mesh == null ? new(Transform.Position, Transform.Position) : Extent.Moved(Transform.World);

    /// <summary>The box around all that is shown of the mesh, on the object's axes.</summary>
    internal Bounds Extent => Crowd?.Around(Mesh!) ?? Mesh!.Bounds;

    internal Material Look => Material ?? Material.Plain;
    internal Colour LitTint => Tint * Look.Tint;

    /// <summary>Solid meshes are drawn together, before everything that has an order.</summary>
    internal bool IsSolid => Order == 0 && LayerNumber == 0 && LitTint.A == 255;

    private protected override bool IsSeenBy(Camera camera) => Mesh != null && !IsSolid && base.IsSeenBy(camera);

    private protected override void Draw(QuadBatch batch) => Picture.DrawLate(this);

    protected override void OnEnable()
    {
        Running.Add(this);
        base.OnEnable();
    }

    protected override void OnDisable()
    {
        Running.Remove(this);
        base.OnDisable();
    }
}
