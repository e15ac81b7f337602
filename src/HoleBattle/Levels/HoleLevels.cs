namespace Dunnick.HoleBattle;

/// <summary>The levels that there are.</summary>
static class HoleLevels
{
    public static int Count => Towns.All.Length;

    /// <param name="number">Counted from 1; after the last one they begin again.</param>
    public static Level Get(int number) => Towns.All[(number - 1) % Towns.All.Length].ToLevel();
}
