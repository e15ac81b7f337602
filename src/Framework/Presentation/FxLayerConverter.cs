using Engine;

/// <summary>
/// Lifts the renderers of a pooled effect above everything else: effects of one name to one level, each new name above the last. It also starts
/// the effect afresh when it is used again.
/// </summary>
public sealed class FxLayerConverter : Component
{
    const int FirstOrder = 20000, Step = 10;
    const string SpriteLayer = "Particle";

    static readonly Dictionary<string, int> DicOrder = [];

    List<Trail> _trailRenderers = [];
    List<ParticleSystem> _particleSystems = [];

    static FxLayerConverter() => StaticState.OnReset(DicOrder.Clear, outlivesRestart: true);

    /// <summary>Plays everything from its start, without a trace of the last use.</summary>
    public void InitParticle()
    {
        foreach (var trail in _trailRenderers) trail.Clear();
        foreach (var system in _particleSystems) system.Restart();
    }

    /// <summary>Lifts what lies below a parent, by as much as this effect's name is worth.</summary>
    public void SetOrderLayer(Transform parent)
    {
        if (!DicOrder.TryGetValue(Object.Name, out var offset)) DicOrder[Object.Name] = offset = FirstOrder + DicOrder.Count * Step;
        foreach (var renderer in parent.Object.GetAllBelow<Renderer>(includeInactive: true))
            if (renderer is ParticleSystem || renderer is SpriteRenderer { Enabled: true, SortingLayer: SpriteLayer }) renderer.Order += offset;
    }

    protected override void OnCreate()
    {
        _trailRenderers = Object.GetAllBelow<Trail>();
        _particleSystems = Object.GetAllBelow<ParticleSystem>();
        SetOrderLayer(Transform);
    }
}
