using Brasswick.SpecData.Velmo;
using Brasswick.SpecData.Velmo.Generator;

/// <summary>One step of a reward ladder.</summary>
[GeneratorSpecData]
public sealed class EventMilestoneReward : ISheetData
{
    [GeneratorId(nameof(Id), typeof(string))] public string Id = "";
    public string GroupId = "";
    /// <summary>Points counted from the start of the ladder.</summary>
    public int RequiredPoint;
    [GeneratorIdToData(nameof(ItemId), typeof(ServerItem))] public int ItemId;
    public int ItemCount;
    public int Order;

    public ServerItem? ItemIdToData { get; internal set; }
}
