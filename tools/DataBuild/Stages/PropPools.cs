using System.Text.Json;

namespace DataBuild.Stages;

/// <summary>Which objects the packs are made of, and what the eye says about them: which look alike, and which are hard to hit.</summary>
public sealed class PropPools
{
    /// <summary>A pack of fewer objects is joined by guests from its family.</summary>
    const int LeastObjects = 40;

    readonly Dictionary<string, string[]> packs, families;
    readonly HashSet<(string, string)> lookalikes = [];
    readonly HashSet<string> slender;

    public PropPools(string folder)
    {
        packs = Read<Dictionary<string, string[]>>("packs");
        families = Read<Dictionary<string, string[]>>("families");
        slender = Read<HashSet<string>>("slender");
        foreach (var (kind, others) in Read<Dictionary<string, string[]>>("lookalikes"))
            foreach (var other in others) lookalikes.Add((kind, other));

        var known = PropKind.All.Select(kind => kind.Object).ToHashSet();
        var unknown = packs.Values.SelectMany(pool => pool).Where(item => !known.Contains(item)).Distinct().ToList();
        if (unknown.Count > 0) throw new DesignDataException([.. unknown.Select(item => $"stages: there is no object {item}")]);

        T Read<T>(string name) => JsonSerializer.Deserialize<T>(File.ReadAllText(Path.Combine(folder, "stages", $"{name}.json")))!;
    }

    public PropPack Pack(eLevelTheme theme)
    {
        var own = packs[theme.ToString()];
        return new(own.ToHashSet(), Guests(theme).Take(Math.Max(LeastObjects - own.Count(item => !PropKind.IsGlyphObject(item)), 0)));
    }

    /// <summary>Whether one takes the two for each other in a heap.</summary>
    public bool LookAlike(PropKind one, PropKind other) =>
        one != other && one.Object == other.Object && one.LooksLike(other)
        || lookalikes.Contains((one.Type.ToString(), other.Type.ToString())) || lookalikes.Contains((other.Type.ToString(), one.Type.ToString()));

    /// <summary>Whether it shows little of itself, so that the finger often misses it.</summary>
    public bool IsSlender(PropKind kind) => slender.Contains(kind.Type.ToString());

    /// <summary>The objects of related packs in turn, the best known of each first.</summary>
    IEnumerable<string> Guests(eLevelTheme theme)
    {
        var relatives = families.Values.FirstOrDefault(family => family.Contains(theme.ToString())) ?? [];
        return relatives.SelectMany(pack => packs[pack].Select((item, place) => (item, place))).OrderBy(entry => entry.place).Select(entry => entry.item)
            .Where(item => !packs[theme.ToString()].Contains(item)).Distinct();
    }
}
