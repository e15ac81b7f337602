using Engine;
using KR315.gRPC.Velmo;
using Radu.Velmo.V1;
using Vov;
using Zanth.Module;

/// <summary>
/// The jetpack climb: each stage won lifts the rabbit by one point, a lost one drops it to the last level reached. The player opens the boxes of the
/// levels by hand; a season that ends waits for that before it begins anew.
/// </summary>
public sealed class EventJetpackManager() : LadderEventManager<EventJetpackManager>("JetpackReward"), ILiveEvent
{
    /// <summary>The ladder of the season that was open last.</summary>
    public IReadOnlyList<EventMilestoneReward> SpecRewards { get; private set; } = [];

    public static bool IsUnlocked => Facade.stage >= (int)SpecCall.Option(eOption.LOCK_JETPACK);

    /// <summary>The season is over, but not for the player.</summary>
    public bool IsNeedResetEvent => Record is { IsNeedResetEvent: true, Point: not 0, Season: not 0 };

    /// <summary>Boxes that can be opened.</summary>
    public IReadOnlyList<JetpackData> Reached => IsYetToCome ? [] : [.. Record.Items.Where(level => level.CanReward)];

    /// <summary>What stands where the time is shown.</summary>
    public string TimeText(bool isNarrow = false) => Record switch
    {
        { Level: > 0, IsNeedResetEvent: true } => "LobbyHome_Hud_VideoBonuse_Fnished".Localize(),
        { Level: > 0, IsMaxLevel: true } => "Common_Done".Localize(),
        _ when !IsOpened => "",
        _ when isNarrow => TimeLeft.ToLeftTimeStringNarrow(),
        _ => TimeLeft.ToLeftTimeStringCommon(),
    };

    static PlayerJetpack Record => PDManager.Data.Jetpack;

    protected override ILadderRecord Ladder => Record;

    protected override IEnumerable<EventMilestoneReward> Steps => SpecRewards;

    /// <summary>Stages count.</summary>
    bool IsClimbing => IsOpened && IsUnlocked && !Record.IsMaxLevel && !IsNeedResetEvent;

    public override eGameEventType GetEventType() => eGameEventType.JETPACK;

    // ---- seasons ------------------------------------------------------------------------------------------------------

    /// <summary>Boxes that an ended season has left are shown on its ladder, whether or not another one is open.</summary>
    public override bool Initialize()
    {
        Record.TryAddJetpackData([]); // how long its levels are is not stored
        return base.Initialize();
    }

    public override void InitEvent()
    {
        base.InitEvent();
        Enter();
        Record.SetSeason(Season);
        SpecRewards = SpecEvent is { MilestoneRewards: [var ladder, ..] } season ? [.. season.SpecRewards.Where(row => row.GroupId == ladder)] : [];
        Record.TryAddJetpackData(SpecRewards);
        UpdateLevel();
        PDManager.SaveImmediately();
        OnEventStart.Dispatch();
    }

    public override void ResetEvent(int season)
    {
        base.ResetEvent(season);
        Record.ResetAll();
        if (Record.Point <= 1 || IsYetToCome) ReStartEvent();
        PDManager.SaveImmediately();
        OnEventEnd.Dispatch();
    }

    /// <summary>Back to the ground, once the ended season owes nothing any more.</summary>
    public void ReStartEvent()
    {
        if (!Record.IsNeedResetEvent || Reached.Count > 0) return;
        Record.Reset();
        Record.TryAddJetpackData(SpecRewards);
        AskAgain(); // the last answer has found the old season here
        PDManager.SaveImmediately();
        OnEventStart.Dispatch();
    }

    public IEnumerable<LobbyStep> LobbySteps(bool isFirst)
    {
        if (isFirst || !IsNeedResetEvent) yield break;
        if (Reached.Count == 0) ReStartEvent();
        else yield return OpenBoxes;
    }

    static async Task OpenBoxes(CancellationToken visit)
    {
        await PopupManager.Show(ePopupType.JETPACK);
        await PopupManager.Closed(ePopupType.JETPACK, visit);
    }

    // ---- up and down --------------------------------------------------------------------------------------------------

    public void StageCleared(StageResult stage, List<MilestoneItem> points)
    {
        if (!IsClimbing) return;
        points.Add(new() { EventType = (uint)GetEventType(), Count = 1 });
        Facade.LobbyInitJetpacCount = 1;
        AddPoint(1);
    }

    public Task StageFailed(bool isSplash) => IsClimbing ? FailEvent() : Task.CompletedTask;

    /// <returns>Whether the level has changed.</returns>
    public bool AddPoint(int point)
    {
        Record.AddPoint(point);
        return Recount();
    }

    /// <summary>The player has been shown so many points.</summary>
    /// <inheritdoc cref="AddPoint"/>
    public bool SubtractUnclaimedPoint(int point)
    {
        Record.SubtractUnclaimedPoint(point);
        return Recount();
    }

    /// <summary>The lobby's button has shown all points.</summary>
    public void ResetUnComfirmedIconPoint() => OnPointChanged.Dispatch();

    /// <summary>The way from the last level reached is lost. False when that fails; then the player has read why.</summary>
    public async Task<bool> FailEvent()
    {
        if (Record.UnclaimedPoint > 0) SubtractUnclaimedPoint(Record.UnclaimedPoint);
        if (!ItemSystem.CatchResponse(await GrpcManager.Instance.JetpackFlying.FailAsync())) return false;
        Record.SubtractPoint(Record.TrimedPoint);
        Recount();
        return true;
    }

    // ---- boxes --------------------------------------------------------------------------------------------------------

    public bool ClaimReward(JetpackData data) => Claim(data);

    /// <summary>Opens all of these boxes. False when one of them can't be opened.</summary>
    public bool ClaimAllReward(IReadOnlyList<JetpackData> datas) => Claim(datas);
}
