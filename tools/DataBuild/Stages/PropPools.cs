using System.Text.Json;

namespace DataBuild.Stages;

/// <summary>Which objects the packs are made of, and which objects look alike.</summary>
public sealed class PropPools
{
    readonly Dictionary<string, string[]> packs;
    readonly Dictionary<string, string> classes = [];

    public PropPools(string folder)
    {
        packs = Read(Path.Combine(folder, "stages", "packs.json"));
        foreach (var (name, objects) in Read(Path.Combine(folder, "stages", "lookalikes.json")))
            foreach (var item in objects)
                classes.Add(item, name);

        var known = PropKind.All.Select(kind => kind.Object).ToHashSet();
        var unknown = packs.Values.SelectMany(pool => pool).Concat(classes.Keys).Where(item => !known.Contains(item)).Distinct().ToList();
        if (unknown.Count > 0) throw new DesignDataException([.. unknown.Select(item => $"stages: there is no object {item}")]);
    }

    /// <summary>All kinds of the pack's objects.</summary>
    public ILookup<string, PropKind> Kinds(eLevelTheme theme)
    {
        var pool = packs[theme.ToString()].ToHashSet();
        return PropKind.All.Where(kind => pool.Contains(kind.Object)).ToLookup(kind => kind.Object);
    }

    /// <summary>The class of look-alikes an object belongs to; an object like no other is a class of its own.</summary>
    public string Class(PropKind kind) => classes.GetValueOrDefault(kind.Object, kind.Object);

    static Dictionary<string, string[]> Read(string file) => JsonSerializer.Deserialize<Dictionary<string, string[]>>(File.ReadAllText(file))!;
}
