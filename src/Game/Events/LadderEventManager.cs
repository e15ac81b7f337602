using Design.Rules;
using Engine;
using KR315.gRPC.Velmo;
using Vov;
using Zanth.Module;

/// <summary>A live event whose points lead up reward ladders. The server keeps points and claims, too, and its word counts.</summary>
public abstract class LadderEventManager<T> : EventManagerBase<T> where T : LadderEventManager<T>, new()
{
    /// <summary>The number of the last question to the server. Only its answer counts.</summary>
    int question;

    protected abstract ILadderRecord Ladder { get; }

    public override bool Initialize()
    {
        GrpcSeasonEventService.OnRefused.Add(AskAgain);
        return base.Initialize();
    }

    public override void Dispose()
    {
        base.Dispose();
        GrpcSeasonEventService.OnRefused.Remove(AskAgain);
    }

    /// <summary>There are new points, or the player has seen some.</summary>
    protected abstract void Recount();

    /// <summary>The season begins for the player.</summary>
    protected abstract void ReportStart();

    /// <summary>Lets the server know of the player, once a season unless there is a doubt.</summary>
    protected void Enter()
    {
        if (Ladder.Season != Season) ReportStart();
        if (!Ladder.IsServerStarted || GrpcSeasonEventService.HasRefused) Ask().RunAlone();
    }

    void AskAgain()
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

    /// <summary>Only a clock that was ahead has opened a season of the future: it owes nothing yet, and goes on when its time comes.</summary>
    protected bool IsYetToCome(int season) =>
        Seasons.Get(Facade.Spec.Tables, GetEventType(), season) is { } future && future.Start > TimeSystem.Inst.CurrentUnixTimestamp;
}
