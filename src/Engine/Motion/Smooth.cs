namespace Engine;

/// <summary>Following a goal that may move, without overshoot and independent of the frame rate.</summary>
public static class Smooth
{
    /// <summary>One frame of real time towards the goal. The caller keeps the velocity between calls.</summary>
    public static float Damp(float value, float goal, ref float velocity, float smoothTime) =>
        Damp(value, goal, ref velocity, smoothTime, Time.RealDelta);

    public static float Damp(float value, float goal, ref float velocity, float smoothTime, float seconds)
    {
        if (seconds <= 0) return value;
        // The exact course of a critically damped spring.
        float rate = 2 / MathF.Max(smoothTime, 1e-4f), left = MathF.Exp(-rate * seconds), gap = value - goal;
        float push = velocity + rate * gap;
        velocity = (velocity - push * rate * seconds) * left;
        return goal + (gap + push * seconds) * left;
    }
}
