using System.Numerics;
using Engine;

namespace Dunnick.InGame.Prop;

/// <content>The three ways a prop moves: the flight to the rack, the hops inside it, and the throw back onto the field.</content>
public sealed partial class InGameNormalProp
{
    const float ThrowSpeed = 15, ThrowSpin = 5, ThrowRise = -30, ThrowScatter = 15, ThrowSeconds = .5f, ThrowDrag = .5f, ThrowGrowth = .2f;
    const float WallReach = 1, WallPass = .25f;
    const int MostWalls = 5;

    /// <summary>Props that set off in the same moment start one after another. It grows with each and falls back when one has started.</summary>
    static float hopStagger;

    static InGameNormalProp() => StaticState.OnReset(() => hopStagger = 0);

    static readonly PropMovementConfigSO movement = Assets.Get<PropMovementConfigSO>("Data/PropMovement.asset") ?? new();
    static readonly PropMovementInSlotConfigSO movementInSlot = Assets.Get<PropMovementInSlotConfigSO>("Data/PropMovementInSlot.asset") ?? new();
    static readonly uint walls = Layers.Mask("Wall");

    readonly Phase moving = new();

    /// <summary>Sends the prop to a slot, or redirects it on its way.</summary>
    public void MoveToSlot(int slot)
    {
        if (IsDestroyed) return;
        targetSlotIndex = slot;
        if (slot == slotIndex || CurrentState == State.Moving) return; // whatever moves reads its goal anew
        if (slotIndex != None) MoveWithJumpAsync().RunAlone();
        else
        {
            DisablePhysics();
            TriggerFlyAsync().RunAlone();
        }
    }

    /// <summary>Stops the prop where it is. It does not arrive.</summary>
    public void CancelMovement()
    {
        if (CurrentState != State.Moving) return;
        StopMoving();
        CurrentState = State.Idle;
    }

    void StopMoving() => moving.Begin(within: StageLife);

    async Task TriggerFlyAsync()
    {
        CurrentState = State.Moving;
        propRenderer.CastsShadow = false; // so high up it would fall far from the toy, on the table and the rack
        // The goal is read anew: the prop may have been sent to another slot, and the rack moves.
        await PropFlight.Fly(Transform, movement, () => Goal.Position, () => new(targetScale * Goal.Scale.X), TargetRotation, moving.Token);
        Arrive(fromField: true);
    }

    /// <summary>Hops through every slot on the way.</summary>
    async Task MoveWithJumpAsync()
    {
        CurrentState = State.Moving;
        Transform.SetParent(_context.StageRoot);
        var token = moving.Token;
        float delay = hopStagger;
        hopStagger += movementInSlot.SlotMoveDelay;
        try { await Wait.Seconds(delay, token); }
        finally { hopStagger = 0; }

        while (slotIndex != targetSlotIndex)
        {
            int next = slotIndex + Math.Sign(targetSlotIndex - slotIndex);
            var slot = _context.SlotController.GetSlot(next)!;
            var (from, to) = (Transform.Position, slot.TargetTransform.Position);
            for (float elapsed = 0; elapsed < movementInSlot.SlotMoveDuration;)
            {
                elapsed += Time.Delta;
                float share = movementInSlot.MoveCurve.At(MathF.Min(elapsed / movementInSlot.SlotMoveDuration, 1));
                float hop = MathF.Sin(MathF.PI * share) * movementInSlot.JumpHeight;
                Transform.Position = new(from.X + (to.X - from.X) * share, from.Y, from.Z + (to.Z - from.Z) * share + hop);
                await Wait.NextFrame(token);
            }
            SoundManager.PlaySFX("sfx_ingame_prop_move");
            slot.PlayWeakArrivalAnimation();
            Transform.Position = to;
            slotIndex = next;
        }
        Arrive(fromField: false);
    }

    void Arrive(bool fromField)
    {
        slotIndex = targetSlotIndex;
        if (CurrentState == State.Moving) CurrentState = State.Slotted; // a booster may have chosen it on its way
        var slot = _context.SlotController.GetSlot(slotIndex)!;
        Transform.SetParent(slot.PropRootTransform, keepWorldPose: false);
        Transform.LocalPosition = default;
        Transform.LocalRotation = Angles.ToRotation(TargetRotation);
        Transform.LocalScale = new(targetScale);
        if (fromField)
        {
            SoundManager.PlaySFX("sfx_ingame_prop_move");
            slot.PlayArrivalAnimation();
        }
        _context.EventPublisher.PropSlottedSubject.OnNext((this, fromField));
    }

    /// <summary>Throws the prop back onto the field. After half a second it is one of the heap again.</summary>
    /// <param name="drag">Brakes it in the air, or it would end at the far wall.</param>
    public async Task PopFromSlot(CancellationToken token = default, float drag = ThrowDrag)
    {
        Transform.SetParent(_context.StageRoot);
        var scatter = Quaternion.CreateFromAxisAngle(Dice.Direction(), Dice.Float(0, ThrowScatter) * MathF.PI / 180);
        var way = Vector3.Transform(Vector3.Transform(Vector3.UnitZ, Angles.ToRotation(ThrowRise, 0, 0)), scatter);
        EnablePhysics();
        TemporarilyIgnoreWallCollision().RunAlone();
        propRigidbody.Velocity = way * ThrowSpeed;
        propRigidbody.LinearDamping = drag;
        _ = Transform.ScaleTo(originalScale, ThrowGrowth).Ease(Ease.InOutCirc);
        propRigidbody.AngularVelocity += Dice.Direction() * ThrowSpin;
        await Wait.Seconds(ThrowSeconds, StageLife);
        propRigidbody.LinearDamping = 0;
        if (token.IsCancellationRequested || IsDestroyed) return;
        propRenderer.CastsShadow = true;
        _context.IncreaseMissionCount(PropType, 1);
        CurrentState = State.Idle;
        targetSlotIndex = slotIndex = None;
        SetSelectable(true);
    }

    /// <summary>Lets a prop from the rack through the wall beside it.</summary>
    async Task TemporarilyIgnoreWallCollision()
    {
        var near = new Collider[MostWalls];
        int count = Physics.OverlapSphere(Transform.Position, WallReach, walls, near);
        if (count == 0) return;
        for (int i = 0; i < count; i++) Physics.Ignore(propCollider, near[i]);
        try { await Wait.Seconds(WallPass, StageLife); }
        finally
        {
            for (int i = 0; i < count; i++) Physics.Ignore(propCollider, near[i], ignore: false);
        }
    }

    Transform Goal => _context.SlotController.GetSlot(targetSlotIndex)!.TargetTransform;
}
