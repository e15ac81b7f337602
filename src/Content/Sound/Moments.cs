namespace Content.Sound;

/// <summary>
/// Seconds from the start of an animation, and of the sound that begins with it, until that happens which both tell of. Both are made by these.
/// </summary>
public static class Moments
{
    /// <summary>A booster's device has jumped out of its button and does its work.</summary>
    public const float DeviceFires = .5f;

    /// <summary>A toy disappears in the vacuum so long after it has taken off, and the next takes off so long after it.</summary>
    public const float VacuumSwallows = .5f, NextVacuumed = .25f;

    /// <summary>The first star of a win lands, and after it each further one.</summary>
    public const float FirstStarLands = .35f, NextStarLands = .35f;
}
