using System.Globalization;
using LiteDB;

namespace Brasswick.SpecData.Velmo;

/// <summary>The shipped design database as a file: how it is made and opened.</summary>
public static class SpecDatabase
{
    static readonly BsonMapper mapper = new() { EnumAsInteger = true };

    /// <summary>Opens a file to read it.</summary>
    public static LiteDatabase Open(string path, string password) =>
        new(new ConnectionString { Filename = path, Password = password, ReadOnly = true }, mapper);

    /// <summary>Reads the design document and the texts straight from a file, for programs without a game around them.</summary>
    public static (uint Version, string Design, string Texts) Read(string path)
    {
        using var database = Open(path, SpecDataKey.Password);
        var sets = database.GetCollection<DBSpecInfo>(DBSpecInfoConst.CollectionSpecName).FindAll().ToDictionary(set => set.Type);
        return (sets[SpecType.Game].Version, Text(SpecType.Game), Text(SpecType.Language));

        string Text(SpecType type) => GZipUtil.DecompressToUtf8String(sets[type].BinaryData);
    }

    /// <summary>Makes the file anew.</summary>
    public static void Write(string path, uint version, string design, string texts)
    {
        File.Delete(path);
        var connection = new ConnectionString
        {
            Filename = path,
            Password = SpecDataKey.Password,
            // Ids may differ only in case.
            Collation = new Collation(CultureInfo.InvariantCulture.LCID, CompareOptions.Ordinal),
        };
        using var database = new LiteDatabase(connection, mapper);
        database.GetCollection<DBSpecInfo>(DBSpecInfoConst.CollectionSpecName).Insert(
        [
            Set(SpecType.Game, design, SpecEnvironmentUtil.AutoPlatform.ToPlatformString()),
            Set(SpecType.Language, texts),
            Set(SpecType.EtcSpec, "{}"),
        ]);
        database.GetCollection<DBLevelDataInfo>(DBSpecInfoConst.CollectionLevelName).Insert(new DBLevelDataInfo
        {
            Environment = SpecEnvironment.Prod,
            Group = "default",
            LevelId = "1",
            PatchCount = 1,
            BinaryData = GZipUtil.CompressFromUtf8String("{}"),
        });
        database.Checkpoint();

        DBSpecInfo Set(SpecType type, string text, string? subType = null) => new()
        {
            Environment = SpecEnvironment.Prod,
            Type = type,
            SubType = subType,
            Version = version,
            BinaryData = GZipUtil.CompressFromUtf8String(text),
        };
    }
}
