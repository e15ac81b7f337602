using Engine;
using Vov;

// Each level reached pays once, whatever comes between: a refused claim, a closed game, or the end of the season.
public sealed partial class EventMileStoneManager
{
    /// <summary>Paid while nobody was looking; the lobby shows it when it has room.</summary>
    RewardBundle _lateRewards = new(true);

    public LobbyStep? Farewell => _lateRewards.Empty ? null : _ => ShowLateRewards();

    static MileStoneData[] Owed => [.. Record.Items.Where(level => level.CanReward)];

    /// <summary>False when there was nothing to claim, or when it failed.</summary>
    public bool ClaimReward(MileStoneData data)
    {
        if (!Claim(data)) return false;
        ReportProgress(data.Spec!.Order, $"{(eItem)data.Spec.ItemId}");
        return true;
    }

    public IEnumerable<LobbyStep> LobbySteps(bool isFirst) => IsOpened && IsUnlocked && Owed.Length > 0 ? [_ => ClaimAgain()] : [];

    public LobbyStep? News =>
        !IsOpened || !IsUnlocked || Record.IsShowIntro || TutorialManager.Inst.IsInCondition(eTutorialType.MILESTONE) ? null : PopupMileStoneIntro.Guide;

    /// <summary>Takes what an earlier visit has left.</summary>
    Task ClaimAgain()
    {
        foreach (var level in Owed)
            if (ClaimReward(level)) _lateRewards.Add(DataUtility.GetRewardBundle(level.Spec!));
        return ShowLateRewards();
    }

    /// <summary>
    /// Pays what the record's season still owes, tickets included that nobody has seen, and clears the record. False when that fails: then it stays
    /// as it is for the next attempt, and no other season can begin.
    /// </summary>
    bool Settle()
    {
        Record.SubtractUnclaimedPoint(Record.UnclaimedPoint);
        if (Owed is { Length: > 0 } owed && !IsYetToCome)
        {
            if (!Claim(owed)) return false;
            _lateRewards.Add(DataUtility.GetRewardBundle(owed.Select(level => level.Spec!)));
        }
        Record.ResetAll();
        PDManager.SaveImmediately();
        return true;
    }

    async Task ShowLateRewards()
    {
        var rewards = _lateRewards;
        _lateRewards = new(true);
        if (!rewards.Empty) await ItemSystem.ShowLobbyDropReward(rewards, isChangeTab: true);
    }
}
