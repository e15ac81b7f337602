namespace Engine;

/// <summary>How a movement spreads over its time. Each takes the share of time, 0 to 1, and answers the share of the way.</summary>
public static class Ease
{
    const float Overshoot = 1.70158f;

    public static readonly Func<float, float>
        Linear = t => t,
        InSine = t => 1 - MathF.Cos(t * MathF.PI / 2),
        InQuad = t => t * t,
        InCubic = t => t * t * t,
        InCirc = t => 1 - MathF.Sqrt(1 - t * t),
        InBack = t => t * t * ((Overshoot + 1) * t - Overshoot),
        OutSine = Out(InSine), OutQuad = Out(InQuad), OutCubic = Out(InCubic), OutCirc = Out(InCirc), OutBack = Out(InBack),
        InOutSine = InOut(InSine), InOutQuad = InOut(InQuad), InOutCubic = InOut(InCubic), InOutCirc = InOut(InCirc);

    /// <summary>A course run backwards from its other end.</summary>
    public static Func<float, float> Out(Func<float, float> course) => t => 1 - course(1 - t);

    public static Func<float, float> InOut(Func<float, float> course) => t => t < .5f ? course(t * 2) / 2 : 1 - course(2 - t * 2) / 2;
}
