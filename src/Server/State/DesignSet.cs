using Brasswick.SpecData.Velmo;

namespace Server.State;

/// <summary>One version of the design data: packed as the game fetches it, and unpacked to reckon with.</summary>
sealed class DesignSet(uint version, Func<byte[]> packedTables, Func<byte[]> packedTexts, DesignTables? tables = null)
{
    readonly Lazy<DesignTables> parsed = tables is null ? new(() => DesignTables.Parse(GZipUtil.DecompressToUtf8String(packedTables()))) : new(tables);

    public uint Version { get; } = version;
    public byte[] PackedTables => packedTables();
    public byte[] PackedTexts => packedTexts();
    public DesignTables Tables => parsed.Value;
}
