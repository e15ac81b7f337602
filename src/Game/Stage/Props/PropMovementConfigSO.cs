using System.Numerics;
using Engine;

namespace Dunnick.InGame.Prop;

/// <summary>How a prop flies from the field to the rack.</summary>
public sealed record PropMovementConfigSO
{
    public float Duration { get; init; } = .4f;
    public Curve PathCurve { get; init; } = Curve.Linear;
    public float ControlPoint1Min { get; init; } = .2f;
    public float ControlPoint1Max { get; init; } = .4f;
    public float ControlPoint2Min { get; init; } = .6f;
    public float ControlPoint2Max { get; init; } = .8f;
    public Vector3 CurveRangeMin { get; init; } = new(1, 1, 3);
    public Vector3 CurveRangeMax { get; init; } = new(3, 3, 7);

    /// <summary>Degrees about each axis that a prop spins on its way.</summary>
    public Vector3 TotalRotationAmount { get; init; } = new(360, 540, 360);

    /// <summary>The share of the flight after which it spins no more.</summary>
    public float RotationFinishRatio { get; init; } = .5f;
    public float StartScale { get; init; } = 1;
    public float PeakScale { get; init; } = 1.3f;
    public float EndScale { get; init; } = 1;
    public Curve ScaleCurve { get; init; } = Curve.EaseInOut;

    [Asset("Data/PropMovement.asset")]
    static object Usual() => new PropMovementConfigSO
    {
        // Sideways not so far that a toy from the rim leaves the screen.
        CurveRangeMin = new(.2f, 1, 2), CurveRangeMax = new(1.2f, 3, 5),
        // Whole turns: it lands the way it will lie.
        TotalRotationAmount = new(360),
    };
}
