using Brasswick.SpecData.Velmo;
using Brasswick.SpecData.Velmo.Generator;

/// <summary>A reward of the daily gift.</summary>
[GeneratorSpecData]
public sealed class AttendanceReward : ISheetData
{
    [GeneratorId(nameof(Id), typeof(string))] public string Id = "";
    [GeneratorIdToData(nameof(ItemId), typeof(ServerItem))] public int ItemId;
    public int ItemCount;

    public ServerItem? ItemIdToData { get; internal set; }
}
