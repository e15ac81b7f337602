using Dunnick.InGame.Prop;
using Dunnick.InGame.Slot;
using Dunnick.InGame.State;
using Dunnick.InGame.Tutorial;
using Dunnick.InGame.UI;
using Engine;
using KR315.gRPC.Velmo;
using R3;

namespace Dunnick.InGame;

/// <summary>
/// The state of the stage that is being played, and the place where its parts meet: missions, clock, props, chance and events. One context serves
/// stage after stage.
/// </summary>
public sealed partial class InGameContext : Component
{
    const float WarningSeconds = 10;

    readonly Phase stageLife = new();
    HintShow? hints;
    PropPlacement? placement;
    bool freezeTimer;

    // ---- what the scene gives it ------------------------------------------------------------------------------------

    /// <summary>Parent of every prop of the stage.</summary>
    public required Transform StageRoot { get; init; }
    public required InGameSlotController SlotController { get; init; }
    public required PlacementArea CreateArea { private get; init; }
    public required InGameUI InGameUI { get; init; }
    public required InGameTutorial Tutorial { get; init; }

    /// <summary>Lies behind the counter of tickets, which fly there.</summary>
    public required Transform FakeTicketNode { get; init; }

    // ---- the running stage ------------------------------------------------------------------------------------------

    public InGameEventPublisher EventPublisher { get; } = new();
    public InGameEvents Events { get; }

    /// <summary>Ends first thing when the stage ends. Whatever a stage sets going waits with it.</summary>
    public CancellationToken StageLife => stageLife.Token;

    /// <summary>What listens for the length of one stage.</summary>
    public CompositeDisposable DisposableBag { get; private set; } = [];
    public InGameEnterInfo? EnterInfo { get; set; }

    /// <summary>Tells the server how the stage ends.</summary>
    public BattleDataBase BattleData { get; private set; } = BattleDataBase.None;

    /// <summary>The stage's own chance: placement, shuffles, picks.</summary>
    public Random? GlobalRandom { get; private set; }

    /// <summary>Every normal prop in the order of its making, also those that have left the field.</summary>
    public List<InGameNormalProp>? AllProps { get; private set; }

    /// <summary>Rockets, sandglasses and tickets.</summary>
    public List<PropBase>? AllSpecialProps { get; private set; }
    public InGameMission[]? Missions { get; private set; }
    public int TicketGatheredCount { get; private set; }

    /// <summary>How often the player has gone on after losing this stage.</summary>
    public int RetryCount { get; set; }
    public HintStatus? HintStatus { get; set; }

    /// <summary>Set while a window has stopped the stage.</summary>
    public bool IsGamePaused { get; set; }

    /// <summary>Seconds left.</summary>
    public float LimitTime { get; private set; }

    /// <summary>Seconds played.</summary>
    public float PlayTime { get; private set; }

    public int CurrentLevel => EnterInfo?.StageInfo.StageId ?? 0;

    public InGameContext() => Events = new(EventPublisher);

    public void Initialize(InGameEnterInfo enterInfo)
    {
        stageLife.Begin();
        DisposableBag = [];
        EnterInfo = enterInfo;
        IBattle.Running = this;
        BattleData = GrpcManager.Instance.MainStage == null ? BattleDataBase.None : new StageBattleData(this);
        GlobalRandom = new(Dice.NextSeed());
        AllProps = [];
        AllSpecialProps = [];
        var row = enterInfo.StageInfo;
        Missions = [.. row.MissionIndexList.Select((at, i) => new InGameMission(i, row.StagePropList[at].propType, row.StagePropList[at].propCount))];
        LimitTime = row.TimeLimitSec;
        PlayTime = 0;
        HintStatus = new((float)Facade.Spec.GetOption(eOption.HINT_TIME_UNTIL_HINT, 3), (float)Facade.Spec.GetOption(eOption.HINT_DURATION, 2));
        hints = new(this);
        placement = new(this, CreateArea);
        HintStatus.OnHintStart += StartHint;
        HintStatus.OnHintEnd += EndHint;
        HintStatus.OnHintCancel += CancelHint;
        SlotController.Initialize(this);
        Events.OnBoosterUsed.Subscribe(_ => HintStatus.CancelHint()).AddTo(DisposableBag);
        Events.OnPropSlotted.Where(slotted => slotted.Arrived).Subscribe(slotted => DecreaseMissionCount(slotted.Prop.PropType, 1)).AddTo(DisposableBag);
        this.SendAppEventStageStart();
    }

    public void InitializeInGameUI()
    {
        InGameUI.Initialize(this);
        InGameUI.UpdateFakeTicketNode(FakeTicketNode);
    }

    /// <summary>Only while the stage is played.</summary>
    public void OnClickPause()
    {
        if (InGameManager.Inst.CurrentFlowState is FlowStateInGamePlay) PopupManager.Show(ePopupType.PAUSE).RunAlone();
    }

    public void Reset() => Reset(isFromDestroy: false);

    void Reset(bool isFromDestroy)
    {
        stageLife.End();
        hints = null;
        placement = null;
        SlotController.Reset();
        DisposableBag.Dispose();
        EnterInfo = null;
        if (IBattle.Running == this) IBattle.Running = null;
        GlobalRandom = null;
        if (!isFromDestroy) Empty();
        AllProps = null;
        AllSpecialProps = null;
        Missions = null;
        RetryCount = TicketGatheredCount = 0;
        LimitTime = PlayTime = 0;
        HintStatus = null;
        // These events are static: they belong to the type of that name, not to the property.
        HintStatus.OnHintStart -= StartHint;
        HintStatus.OnHintEnd -= EndHint;
        HintStatus.OnHintCancel -= CancelHint;
        if (!isFromDestroy) InGameUI.Reset();
    }

    /// <summary>All that the stage has made hangs on its root, but for the props in the rack and those that have merged.</summary>
    void Empty()
    {
        foreach (var made in StageRoot.Children.ToArray()) made.Object.Destroy();
        foreach (var prop in (PropBase[])[.. AllProps ?? [], .. AllSpecialProps ?? []]) prop.Object.Destroy();
    }

    protected override void OnPhysicsStep() => placement?.BringBackStrays();

    protected override void OnDestroy()
    {
        Reset(isFromDestroy: true);
        EventPublisher.Dispose();
    }

    // ---- props ------------------------------------------------------------------------------------------------------

    /// <summary>Makes the stage's props and spreads them in the air, from where they fall.</summary>
    public void GenerateProps()
    {
        if (placement != null) placement.GenerateProps();
        else Log.Warning("[InGameContext] EnterInfo/StageInfo is null. GenerateProps aborted.");
    }

    /// <summary>Drops special props onto the pile.</summary>
    public void GenerateSpecialProps(PropType propType, int count) => placement!.GenerateSpecialProps(propType, count);

    // ---- missions ---------------------------------------------------------------------------------------------------

    /// <summary>Collects props of a kind.</summary>
    public void DecreaseMissionCount(PropType propType, int count) => ChangeMission(propType, count);

    /// <summary>Gives collected props back.</summary>
    public void IncreaseMissionCount(PropType propType, int count) => ChangeMission(propType, -count);

    void ChangeMission(PropType propType, int collected)
    {
        if (Array.Find(Missions ?? [], mission => mission.PropType == propType) is not { } mission) return;
        mission.CurrentCount += collected;
        EventPublisher.MissionChangedSubject.OnNext((mission, -collected));
    }

    public void AddTicketGatheredCount(int count)
    {
        TicketGatheredCount += count;
        EventPublisher.TicketGatheredSubject.OnNext(TicketGatheredCount);
    }

    /// <summary>Stars for the time that is left.</summary>
    public int GetCurrentStarCount() => EnterInfo?.StageInfo.GetStarCountByLimitTime(LimitTime) ?? 0;

    // ---- clock ------------------------------------------------------------------------------------------------------

    public void AddPlayTime(float dt) => PlayTime += dt;

    public void AddLimitTime(float amount) => LimitTime += amount;

    public void StartFreezeTimer() => Freeze(true);
    public void StopFreezeTimer() => Freeze(false);

    void Freeze(bool isFrozen) => freezeTimer = InGameUI.HudItemFreezingBeam.Object.Active = isFrozen;

    public void DecreaseLimitTime(float amount)
    {
        if (freezeTimer) return;
        LimitTime = MathF.Max(0, LimitTime - amount);
        InGameUI.TimeWarningEffect.Active = LimitTime < WarningSeconds;
    }

    // ---- hints ------------------------------------------------------------------------------------------------------

    public bool StartHint() => hints!.Start();
    public void EndHint() => hints?.End();
    public void CancelHint() => hints?.End();
}
