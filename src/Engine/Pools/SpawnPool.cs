namespace Engine;

/// <summary>
/// Objects made from templates and used again: effects, flying icons, list cells. A template called "Coin" in the pool "UI" is the catalogue's
/// "UI/Coin". Pools are made when first asked for and outlive their scenes.
/// </summary>
public sealed class SpawnPool : Component
{
    static readonly Dictionary<string, SpawnPool> pools = [];

    readonly Dictionary<string, ObjectPool<SceneObject>> templates = [];
    readonly List<Spawned> outside = [];

    public static SpawnPool Named(string name)
    {
        if (pools.GetValueOrDefault(name) is { IsGone: false } pool) return pool;
        var home = new SceneObject($"Pool {name}").With(pool = pools[name] = new() { Name = name });
        Scenes.Persistent.Add(home);
        return pool;
    }

    public string Name { get; private init; } = "";

    /// <summary>How many are in use.</summary>
    public int Outside => outside.Count;

    /// <summary>Takes an object out, below a parent when there is one. Null when the catalogue lacks the template.</summary>
    /// <param name="active">False leaves it switched off, to prepare it before its callbacks run.</param>
    public SceneObject? Spawn(string template, SceneObject? parent = null, bool active = true)
    {
        if (!templates.TryGetValue(template, out var pool))
        {
            string key = $"{Name}/{template}{TemplateAttribute.Suffix}";
            if (Assets.Get<Template>(key) is not { } made)
            {
                Log.Error($"There is no template \"{key}\".");
                return null;
            }
            templates[template] = pool = new(() => Make(made, template), destroyed: static spare => spare.Destroy());
        }
        var spawned = pool.Take();
        outside.Add(spawned.Get<Spawned>()!);
        if (parent) parent.Add(spawned);
        spawned.Active = active;
        return spawned;
    }

    /// <summary>Takes an object back: switched off, below the pool, with the size and opacity it was made with. The rest stays as it is.</summary>
    public void Return(SceneObject spawned)
    {
        if (spawned.Get<Spawned>() is not { } mark || mark.Pool != this)
            throw new InvalidOperationException($"{spawned} does not come from the pool {Name}.");
        if (!outside.Remove(mark)) throw new InvalidOperationException($"{spawned} is in the pool {Name} already.");
        spawned.Active = false;
        Object.Add(spawned);
        mark.Restore();
        templates[mark.Template].Return(spawned);
    }

    /// <summary>Makes sure that at least this many of a template are ready.</summary>
    public void Preload(string template, int count)
    {
        var made = Temporary.List<SceneObject>();
        for (int i = 0; i < count && Spawn(template, active: false) is { } spare; i++) made.Add(spare);
        foreach (var spare in made) Return(spare);
        Temporary.Return(made);
    }

    internal void Forget(Spawned mark) => outside.Remove(mark);

    SceneObject Make(Template template, string name)
    {
        var made = template.Build();
        made.Active = false;
        made.Add(new Spawned(this, name, made));
        Object.Add(made);
        return made;
    }
}
