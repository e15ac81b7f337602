namespace Brasswick.gRPC;

/// <summary>Merges tables of level versions: the higher version of a level wins.</summary>
public static class LevelUtil
{
    public static IReadOnlyDictionary<(string Group, string LevelId), uint> MergeLevelData(
        IReadOnlyDictionary<(string Group, string LevelId), uint> original, IReadOnlyDictionary<(string Group, string LevelId), uint>? newData) =>
        Merge(original, newData);

    public static IReadOnlyDictionary<string, uint> MergeLevelData(
        IReadOnlyDictionary<string, uint> original, IReadOnlyDictionary<string, uint>? newData) =>
        Merge(original, newData);

    static IReadOnlyDictionary<TKey, uint> Merge<TKey>(IReadOnlyDictionary<TKey, uint> original, IReadOnlyDictionary<TKey, uint>? newData)
        where TKey : notnull
    {
        if (newData is null or { Count: 0 }) return original;
        var merged = new Dictionary<TKey, uint>(original);
        foreach (var (level, version) in newData) merged[level] = Math.Max(version, merged.GetValueOrDefault(level));
        return merged;
    }
}
