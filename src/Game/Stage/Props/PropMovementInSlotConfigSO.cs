using Engine;

namespace Dunnick.InGame.Prop;

/// <summary>How a prop hops from slot to slot.</summary>
public sealed record PropMovementInSlotConfigSO
{
    public Curve MoveCurve { get; init; } = Curve.EaseInOut;

    /// <summary>Height of a hop, towards the top of the screen.</summary>
    public float JumpHeight { get; init; } = 30;

    /// <summary>Seconds between the starts of props that set off together.</summary>
    public float SlotMoveDelay { get; init; } = .05f;
    public float SlotMoveDuration { get; init; } = .25f;

    [Asset("Data/PropMovementInSlot.asset")]
    static object Usual() => new PropMovementInSlotConfigSO { JumpHeight = 1.2f, SlotMoveDuration = .12f };
}
