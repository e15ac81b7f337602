using Content;
using Content.Modelling;
using Engine;

namespace Dunnick.InGame;

/// <summary>Fixed things of wood and plastic. Their meshes are made in the background and appear when they are ready.</summary>
static class SceneryMesh
{
    static readonly RecipeCache cache = new(AppPaths.Cache, "scenery");
    static readonly Dictionary<string, Task<Mesh>> made = [];

    static SceneryMesh() => cache.RemoveOld();

    /// <summary>Ends when nothing is still being made.</summary>
    public static Task WaitForAll(CancellationToken life = default) =>
        Wait.Until(() => made.Values.All(mesh => mesh.IsCompleted), life).AsTask();

    public static SceneObject Of(string name, Func<Solid> recipe, int detail, bool castsShadow = true)
    {
        var renderer = new MeshRenderer { CastsShadow = castsShadow };
        Show(renderer, Get(name, recipe, detail)).RunAlone();
        return new SceneObject(name) { renderer };
    }

    /// <summary>Begins to make it, if nobody has.</summary>
    public static Task<Mesh> Get(string name, Func<Solid> recipe, int detail)
    {
        if (!made.TryGetValue(name, out var mesh))
            made[name] = mesh = Background.Make(() => new Mesh(Fetch(name, () => Mesher.Build(recipe(), detail).Thinned().WithCoarser()).ToMeshData()));
        return mesh;
    }

    static ToyMesh Fetch(string name, Func<ToyMesh> make) =>
        cache.Get(name, make, ToyMesh.Read, (mesh, writer) => mesh.Write(writer)).Mirrored(p => p with { Z = -p.Z });

    static async Task Show(MeshRenderer renderer, Task<Mesh> mesh) => renderer.Mesh = await mesh;
}
