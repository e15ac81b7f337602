using LiteDB;

namespace Brasswick.gRPC;

/// <summary>A level as it is kept on the device.</summary>
[BsonCollection(TableName)]
public sealed class DBLevelData
{
    public const string TableName = "dblevel";

    [BsonId(false)]
    public string Id => GenId(Group, LevelId);

    [BsonField("g")]
    public string Group { get; set; } = "";

    [BsonField("lid")]
    public string LevelId { get; set; } = "";

    /// <summary>The level's version.</summary>
    [BsonField("pc")]
    public uint PatchCount { get; set; }

    /// <summary>The level's text, packed.</summary>
    [BsonField("data")]
    public byte[] BinaryData { get; set; } = [];

    public static string GenId(string group, string levelId) => $"{group}:{levelId}";
}
