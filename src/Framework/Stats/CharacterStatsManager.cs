/*
 * Sets of stats enter this register in their constructor and leave it on Dispose, so one that is
 * never disposed stays referenced until Clear runs.
 */
using Engine;

namespace Zanth.Module;

/// <summary>All sets of stats that are in use.</summary>
public static class CharacterStatsManager
{
    static readonly HashSet<ICharacterStats> CharacterStats = new(ReferenceEqualityComparer.Instance);

    static CharacterStatsManager() => StaticState.OnReset(Clear);

    public static IReadOnlyCollection<ICharacterStats> All => CharacterStats;

    public static void Add(ICharacterStats character) => CharacterStats.Add(character);
    public static void Remove(ICharacterStats character) => CharacterStats.Remove(character);
    public static void Clear() => CharacterStats.Clear();

    public static void ExecuteForeach<T>(Action<CharacterStats<T>> action) where T : notnull
    {
        // The loop walks a copy, so the action may create or dispose sets; one created meanwhile
        // is not visited.
        foreach (var character in GetCharacterStatsAll<T>()) action(character);
    }

    public static HashSet<CharacterStats<T>> GetCharacterStatsAll<T>() where T : notnull => [.. CharacterStats.OfType<CharacterStats<T>>()];
}
