namespace Brasswick.SpecData.Velmo;

/// <summary>One level file of the shipped design database.</summary>
public sealed class DBLevelDataInfo
{
    public SpecEnvironment Environment { get; set; }
    public string Group { get; set; } = "";
    public string LevelId { get; set; } = "";
    public uint PatchCount { get; set; }
    /// <summary>The text as UTF-8, packed with gzip.</summary>
    public byte[] BinaryData { get; set; } = [];
}
