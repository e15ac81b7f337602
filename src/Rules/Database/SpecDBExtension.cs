using System.Linq.Expressions;
using LiteDB;

namespace Brasswick.SpecData.Velmo;

/// <summary>Finds data sets and levels in the shipped design database; without a database there is nothing to find.</summary>
public static class SpecDBExtension
{
    public static DBSpecInfo? FindFirst(this ILiteCollection<DBSpecInfo>? collection, Expression<Func<DBSpecInfo, bool>> predicate) =>
        collection?.FindOne(predicate);

    public static uint GetVersion(this ILiteCollection<DBSpecInfo>? collection, Expression<Func<DBSpecInfo, bool>> predicate) =>
        collection.FindFirst(predicate)?.Version ?? 0;

    public static string? GetLevelData(this ILiteCollection<DBLevelDataInfo>? collection, SpecEnvironment environment, string group, string levelId) =>
        collection.Find(environment, group, levelId) is { BinaryData.Length: > 0 } level ? GZipUtil.DecompressToUtf8String(level.BinaryData) : null;

    public static uint GetLevelDataVersion(this ILiteCollection<DBLevelDataInfo>? collection, SpecEnvironment environment, string group, string levelId) =>
        collection.Find(environment, group, levelId)?.PatchCount ?? 0;

    public static IReadOnlyDictionary<(string Group, string LevelId), uint> GetAllLevelDataVersion(
        this ILiteCollection<DBLevelDataInfo>? collection, SpecEnvironment environment) =>
        (collection?.Find(level => level.Environment == environment) ?? []).ToDictionary(level => (level.Group, level.LevelId), level => level.PatchCount);

    public static IReadOnlyDictionary<string, uint> GetAllLevelDataVersionByGroup(
        this ILiteCollection<DBLevelDataInfo>? collection, SpecEnvironment environment, string? group) =>
        (string.IsNullOrEmpty(group) ? [] : collection?.Find(level => level.Environment == environment && level.Group == group) ?? [])
        .ToDictionary(level => level.LevelId, level => level.PatchCount);

    /// <summary>The version of one of two design documents shipped side by side: A is the newer. 0 unless there are just two.</summary>
    public static uint GetSpecGameAbVersion(
        this ILiteCollection<DBSpecInfo>? collection, SpecEnvironment environment, SpecPlatform platform, SpecGameAb ab) =>
        collection.GetAllSpecGameVersion(environment, platform) is [var older, var newer] ? ab == SpecGameAb.SpecA ? newer : older : 0;

    public static string? GetSpecGameAb(
        this ILiteCollection<DBSpecInfo>? collection, SpecEnvironment environment, SpecPlatform platform, SpecGameAb ab)
    {
        var version = collection.GetSpecGameAbVersion(environment, platform, ab);
        if (version == 0) return null;
        var name = platform.ToPlatformString();
        return collection.FindFirst(set => set.Environment == environment && set.Type == SpecType.Game && set.SubType == name && set.Version == version)
            is { BinaryData.Length: > 0 } set ? GZipUtil.DecompressToUtf8String(set.BinaryData) : null;
    }

    internal static IReadOnlyList<uint> GetAllSpecGameVersion(
        this ILiteCollection<DBSpecInfo>? collection, SpecEnvironment environment, SpecPlatform platform)
    {
        var name = platform.ToString();
        var sets = collection?.Find(set => set.Environment == environment && set.Type == SpecType.Game && set.SubType == name) ?? [];
        return [.. sets.Select(set => set.Version).Order()];
    }

    static DBLevelDataInfo? Find(this ILiteCollection<DBLevelDataInfo>? collection, SpecEnvironment environment, string group, string levelId) =>
        collection?.FindOne(level => level.LevelId == levelId && level.Group == group && level.Environment == environment);
}
