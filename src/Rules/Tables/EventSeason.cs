using Brasswick.SpecData.Velmo;
using Brasswick.SpecData.Velmo.Generator;

/// <summary>What one season of a live event pays.</summary>
[GeneratorSpecData]
public sealed class EventSeason : ISheetData
{
    [GeneratorId(nameof(Id), typeof(int))] public int Id;
    /// <summary>The id of the event's <see cref="EventSchedule"/> row.</summary>
    public int EventId;
    public int SeasonIdx;
    /// <summary>The reward groups of the season.</summary>
    public string[] MilestoneRewards = [];
    public int ArgA;

    /// <summary>The reward rows of all groups of the season, in table order.</summary>
    public IReadOnlyList<EventMilestoneReward> SpecRewards { get; private set; } = [];

    internal void Initialize(ISpecData<string, EventMilestoneReward> rewards) =>
        SpecRewards = MilestoneRewards.Length == 0 ? [] : [.. rewards.All.Where(row => MilestoneRewards.Contains(row.GroupId))];
}
