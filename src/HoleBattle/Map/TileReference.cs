using Engine;

namespace Dunnick.HoleBattle;

/// <summary>A tile that is loaded when a town needs it, and only once.</summary>
sealed class TileReference(string id)
{
    AssetHandle<Template>? handle;

    public string Id => id;
    public Template? Asset => handle?.Result;

    public Task Load() => (handle ??= Assets.Load<Template>(id)).AsTask();

    public void Release()
    {
        handle?.Release();
        handle = null;
    }
}
