using Brasswick.gRPC;
using Design.Rules;
using Engine;
using KR315.gRPC.Velmo;
using Radu.Velmo.V1;
using Vov;
using Zanth.Module;

/// <summary>A live event whose points lead up reward ladders. The server keeps points and claims, too, and its word counts.</summary>
/// <param name="occasion">What reports call its rewards; each adds the number of its level.</param>
public abstract class LadderEventManager<T>(string occasion) : EventManagerBase<T> where T : LadderEventManager<T>, new()
{
    /// <summary>The number of the last question to the server. Only its answer counts.</summary>
    int question;

    /// <summary>Rewards were claimed.</summary>
    public Relay OnClaimReward { get; } = new();

    /// <summary>There are other points than before, or the player has seen some.</summary>
    public Relay OnPointChanged { get; } = new();

    protected abstract ILadderRecord Ladder { get; }

    /// <summary>What the points lead up, from the lowest level on.</summary>
    protected abstract IEnumerable<EventMilestoneReward> Steps { get; }

    public override bool Initialize()
    {
        GrpcSeasonEventService.OnRefused.Add(AskAgain);
        return base.Initialize();
    }

    public override void Dispose()
    {
        base.Dispose();
        GrpcSeasonEventService.OnRefused.Remove(AskAgain);
        OnClaimReward.RemoveAll();
        OnPointChanged.RemoveAll();
    }

    // ---- points and levels --------------------------------------------------------------------------------------------

    /// <summary>Follows up a change of the points.</summary>
    /// <returns>Whether the level has changed.</returns>
    protected bool Recount()
    {
        bool isNew = UpdateLevel();
        OnPointChanged.Dispatch();
        return isNew;
    }

    /// <inheritdoc cref="Recount"/>
    public bool UpdateLevel()
    {
        int level = LevelAt(Ladder.Point);
        if (level == Ladder.Level) return false;
        Ladder.SetLevel(level);
        PDManager.SaveImmediately();
        return true;
    }

    /// <summary>The level that so many points reach.</summary>
    public int LevelAt(int points) => Steps.LastOrDefault(row => row.RequiredPoint <= points)?.Order ?? 0;

    // ---- rewards ------------------------------------------------------------------------------------------------------

    /// <summary>Takes what these levels pay. False when one of them owes nothing, or when they can't be paid now.</summary>
    protected bool Claim(params IReadOnlyList<LadderReward> levels)
    {
        if (!levels.All(level => level.CanReward)) return false;
        if (!TryPay(() => GrpcManager.Instance.SeasonEvent.RewardAllMilestone(
            GetEventType(), Ladder.Season, [.. levels.Select(level => level.Id)], occasion, [.. levels.Select(level => $"{occasion}_{level.Spec!.Order}")])))
            return false;
        foreach (var level in levels) level.SetRewarded();
        PDManager.SaveImmediately();
        OnClaimReward.Dispatch();
        return true;
    }

    /// <summary>False when the claim fails. What it was about is still owed then.</summary>
    protected bool TryPay(Func<IGrpcMessageResponse> claim)
    {
        try
        {
            return ItemSystem.CatchResponse(claim());
        }
        catch (Exception error)
        {
            Log.Exception(error, $"{GetEventType()} can't pay yet");
            return false;
        }
    }

    /// <summary>Only a clock that was ahead has opened the record's season: it owes nothing yet, and goes on when its time comes.</summary>
    protected bool IsYetToCome =>
        Seasons.Get(Facade.Spec.Tables, GetEventType(), Ladder.Season) is { } future && future.Start > TimeSystem.Inst.CurrentUnixTimestamp;

    // ---- the server's notes -------------------------------------------------------------------------------------------

    /// <summary>The season begins for the player.</summary>
    protected virtual void ReportStart()
    {
    }

    /// <summary>Lets the server know of the player, once a season unless there is a doubt.</summary>
    protected void Enter()
    {
        if (Ladder.Season != Season) ReportStart();
        if (!Ladder.IsServerStarted || GrpcSeasonEventService.HasRefused) Ask().RunAlone();
    }

    protected void AskAgain()
    {
        if (IsOpened) Ask().RunAlone();
    }

    /// <summary>
    /// Takes over what the server has noted: a wrong clock may have ended and paid the season before. What has happened here since the question is
    /// still on its way there.
    /// </summary>
    async Task Ask()
    {
        var record = Ladder;
        var (number, earned) = (++question, record.Earned);
        var claimed = Claimed(record);
        if (await GrpcManager.Instance.SeasonEvent.StartAsync(GetEventType()) is not { } noted || number != question || noted.SeasonId != record.Season) return;
        var taken = noted.ClaimedRewardIds.Union(Claimed(record).Except(claimed)).ToHashSet();
        foreach (var level in record.Levels) level.SetRewarded(taken.Contains(level.Id));
        record.CorrectPoints((int)noted.MilestonePoint + record.Earned - earned);
        record.SetServerStarted();
        Recount();
        PDManager.SaveImmediately();

        static string[] Claimed(ILadderRecord record) => [.. record.Levels.Where(level => level.IsRewarded).Select(level => level.Id)];
    }
}
