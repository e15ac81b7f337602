using Dunnick.InGame.Prop;
using Dunnick.InGame.Slot;
using Dunnick.InGame.State;
using Dunnick.InGame.UI;
using Engine;
using R3;

namespace Dunnick.InGame;

/// <summary>
/// The state of the stage that is being played, and the place where its parts meet: missions, clock, props, chance and events. One context serves
/// stage after stage.
/// </summary>
public sealed partial class InGameContext : Component
{
    const float WarningSeconds = 10;

    DisposableBag disposableBag;
    List<InGameNormalProp>? hintTargets;

    // ---- what the scene gives it ------------------------------------------------------------------------------------

    /// <summary>Parent of every prop of the stage.</summary>
    public required Transform StageRoot { get; init; }
    public required InGameSlotController SlotController { get; init; }
    public required PlacementArea CreateArea { private get; init; }
    public required InGameUI InGameUI { get; init; }

    // ---- the running stage ------------------------------------------------------------------------------------------

    public InGameEventPublisher EventPublisher { get; } = new();
    public InGameEvents Events { get; }
    public InGameEnterInfo? EnterInfo { get; private set; }

    /// <summary>The stage's own chance: placement, shuffles, picks.</summary>
    public Random? GlobalRandom { get; private set; }

    /// <summary>Every normal prop in the order of its making, also those that have left the field.</summary>
    public List<InGameNormalProp>? AllProps { get; private set; }
    public InGameMission[]? Missions { get; private set; }
    public HintStatus? HintStatus { get; private set; }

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
        disposableBag = new();
        EnterInfo = enterInfo;
        GlobalRandom = new(Dice.NextSeed());
        AllProps = [];
        var row = enterInfo.StageInfo;
        Missions = [.. row.MissionIndexList.Select((at, i) => new InGameMission(i, row.StagePropList[at].propType, row.StagePropList[at].propCount))];
        LimitTime = row.TimeLimitSec;
        PlayTime = 0;
        HintStatus = new((float)Facade.Spec.GetOption(eOption.HINT_TIME_UNTIL_HINT, 3), (float)Facade.Spec.GetOption(eOption.HINT_DURATION, 2));
        HintStatus.OnHintStart += StartHint;
        HintStatus.OnHintEnd += EndHint;
        HintStatus.OnHintCancel += EndHint;
        SlotController.Initialize(this, ref disposableBag);
        Events.OnPropSlotted.Where(slotted => slotted.Arrived).Subscribe(slotted => DecreaseMissionCount(slotted.Prop.PropType, 1))
            .AddTo(ref disposableBag);
    }

    public void InitializeInGameUI() => InGameUI.Initialize(this, ref disposableBag);

    public void Reset() => Reset(isFromDestroy: false);

    void Reset(bool isFromDestroy)
    {
        SlotController.Reset();
        disposableBag.Dispose();
        EnterInfo = null;
        GlobalRandom = null;
        if (!isFromDestroy)
            foreach (var prop in AllProps ?? []) prop.Object.Destroy();
        AllProps = null;
        Missions = null;
        LimitTime = PlayTime = 0;
        HintStatus = null;
        HintStatus.OnHintStart -= StartHint;
        HintStatus.OnHintEnd -= EndHint;
        HintStatus.OnHintCancel -= EndHint;
        hintTargets = null;
        if (!isFromDestroy) InGameUI.Reset();
    }

    protected override void OnPhysicsStep()
    {
        if (AllProps != null) BringBackStrays();
    }

    protected override void OnDestroy()
    {
        Reset(isFromDestroy: true);
        EventPublisher.Dispose();
    }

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

    // ---- clock ------------------------------------------------------------------------------------------------------

    public void AddPlayTime(float dt) => PlayTime += dt;

    public void AddLimitTime(float amount) => LimitTime += amount;

    public void DecreaseLimitTime(float amount)
    {
        LimitTime = MathF.Max(0, LimitTime - amount);
        InGameUI.TimeWarningEffect.Active = LimitTime < WarningSeconds;
    }

    // ---- hints ------------------------------------------------------------------------------------------------------

    const float HintFade = .25f;

    bool StartHint()
    {
        hintTargets = SlotController.GetHintableProps();
        if (hintTargets is not { Count: > 0 }) return false;
        foreach (var prop in hintTargets) prop.FadeInOutline(HintFade);
        return true;
    }

    void EndHint()
    {
        foreach (var prop in hintTargets ?? [])
            if (prop) prop.FadeOutOutline(HintFade);
        hintTargets = null;
    }
}
