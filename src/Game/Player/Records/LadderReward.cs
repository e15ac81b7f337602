using MessagePack;

namespace Vov;

/// <summary>One level of an event's reward ladder, and whether the player has taken what it pays.</summary>
public abstract class LadderReward
{
    [Key("_id")] public string Id { get; private protected set; } = "";
    [Key("_isRewarded")] public bool IsRewarded { get; private protected set; }

    /// <summary>The level's row; none when the event pays it no longer.</summary>
    [IgnoreMember] public EventMilestoneReward? Spec => field ??= Facade.Spec.EventMilestoneReward.Get(Id);

    /// <summary>The player has earned it and not yet taken it.</summary>
    [IgnoreMember] public abstract bool CanReward { get; }

    public void SetRewarded(bool isRewarded = true) { IsRewarded = isRewarded; Save(); }

    /// <summary>Marks the record that holds the level.</summary>
    private protected abstract void Save();

    internal bool IsOwed(int points) => !IsRewarded && Spec is { } row && points >= row.RequiredPoint;

    /// <summary>Adds the levels that a ladder does not have yet. Ids sort in the order of the levels.</summary>
    internal static void AddMissing<T>(List<T> ladder, IEnumerable<EventMilestoneReward> rows) where T : LadderReward, new()
    {
        foreach (var row in rows)
            if (!ladder.Exists(level => level.Id == row.Id)) ladder.Add(new T { Id = row.Id });
        ladder.Sort((one, other) => string.CompareOrdinal(one.Id, other.Id));
    }
}
