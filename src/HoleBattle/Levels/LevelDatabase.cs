namespace Dunnick.HoleBattle;

/// <summary>The levels by number, read from the store when they are first asked for.</summary>
sealed class LevelDatabase
{
    readonly List<Level?> levels = [];

    public int MaxLevel { get; set; }

    /// <param name="isLoadLocalData">Counts only what <see cref="AddLocalLevels"/> has brought.</param>
    public void Init(bool isLoadLocalData) =>
        MaxLevel = isLoadLocalData ? levels.Count : LevelDataStorageManager.Inst.GetAllKeys()?.Count
            ?? throw new InvalidOperationException("The store of levels can't be read.");

    /// <param name="level">Counted from 1.</param>
    /// <exception cref="ArgumentException">There is no such level.</exception>
    public Level GetLevel(int level)
    {
        int index = level - 1;
        if (levels.ElementAtOrDefault(index) is { } known) return known;
        var text = LevelDataStorageManager.Inst is { IsDataLoaded: true } store ? store.GetLevelData($"{level}") : null;
        var read = LevelText.Read(text ?? throw new ArgumentException($"There is no level {level}.", nameof(level)));
        while (levels.Count <= index) levels.Add(null);
        return levels[index] = read;
    }

    public void AddLocalLevels(IEnumerable<Level> more) => levels.AddRange(more);

    public void Clear() => levels.Clear();
}
