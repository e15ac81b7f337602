using Brasswick.SpecData.Velmo;
using Brasswick.SpecData.Velmo.Generator;
using LiteDB;
using static Brasswick.SpecData.Velmo.SpecEnvironmentUtil;

/// <summary>Reads the data sets and levels that came with the game.</summary>
[GeneratorSpecDataResource(enableSpecGameAb: false)]
public static class SpecDataResourceLoader
{
    static ILiteCollection<DBSpecInfo>? Sets => SpecDbStreamingLoader.Instance.GetSpecCollection(SpecDataKey.Password);
    static ILiteCollection<DBLevelDataInfo>? Levels => SpecDbStreamingLoader.Instance.GetLevelDataCollection(SpecDataKey.Password);

    public static uint GetSpecGameVersion() => GetSpecGameVersion(AutoEnvironment, AutoPlatform);
    public static uint GetSpecGameVersion(SpecEnvironment environment, SpecPlatform platform) =>
        GetSpecVersion(environment, SpecType.Game, platform.ToPlatformString());

    public static string? GetSpecGame() => GetSpecGame(AutoEnvironment, AutoPlatform);
    public static string? GetSpecGame(SpecEnvironment environment, SpecPlatform platform) =>
        GetSpecData(environment, SpecType.Game, platform.ToPlatformString());

    public static uint GetSpecLanguageVersion() => GetSpecLanguageVersion(AutoEnvironment);
    public static uint GetSpecLanguageVersion(SpecEnvironment environment) => GetSpecVersion(environment, SpecType.Language, null);

    public static string? GetSpecLanguage() => GetSpecLanguage(AutoEnvironment);
    public static string? GetSpecLanguage(SpecEnvironment environment) => GetSpecData(environment, SpecType.Language, null);

    public static uint GetSpecEtcVersion() => GetSpecEtcVersion(AutoEnvironment);
    public static uint GetSpecEtcVersion(SpecEnvironment environment) => GetSpecVersion(environment, SpecType.EtcSpec, null);

    public static string? GetSpecEtc() => GetSpecEtc(AutoEnvironment);
    public static string? GetSpecEtc(SpecEnvironment environment) => GetSpecData(environment, SpecType.EtcSpec, null);

    public static string? GetLevelData(string group, string levelId) => GetLevelData(AutoEnvironment, group, levelId);
    public static string? GetLevelData(SpecEnvironment environment, string group, string levelId) => Levels.GetLevelData(environment, group, levelId);

    public static uint GetLevelDataVersion(string group, string levelId) => GetLevelDataVersion(AutoEnvironment, group, levelId);
    public static uint GetLevelDataVersion(SpecEnvironment environment, string group, string levelId) =>
        Levels.GetLevelDataVersion(environment, group, levelId);

    public static IReadOnlyDictionary<(string Group, string LevelId), uint> GetAllLevelDataVersion() => GetAllLevelDataVersion(AutoEnvironment);
    public static IReadOnlyDictionary<(string Group, string LevelId), uint> GetAllLevelDataVersion(SpecEnvironment environment) =>
        Levels.GetAllLevelDataVersion(environment);

    public static IReadOnlyDictionary<string, uint> GetAllLevelDataVersionByGroup(string group) => GetAllLevelDataVersionByGroup(AutoEnvironment, group);
    public static IReadOnlyDictionary<string, uint> GetAllLevelDataVersionByGroup(SpecEnvironment environment, string group) =>
        Levels.GetAllLevelDataVersionByGroup(environment, group);

    static uint GetSpecVersion(SpecEnvironment environment, SpecType type, string? subType) =>
        Sets.GetVersion(set => set.Environment == environment && set.Type == type && set.SubType == subType);

    static string? GetSpecData(SpecEnvironment environment, SpecType type, string? subType) =>
        Sets.FindFirst(set => set.Environment == environment && set.Type == type && set.SubType == subType)
            is { BinaryData.Length: > 0 } set ? GZipUtil.DecompressToUtf8String(set.BinaryData) : null;
}
