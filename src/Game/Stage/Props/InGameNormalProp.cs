using System.Numerics;
using Dunnick.Common;
using Engine;

namespace Dunnick.InGame.Prop;

/// <summary>The ordinary prop: tapped, it goes into the rack, where three alike merge.</summary>
public sealed partial class InGameNormalProp : SelectableProp
{
    public enum State
    {
        Idle,
        /// <summary>A booster has chosen it.</summary>
        Targeted,
        Moving,
        Slotted,
        Destroyed,
    }

    const int None = -1;
    const float HitSwell = 2, HitSeconds = .2f;
    const float SuckHeight = 4, SuckSeconds = .5f, ShrinkSeconds = .2f;

    /// <summary>How it lies in the rack, in degrees.</summary>
    public required Vector3 TargetRotation { get; init; }

    /// <summary>How large it is there.</summary>
    public required float targetScale { private get; init; }

    /// <summary>What it sounds like when it is tapped.</summary>
    public required string touchSound { private get; init; }

    public State CurrentState { get; private set; }
    public bool IsMissionProp { get; private set; }

    /// <summary>The slot it is going to, and the one it has reached; -1 for none.</summary>
    public int targetSlotIndex { get; private set; } = None;
    public int slotIndex { get; private set; } = None;

    public bool IsIdle => CurrentState == State.Idle;
    public bool IsSlotted => CurrentState == State.Slotted;

    /// <summary>Gone, or as good as gone.</summary>
    public bool IsDestroyed => CurrentState is State.Destroyed or State.Targeted;

    public bool IsInField => targetSlotIndex == None && slotIndex == None;
    public override bool IsTouchable => IsIdle;
    public override string ListenerName => Object.Name;

    protected override void OnDestroy()
    {
        base.OnDestroy();
        cts.Cancel();
    }

    protected override void OnClick()
    {
        base.OnClick();
        SoundManager.PlaySFX(touchSound);
    }

    public void SetIsMissionProp(InGameMission[] missions) => IsMissionProp |= Array.Exists(missions, mission => mission.PropType == PropType);

    /// <summary>Taken by the rack.</summary>
    public void Merge()
    {
        CancelMovement();
        CurrentState = State.Destroyed;
    }

    public void TargetedByItem() => CurrentState = State.Targeted;

    /// <summary>Hit by a rocket.</summary>
    public void RemoveFromItem()
    {
        Leave();
        HapticPatternsHelper.PlayHardHaptic();
        scaleTransform.ScaleTo(pictureScale * HitSwell, HitSeconds).Ease(Ease.InBack).Then(Vanish);
    }

    /// <summary>Drawn into the vacuum.</summary>
    public void RemoveFromVacuum(Vector3 targetPosition)
    {
        Leave();
        Transform.JumpTo(targetPosition, SuckHeight, 1, SuckSeconds).Ease(Ease.InCirc).Then(Vanish);
        Transform.ScaleTo(0, ShrinkSeconds).Delay(SuckSeconds - ShrinkSeconds).Ease(Ease.InCirc);
    }

    void Leave()
    {
        StopMoving();
        DisablePhysics();
        CurrentState = State.Destroyed;
    }

    /// <summary>What has reached the rack was counted there; what was still flying was not.</summary>
    void Vanish()
    {
        if (slotIndex == None) _context.DecreaseMissionCount(PropType, 1);
        Object.Active = false;
    }
}
