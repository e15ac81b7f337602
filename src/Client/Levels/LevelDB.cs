namespace Brasswick.gRPC;

/// <summary>The database of levels.</summary>
public sealed class LevelDB : InternalLiteDB<LevelDB>
{
    public LevelDB() : base("[LevelDB]", "level") => ExecuteDbOperationLiteDB(db =>
    {
        var levels = db.GetAutoMappedCollection<DBLevelData>();
        return levels.EnsureIndex(level => level.Group) | levels.EnsureIndex(level => level.LevelId);
    });

    public void WriteLevelData(DBLevelData? level)
    {
        if (level != null) InsertOrReplace(level);
    }

    public void WriteLevelData(IReadOnlyCollection<DBLevelData>? levels)
    {
        if (levels is { Count: > 0 }) InsertAllOrReplace(levels);
    }

    /// <summary>The level's text; none when the level is not here.</summary>
    public string? GetLevelData(string group, string levelId) =>
        Find(group, levelId) is { BinaryData.Length: > 0 } level ? GZipUtil.DecompressToUtf8String(level.BinaryData) : null;

    /// <summary>0 when the level is not here.</summary>
    public uint GetLevelDataVersion(string group, string levelId) => Find(group, levelId)?.PatchCount ?? 0;

    public IReadOnlyDictionary<(string Group, string LevelId), uint> GetAllLevelDataVersion() =>
        GetVersions(null, level => (level.Group, level.LevelId));

    public IReadOnlyDictionary<string, uint> GetAllLevelDataVersionByGroup(string group) => GetVersions(group, level => level.LevelId);

    DBLevelData? Find(string group, string levelId) =>
        string.IsNullOrEmpty(group) || string.IsNullOrEmpty(levelId) ? null : FindById<DBLevelData>(DBLevelData.GenId(group, levelId));

    // The texts are large: only what is asked for is read.
    Dictionary<TKey, uint> GetVersions<TKey>(string? group, Func<Key, TKey> key) where TKey : notnull => ExecuteDbOperationLiteDB(db =>
    {
        var levels = db.GetAutoMappedCollection<DBLevelData>().Query();
        if (group != null) levels = levels.Where(level => level.Group == group);
        return levels.Select(level => new Key { Group = level.Group, LevelId = level.LevelId, PatchCount = level.PatchCount })
            .ToEnumerable()
            .Where(level => level.Group != "" && level.LevelId != "")
            .DistinctBy(key)
            .ToDictionary(key, level => level.PatchCount);
    }) ?? [];

    sealed class Key
    {
        public string Group { get; set; } = "";
        public string LevelId { get; set; } = "";
        public uint PatchCount { get; set; }
    }
}
