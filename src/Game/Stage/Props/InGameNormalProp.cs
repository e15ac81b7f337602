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
        SoundManager.PlaySFX("sfx_ingame_prop_click");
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
        DisablePhysics();
        CurrentState = State.Destroyed;
        HapticPatternsHelper.PlayHardHaptic();
        scaleTransform.ScaleTo(scaleTransform.LocalScale * HitSwell, HitSeconds).Ease(Ease.InBack).Then(Vanish);
    }

    /// <summary>Drawn into the vacuum.</summary>
    public void RemoveFromVacuum(Vector3 targetPosition)
    {
        CancelMovement();
        DisablePhysics();
        CurrentState = State.Destroyed;
        Transform.JumpTo(targetPosition, SuckHeight, 1, SuckSeconds).Ease(Ease.InCirc).Then(Vanish);
        Transform.ScaleTo(0, ShrinkSeconds).Delay(SuckSeconds - ShrinkSeconds).Ease(Ease.InCirc);
    }

    /// <summary>What was in the rack has been counted when it arrived there.</summary>
    void Vanish()
    {
        if (IsInField) _context.DecreaseMissionCount(PropType, 1);
        Object.Active = false;
    }
}
