namespace Brasswick.SpecData.Velmo;

/// <summary>One data set of the shipped design database.</summary>
public sealed class DBSpecInfo
{
    public SpecEnvironment Environment { get; set; }
    /// <summary>The store of a design document; the other data sets have none.</summary>
    public string? SubType { get; set; }
    public SpecType Type { get; set; }
    public uint Version { get; set; }
    /// <summary>The text as UTF-8, packed with gzip.</summary>
    public byte[] BinaryData { get; set; } = [];
}
