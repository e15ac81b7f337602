using Brasswick.gRPC;
using Design.Rules;
using Engine;
using KR315.gRPC.Velmo;
using Radu.Velmo.V1;
using Vov;
using Zanth.Module;
using Zanth.Pattern;

/// <summary>
/// The survivor challenge: a hundred start, fewer are left after every level the player wins, and one lost level ends the run. The server decides
/// who stays and pays the prize, so starting, losing and claiming wait for its answer. The inventory counts the wins.
/// </summary>
public sealed partial class CompetitionManager : Singleton<CompetitionManager>, IManager
{
    public enum eState
    {
        /// <summary>A run has begun, and nobody knows how it went.</summary>
        NONE,
        BEFORE_START,
        IN_PROGRESS,

        /// <summary>Lost only just now: the next run has to wait.</summary>
        IN_FAIL,

        /// <summary>Won and paid.</summary>
        CLEAR,
    }

    public const int PlayerCount = 100;
    const string Occasion = "CompetitionClear";

    /// <summary>The run has been called off.</summary>
    public Relay OnReset { get; } = new();

    public bool IsInitialized { get; private set; }

    public static int Prize => (int)SpecCall.Option(eOption.COMPETITION_REWARD_GOLD_AMOUNT);

    /// <summary>The player's part of it.</summary>
    public static uint Share => Amounts.CompetitionShare(Prize, (uint)Record.OpponentCountPerStage.LastOrDefault());

    public static int WinsNeeded => (int)SpecCall.Option(eOption.COMPETITION_WIN_AMOUNT_FOR_COMPLETE);
    static int RetrySeconds => (int)SpecCall.Option(eOption.COMPETITION_RETRY_MINUTE) * 60;

    static PlayerCompetition Record => PDManager.Data.Competition;
    static long Now => TimeSystem.Inst.CurrentUnixTimestamp;

    /// <summary>The run as the server has noted it.</summary>
    static CompetitionRecord Noted => InventoryUtils.GetMetaData<CompetitionRecord>(eItem.INDIVIDUAL_COMPETITION_INFO);

    public bool Initialize()
    {
        ManagerController.Inst.Add(this);
        TimeSystem.Inst.OnQuarterSecond.Add(CheckEvent);
        ScreenFadeInOut.IsCompetitionInProgress = () => GetState() == eState.IN_PROGRESS;
        CheckEvent();
        if (GetState() == eState.IN_PROGRESS) MakeProfiles();
        shownStep = CurStep;
        return IsInitialized = true;
    }

    public void Dispose()
    {
        ManagerController.Inst.Remove(this);
        TimeSystem.Inst.OnQuarterSecond.Remove(CheckEvent);
        OnReset.RemoveAll();
        ForgetProfiles();
        IsNeedShowPopup = Facade.IsInCompetitionResultProgress = IsInitialized = false;
    }

    // ---- where the player stands --------------------------------------------------------------------------------------

    public bool IsUnlocked => Facade.stage >= (int)SpecCall.Option(eOption.LOCK_COMPETITION);

    public eState GetState()
    {
        if (IsInFailTime()) return eState.IN_FAIL;
        if (Record.IsInProgress) return eState.IN_PROGRESS;
        if (Record.IsCleared) return eState.CLEAR;
        return Record.StartedAt == 0 || Record.FailedAt != 0 ? eState.BEFORE_START : eState.NONE;
    }

    public bool IsInFailTime() => Record.FailedAt != 0 && Now < Record.FailedAt + RetrySeconds;

    /// <summary>The run is won and the prize not celebrated yet. Nothing may end such a run but the claim.</summary>
    public bool IsPrizeDue => GetState() == eState.IN_PROGRESS && Record.CanReward;

    /// <summary>The prize has been paid, perhaps long after the claim, and the player has not celebrated it yet.</summary>
    public bool IsFeastDue => IsPrizeDue && Noted is { ClearedAt: not 0 } noted && Record.Is(noted);

    /// <summary>Until the run is over, or until the next one may begin.</summary>
    public long SecondsLeft => Math.Max(0, IsInFailTime() ? Record.FailedAt + RetrySeconds - Now : Record.StartedAt + GameTime.SecondsPerDay - Now);

    /// <summary>Levels won in this run.</summary>
    public int CurStep => Record.GetClearCount();
    public int PrevStep => CurStep - 1;

    public int CurPlayerCount => PlayersLeft(CurStep);
    public int PrevPlayerCount => PlayersLeft(PrevStep);

    static int PlayersLeft(int wins) => wins < 1 ? PlayerCount : Record.OpponentCountPerStage.ElementAtOrDefault(wins - 1);

    // ---- time ---------------------------------------------------------------------------------------------------------

    void CheckEvent()
    {
        if (!Facade.IsGameStart && !Facade.IsInCompetitionResultProgress) EndOldRun();
    }

    /// <summary>A run has a day. Its traces go when the next game day begins.</summary>
    void EndOldRun()
    {
        CatchUp();
        bool isOver = GetState() switch
        {
            eState.IN_FAIL => false,
            eState.IN_PROGRESS => !IsPrizeDue && Now > Record.StartedAt + GameTime.SecondsPerDay,
            _ => Record.StartedAt >= 1 && GameTime.Day(Now) > GameTime.Day(Record.StartedAt),
        };
        if (!isOver) return;
        Record.Reset();
        PDManager.SaveImmediately();
    }

    /// <summary>A loss stands in the server's notes, also when nobody has waited for the answer.</summary>
    static void CatchUp()
    {
        if (!Record.IsInProgress || Noted is not { IsInProgress: false, ClearedAt: 0 } noted || !Record.Is(noted)) return;
        Record.SetFail(noted);
        PDManager.SaveImmediately();
    }

    /// <summary>Calls the run off.</summary>
    public void Reset()
    {
        ForgetProfiles();
        IsNeedShowPopup = false;
        Record.Reset();
        PDManager.SaveImmediately();
        OnReset.Dispatch();
    }

    // ---- calls --------------------------------------------------------------------------------------------------------

    /// <summary>False when there is no network, or the server says no.</summary>
    public async Task<bool> StartEvent()
    {
        if (await Ask(server => server.StartAsync()) is null) return false;
        Record.SetStart(Noted);
        MakeProfiles();
        shownStep = 0;
        IsNeedShowPopup = false;
        PDManager.SaveImmediately();
        return true;
    }

    /// <inheritdoc cref="StartEvent"/>
    public async Task<bool> FailEvent()
    {
        if (await Ask(server => server.FailAsync()) is null) return false;
        Record.SetFail(Noted);
        PDManager.SaveImmediately();
        return true;
    }

    /// <summary>Claims the prize, unless an earlier claim has been paid late. False when that failed; it can be tried again.</summary>
    public async Task<bool> ClearEvent()
    {
        if (!IsFeastDue) await Ask(server => server.ClearAsync());
        if (!IsFeastDue) return false;
        Record.SetClear();
        PDManager.Data.Info.AddCompetitionWinCount();
        InventoryUtils.SendItemAppEventEarn(eItem.GOLD, Share, Occasion, Occasion, isThere: true);
        PDManager.SaveImmediately();
        return true;
    }

    static async Task<T?> Ask<T>(Func<GrpcCompetitionService, Task<T>> call) where T : class, IGrpcMessageResponse
    {
        if (!NetworkUtility.IsConnected()) return null;
        var response = await call(GrpcManager.Instance.Competition);
        return ItemSystem.CatchResponse(response) ? response : null;
    }
}
