/*
 * Ties a bundle item to the items it holds, one content line in each row;
 * SpecExtension.GetByBundleId collects a bundle's lines by scanning for an equal BundleId.
 */
using Brasswick.SpecData.Velmo;
using Brasswick.SpecData.Velmo.Generator;

/// <summary>One line of what a bundle item holds.</summary>
[GeneratorSpecData]
public sealed class ItemBundle : ISheetData
{
    [GeneratorId(nameof(Id), typeof(int))] public int Id;
    [GeneratorIdToData(nameof(BundleId), typeof(ServerItem))] public int BundleId;
    [GeneratorIdToData(nameof(ItemId), typeof(ServerItem))] public int ItemId;
    public int ItemCount;

    public ServerItem? BundleIdToData { get; internal set; }
    public ServerItem? ItemIdToData { get; internal set; }
}
