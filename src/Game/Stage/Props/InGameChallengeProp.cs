using Engine;

namespace Dunnick.InGame.Prop;

/// <summary>A ticket. Tapped, it flies to the counter of tickets; the rack has no part in it.</summary>
public sealed class InGameChallengeProp(PropParts parts) : SelectableProp(parts)
{
    public enum State
    {
        Idle,
        Moving,
        Captured,
    }

    static readonly PropMovementConfigSO movement = Assets.Get<PropMovementConfigSO>("Data/TicketMovement.asset") ?? new();

    public State CurrentState { get; private set; }
    public bool IsIdle => CurrentState == State.Idle;
    public override bool IsTouchable => IsIdle;
    public override bool IsUnderWay => CurrentState == State.Moving;

    [Asset("Data/TicketMovement.asset")]
    static object Movement() => new PropMovementConfigSO
    {
        Duration = .6f, CurveRangeMin = new(.2f, 1, -2), CurveRangeMax = new(1.2f, 3, 1), TotalRotationAmount = new(360), EndScale = .5f,
    };

    protected override void OnClick()
    {
        base.OnClick();
        SoundManager.PlaySFX("sfx_ingame_ticket_click");
        TriggerFlyAsync().RunAlone();
    }

    async Task TriggerFlyAsync()
    {
        if (!IsIdle) return;
        CurrentState = State.Moving;
        DisablePhysics();
        _context.InGameUI.UpdateFakeTicketNode(_context.FakeTicketNode); // the window may have got another shape
        var size = Transform.LocalScale * movement.EndScale;
        await PropFlight.Fly(Transform, movement, () => _context.FakeTicketNode.Position, () => size, Parts.Pose, StageLife);
        SoundManager.PlaySFX("sfx_ingame_ticket_get");
        CurrentState = State.Captured;
        _context.AddTicketGatheredCount(1);
        Object.Active = false;
    }
}
