using System.Numerics;

namespace Engine;

/// <summary>A component that shows something in the world.</summary>
public abstract class Renderer : Component, ISorted
{
    int order;

    /// <summary>The name of its <see cref="SortingLayers">level</see>, which counts before the order.</summary>
    public string SortingLayer { get => SortingLayers.Name(LayerNumber); set => LayerNumber = SortingLayers.Number(value); }

    internal int LayerNumber { get; private set; }

    /// <summary>Renderers with a higher order lie above others: −32,768 to 32,767.</summary>
    public int Order { get => order; set => order = Math.Clamp(value, short.MinValue, short.MaxValue); }

    /// <summary>The upright box in the world that holds all it shows, right at once after every change.</summary>
    public abstract Bounds Bounds { get; }

    /// <summary>Whether a running camera looks its way; what stands in front does not count.</summary>
    public bool IsSeen => IsRunning && Camera.Running.Exists(camera =>
        camera.Sees(Object.Layer) && new Frustum(camera.View * camera.Projection).Sees(Bounds.Centre, Bounds.Size.Length() / 2));

    int ISorted.SortingLayer => LayerNumber;

    bool ISorted.IsSeenBy(Camera? camera) => camera != null && IsSeenBy(camera);

    private protected virtual bool IsSeenBy(Camera camera) => camera.Sees(Object.Layer);

    float ISorted.DistanceFrom(Camera camera) =>
        Vector3.Dot(Transform.Shown.Translation - camera.Transform.Position, camera.Transform.Forward);

    void ISorted.Draw(QuadBatch batch) => Draw(batch);

    private protected abstract void Draw(QuadBatch batch);

    protected override void OnEnable() => Picture.Add(this);
    protected override void OnDisable() => Picture.Remove(this);
}
