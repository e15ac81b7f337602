using Brasswick.gRPC;
using Design.Rules;
using Engine;
using KR315.gRPC.Velmo;
using Vov;
using Zanth.Module;
using ZazuzOzud;

/// <summary>
/// The kart race: every stage won takes the player a level further, while simulated opponents drive by the clock. Only the first one home wins, and
/// each race won makes the next one longer and its prize greater. The server draws the opponents and pays; the race itself is run here.
/// </summary>
public sealed partial class EventRaceManager : EventManagerBase<EventRaceManager>, ILiveEvent
{
    public enum eState { NONE, BEFORE_START, IN_PROGRESS, FAILED, CLEARED }

    const string Loading = "Race";

    /// <summary>A race has begun.</summary>
    public Relay OnStartRace { get; } = new();

    /// <summary>The player is home first, and the lobby's button has not told of it yet.</summary>
    public bool IsOwnerMaxLevelReachedInThisSession { get; set; }

    static PlayerRace Record => PDManager.Data.Race;

    /// <summary>Counted from 1.</summary>
    public int Tier => Math.Max(1, Record.Stage);
    public int StartLevel => Record.StartLevel;
    public int MaxLevel => ZazuzOzudConstants.GetTierMaxLevelCount(Tier);
    public IReadOnlyList<PlayerLevelRecord> PlayerLevelRecords => Record.PlayerLevelRecords;

    /// <summary>Seconds since the race started.</summary>
    public float ElapsedTimeWhenStarted => Math.Max(0, TimeSystem.Inst.CurrentUnixTimestamp - Record.StartedAt);

    public bool IsUnlocked => Facade.stage >= (int)SpecCall.Option(eOption.LOCK_RACE);

    bool IsResultWaiting => Record.IsInProgress && RaceResults.Count > 0;

    /// <summary>The season is over, and the player has not seen yet how the last race ended.</summary>
    public bool IsNeedCheckLastResult => Record.IsNeedResetEvent && IsResultWaiting;

    /// <summary>What the winner of a tier gets.</summary>
    public static IEnumerable<EventRaceReward> Prize(int tier) => Facade.Spec.EventRaceReward.GetByStage(tier - 1);

    public override eGameEventType GetEventType() => eGameEventType.RACE;

    public eState GetState() => Record switch
    {
        { FailedAt: not 0 } => eState.FAILED,
        { ClearedAt: not 0 } => eState.CLEARED,
        { IsInProgress: true } => eState.IN_PROGRESS,
        { StartedAt: 0 } => eState.BEFORE_START,
        _ => eState.NONE,
    };

    // ---- seasons ------------------------------------------------------------------------------------------------------

    public override bool Initialize()
    {
        base.Initialize();
        InitTrackers();
        CheckAndFinalizeRaceResult();
        TimeSystem.Inst.OnSecond.Add(CheckAndFinalizeRaceResult);
        return true;
    }

    public override void Dispose()
    {
        base.Dispose();
        TimeSystem.Inst.OnSecond.Remove(CheckAndFinalizeRaceResult);
        OnStartRace.RemoveAll();
        Trackers.Clear();
        RaceResults.Clear();
        (FastestAiFinishTime, fastestAi, IsOwnerMaxLevelReachedInThisSession) = (Never, null, false);
    }

    public override void InitEvent()
    {
        base.InitEvent();
        if (!Record.IsServerStarted)
        {
            Record.SetServerStarted();
            GrpcManager.Instance.SeasonEvent.StartAsync(GetEventType()).RunAlone();
            Record.SetShowRedDot(true);
        }
        Record.SetSeason(Season);
        PDManager.SaveImmediately();
        InitTrackers();
        OnEventStart.Dispatch();
    }

    /// <summary>A race that still runs is lost. One that is decided waits until the player has seen it.</summary>
    public override void ResetEvent(int season)
    {
        base.ResetEvent(season);
        if (Record.Season != 0 && !Record.IsServerEnd)
        {
            if (IsResultWaiting) Record.SetShowRedDot(true);
            else Record.SetFail();
            Record.SetServerEnd();
        }
        Record.Reset();
        PDManager.SaveImmediately();
        OnEventEnd.Dispatch();
    }

    // ---- calls --------------------------------------------------------------------------------------------------------

    /// <summary>Joins a race. False when there is no network, or the server says no.</summary>
    public async Task<bool> StartEvent()
    {
        if (!NetworkUtility.IsConnected()) return false;
        LoadingManager.AddRequest(Loading, eLoadingType.SOFT_WAIT_BLOCK);
        try
        {
            if (!ItemSystem.CatchResponse(await GrpcManager.Instance.Race.StartAsync())) return false;
        }
        finally { LoadingManager.RemoveRequest(Loading); }
        Record.SetStart(InventoryUtils.GetMetaData<RaceRecord>(eItem.RACE_INFO));
        PDManager.SaveImmediately();
        RaceResults.Clear();
        InitTrackers();
        OnStartRace.Dispatch();
        return true;
    }

    /// <summary>Reports that another one was first. False when that failed; the player has read why.</summary>
    public async Task<bool> FailEvent()
    {
        if (!ItemSystem.CatchResponse(await GrpcManager.Instance.Race.FailAsync())) return false;
        RaceResults.Clear();
        Record.SetFail();
        PDManager.SaveImmediately();
        return true;
    }

    /// <summary>Claims the prize. False when that failed; the player has read why and can try again.</summary>
    public async Task<bool> ClearEvent()
    {
        if (!ItemSystem.CatchResponse(await GrpcManager.Instance.Race.ClearAsync(Prize(Tier)))) return false;
        Record.SetClear();
        PDManager.SaveImmediately();
        return true;
    }
}
