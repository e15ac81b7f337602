using Dunnick.InGame.Prop;
using Engine;

/// <summary>The prop templates that are loaded now: those of the stage that is played.</summary>
public sealed class PropDatabase
{
    readonly Dictionary<PropType, AssetHandle<Template>> props = [];

    /// <summary>Loads what is not loaded yet, and waits for everything that is on its way.</summary>
    public async Task PreloadProps(PropType[] propTypes)
    {
        foreach (var type in propTypes)
            if (!props.ContainsKey(type)) props[type] = Assets.Load<Template>(AddressableKeyMapping.ParseToPropAddress(type));
        foreach (var handle in props.Values.ToArray()) await Wait.Until(() => handle.IsDone);
    }

    /// <summary>Null for a type that was not preloaded, or could not be made.</summary>
    public Template? GetProp(PropType propType) => props.GetValueOrDefault(propType)?.Result;

    /// <summary>Only the picture of a prop, for effects that show one.</summary>
    public Mesh? GetMesh(PropType propType) => GetProp(propType)?.Build().Get<PropBase>()!.propRenderer.Mesh;

    public Task PreloadProps(string[] propIds) => throw new NotImplementedException("Use PreloadProps(PropType[] propIds) instead.");
    public Template? GetProp(string propId) => throw new NotImplementedException("Use GetProp(PropType propId) instead.");

    public List<Template?> GetAllProps() => [.. props.Values.Select(handle => handle.Result)];

    /// <summary>Lets go of all of them. Props that stand on the field keep theirs.</summary>
    public void UnloadAllProps()
    {
        foreach (var handle in props.Values) handle.Release();
        props.Clear();
    }
}
