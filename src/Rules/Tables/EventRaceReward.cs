using Brasswick.SpecData.Velmo;
using Brasswick.SpecData.Velmo.Generator;

/// <summary>One reward of a race tier.</summary>
[GeneratorSpecData]
public sealed class EventRaceReward : ISheetData
{
    [GeneratorId(nameof(Id), typeof(int))] public int Id;
    /// <summary>The tier, counted from 0.</summary>
    public int Stage;
    [GeneratorIdToData(nameof(ItemId), typeof(ServerItem))] public int ItemId;
    public int ItemCount;

    public ServerItem? ItemIdToData { get; internal set; }
}
