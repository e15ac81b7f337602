using System.Numerics;
using Dunnick.Common;
using Dunnick.InGame.Touch;
using Engine;

namespace Dunnick.InGame.UI;

/// <summary>The button of one booster, and what its device does on the field.</summary>
public sealed partial class BoosterNode : Component, ITouchListener
{
    internal const string Layer = "InGameBoosterNode";
    const float DragThresholdInCm = .5f, DeviceHeight = 9;

    InGameContext? context;
    bool isTouching, isAsking, isEffectRunning;

    /// <summary>Until the launch animation has said "OnFire", and "OnEnd".</summary>
    bool isLaunchAnimationRunning, isAnimationRunning;

    public required eItem itemType { get; init; }

    InGameContext Stage => context ?? throw new InvalidOperationException("No stage runs.");
    CancellationToken StageLife => Stage.StageLife;

    /// <summary>The device as a place over the field.</summary>
    Vector3 Launcher => launchEffectTransform.Under(Env.Current!.MainCamera, DeviceHeight);

    public void Initialize(InGameContext running)
    {
        context = running;
        TouchManager.AddTouchable(this);
        uiSlotBattleItem.Init(itemType, StageLife);
        uiSlotBattleItem.OnClicked.Add(RunClickBooster, StageLife);
        ShowFingerArrow(false);
        if (itemType == eItem.ITEM_STOPWATCH) PrepareFreeze();
    }

    public void Reset()
    {
        if (context == null) return;
        if (itemType == eItem.ITEM_STOPWATCH) context.StopFreezeTimer();
        context = null;
        isTouching = isAsking = isEffectRunning = isLaunchAnimationRunning = isAnimationRunning = false;
        animator.Play("Rest");
        TouchManager.RemoveTouchable(this);
        uiSlotBattleItem.Clear();
    }

    /// <summary>For the tutorial.</summary>
    public void ShowFingerArrow(bool isShow)
    {
        fingerArrow.Active = isShow;
        uiSlotBattleItem.SetTutorialActive(isShow);
    }

    // ---- touches ------------------------------------------------------------------------------------------------------

    string ITouchListener.ListenerName => "BoosterNode_";
    int ITouchListener.TouchPriority => 0;

    bool ITouchListener.TouchBegan(Vector3 touchPos) => isTouching = !uiSlotBattleItem.IsLock;

    bool ITouchListener.TouchMoved(Vector3 startTouchPos, Vector3 touchPos, Vector3 deltaPos) =>
        isTouching &= Vector3.Distance(startTouchPos, touchPos) <= TouchManager.GetDragThreshold(DragThresholdInCm);

    bool ITouchListener.TouchEnded(Vector3 startTouchPos, Vector3 touchPos)
    {
        bool wasTouching = isTouching;
        isTouching = false;
        if (wasTouching) ProcessClickBooster().RunAlone();
        return wasTouching;
    }

    void ITouchListener.TouchCanceled() => isTouching = false;

    async Task ProcessClickBooster()
    {
        if (isAsking || isAnimationRunning || isEffectRunning || !CanUseBooster()) return;
        HapticPatternsHelper.PlaySoftHaptic();
        isAsking = true;
        try { await uiSlotBattleItem.OnClick(); }
        finally { isAsking = false; }
    }

    bool CanUseBooster() => itemType switch
    {
        eItem.ITEM_NAVIGATION => Stage.SlotController.IsAbleToPopLastSlottedProp(),
        eItem.ITEM_SPEEDUP => Stage.GetMissionProps(vacuumedProps),
        _ => true,
    };

    // ---- at work ------------------------------------------------------------------------------------------------------

    void RunClickBooster()
    {
        SoundManager.PlaySFX("sfx_ingame_item_use");
        SoundManager.PlaySFX(BoosterKind.Of(itemType).Sound);
        Work().RunAlone();
        Stage.EventPublisher.BoosterUsedSubject.OnNext(itemType);
    }

    async Task Work()
    {
        isEffectRunning = true;
        try
        {
            await (itemType switch
            {
                eItem.ITEM_SMALLIZE => ShuffleProps(),
                eItem.ITEM_NAVIGATION => PopSlottedProp(),
                eItem.ITEM_STOPWATCH => FreezeTimer(),
                _ => VacuumProps(),
            });
        }
        finally { isEffectRunning = false; }
    }

    /// <summary>The device jumps out. Ends at the moment when it does its work.</summary>
    async Task RunLaunchAnimation()
    {
        isAnimationRunning = isLaunchAnimationRunning = true;
        animator.Play(BoosterKind.Of(itemType).Launch);
        await Wait.While(() => isLaunchAnimationRunning, StageLife);
    }

    /// <summary>Called by the launch animation.</summary>
    void AnimationCallback(string name)
    {
        if (name == "OnFire") isLaunchAnimationRunning = false;
        if (name == "OnEnd") isAnimationRunning = false;
    }
}
