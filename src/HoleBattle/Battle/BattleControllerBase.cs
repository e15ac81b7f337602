using Dunnick.InGame;
using Engine;
using Zanth.Module;

namespace Dunnick.HoleBattle;

/// <summary>
/// What all battles have in common: a level, its missions, the countdown, and how far the battle is. The countdown waits for the hole's first move.
/// </summary>
abstract partial class BattleControllerBase : Component
{
    const float CloseUp = -.4f, PullBackSeconds = .8f;
    static readonly int[] alerts = [30, 20];

    /// <summary>A swallowed toy has been dealt with.</summary>
    public Relay OnPropEatenEvent { get; } = new();

    public required Hole Hole { get; init; }
    public required MapModel Map { get; init; }

    public TimerModel Timer { get; } = new(999);
    public Level LevelData { get; private set; } = null!;

    /// <summary>The battle has begun, or is about to.</summary>
    public bool IsInitialized { get; protected set; }

    public bool IsMissionDone { get; protected set; }
    public bool IsVictory { get; protected set; }

    /// <summary>Lost, but what falls now may still win it.</summary>
    public bool IsFailWait { get; protected set; }

    /// <summary>Paid with the win, which is reported at once: what falls in after it is worth nothing.</summary>
    public int BonusGold { get; private set; }

    public int MileStonePoint { get; private set; }
    public int AnimalEatenCount { get; private set; }
    public int ContinueCount { get; private set; }

    /// <summary>What the toys have taught the hole, and what gold they have paid.</summary>
    protected readonly RimNumber learned, earned;

    protected BattleControllerBase() => (learned, earned) = (new(this, "+{0}"), new(this, "<color=#FFD100>+{0}</color>"));

    /// <summary>The hole has moved: from then on the countdown runs whenever nothing holds it.</summary>
    public bool HasMoved { get; private set; }

    public float BattlePlayTime { get; private set; }
    public eBattleFlow Flow { get; private set; } = eBattleFlow.READY;

    /// <summary>What has to be swallowed, the largest number first.</summary>
    public IReadOnlyDictionary<string, PropMissionProgress> Missions { get; private set; } = new Dictionary<string, PropMissionProgress>();

    // ---- beginning ----------------------------------------------------------------------------------------------------

    /// <summary>Builds the level; the battle may begin when this ends.</summary>
    public async Task Init()
    {
        TimeSystem.Inst.SetTimeScaleDefaultAll();
        Physics.Gravity = new(0, -(float)SpecCall.Option(eOption.GRAVITY), 0);
        LevelData = HoleLevels.Get(Facade.stage);
        Hole.Init();
        float seconds = LevelData.time - DynamicBalanceManager.Inst.TimeReduceValue;
        Timer.ChangeCoolTime(seconds);
        RewindTimer();
        Timer.OnDone.Add(TimeOut);
        Timer.OnTick.Add(CheckTimeAlert);
        DamageTextManager.PutBelowWindows(true);
        BattleCamera.InitCamera();
        BattleCamera.AddTarget(Hole.Transform);
        BattleCamera.ApplyOffsetMultiplier(CloseUp, 0);
        BattleSpecialAbilityManager.Inst.Init(Hole);
        Helper.Prepare();
        BattleWinningStreak.Prepare();
        Hole.UI.Object.Active = false;
        await Map.Init(LevelData);
        Missions = ReadMissions();
        BattleCamera.ApplyOffsetMultiplier(Hole.Radius, PullBackSeconds);
        Hole.UI.Object.Active = true;
        InGameUI.Inst.SetInGameMode(this);
        await SceneryMesh.WaitForAll(Life);
        if (!await StartToServer()) throw new InvalidOperationException($"The server does not let the player into stage {Facade.stage}.");
        IsInitialized = true;
        Begin().RunAlone();
    }

    /// <summary>Who could never steer must not be kept here.</summary>
    async Task Begin()
    {
        try { await Play(); }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            Log.Exception(error, "The battle can't go on");
            InGameManager.Inst.Leave();
        }
    }

    /// <summary>From the first look at the town until the player steers.</summary>
    protected abstract Task Play();

    /// <summary>A mission asks for all toys of its kind that stand on the map.</summary>
    Dictionary<string, PropMissionProgress> ReadMissions()
    {
        List<PropMissionProgress> missions = [];
        foreach (var (propId, isBoost, _) in LevelData.mission)
            if (Map.Props.Count(prop => prop.Prop.propId == propId) is > 0 and var count) missions.Add(new(propId, count, isBoost));
            else Log.Error($"미션 초기화 오류 : {propId} 존재하지 않음");
        return missions.OrderByDescending(mission => mission.NeedAmount).ToDictionary(mission => mission.PropId);
    }

    /// <summary>Ends everything that the battle has begun.</summary>
    public virtual void Clear()
    {
        Timer.Dispose();
        Hole.Clear();
        Map.Clear();
        BattleSpecialAbilityManager.Inst.Clear();
        DamageTextManager.PutBelowWindows(false);
        DroppedItemManager.ClearDroppedItem();
        FxManager.Flush(FxManager.eFXLayerLevel.DEEP);
        UIFxManager.Flush(UIFxManager.eFXLayerLevel.DEEP);
    }

    protected override void OnDestroy() => Clear();

    // ---- how far it is ------------------------------------------------------------------------------------------------

    public void SetFlow(eBattleFlow flow)
    {
        if (Flow != eBattleFlow.END) Flow = flow;
    }

    /// <summary>Ends it without a result.</summary>
    public void Escape() => SetFlow(eBattleFlow.END);

    /// <summary>The player goes on after a loss. Whose time was up gets new time, and it waits for the hole to move.</summary>
    /// <param name="withAd">An advert pays for less time than gold.</param>
    public virtual void Continue(bool withAd = false)
    {
        Flow = eBattleFlow.BATTLE;
        ContinueCount++;
        Map.Remove(prop => prop.SpecialType == eSpecialProp.Special_Bomb && !IsSafe(prop.Transform.Position));
        if (Timer.LeftTime <= 0)
        {
            Timer.ChangeCoolTime((float)SpecCall.Option(withAd ? eOption.AD_CONTINUE_BONUS_TIME : eOption.LEVEL_FAIL_ADD_TIME));
            RewindTimer();
        }
    }

    // ---- countdown ----------------------------------------------------------------------------------------------------

    protected override void OnUpdate()
    {
        if (Flow == eBattleFlow.BATTLE && HasMoved && !BattleSpecialAbilityManager.Inst.IsTimeStopped) Timer.ResumeTimer();
        else Timer.PauseTimer();
        if (!Timer.IsPaused) BattlePlayTime += Time.Delta;
    }

    /// <summary>Full again, and waiting for the hole to move.</summary>
    void RewindTimer()
    {
        Timer.StartTimer();
        Timer.PauseTimer();
        HasMoved = false;
    }

    /// <summary>The hole has moved.</summary>
    public void TryStartTimer() => HasMoved = true;

    /// <summary>The time waits for whoever turns to another window, also in the first towns, which have no pause.</summary>
    protected override void OnFocus(bool focused)
    {
        if (!focused) HasMoved = false;
    }

    public void ChangeLeftTime(float time)
    {
        if (time > Timer.MaxTime) Timer.ChangeCoolTime(time);
        Timer.ChangeLeftTime(time);
    }

    void CheckTimeAlert(int seconds)
    {
        if (Flow == eBattleFlow.BATTLE && (seconds <= 10 || alerts.Contains(seconds))) PopupManager.Show(ePopupType.BATTLE_TIME_ALERT).RunAlone();
    }

    // ---- swallowed toys -----------------------------------------------------------------------------------------------

    public void AddMileStonePoint(int point) => MileStonePoint += point;
    public void AddBonusGold(int gold) => BonusGold += gold;

    /// <summary>The hole has swallowed a toy.</summary>
    public virtual void OnPropEaten(PropBehaviour prop)
    {
        if (prop.SpecialType != eSpecialProp.NONE)
        {
            BattleSpecialAbilityManager.Inst.OnSpecialPropEaten(prop);
            return;
        }
        if (prop.Prop.themeId == eLevelTheme.Animal) AnimalEatenCount++;
        Hole.AddExp(prop.cost);
    }
}
