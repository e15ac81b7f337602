/// <summary>How a reward comes to its counter.</summary>
public enum eDroppedMotionType
{
    NONE,

    /// <summary>Homes in on its goal in a curve.</summary>
    GUIDE,

    /// <summary>Pops up, drifts aside, and flies off.</summary>
    FLOATING,

    /// <summary>Pops up and vanishes where it is.</summary>
    POP_DESTROY,

    /// <summary>Swings back before it flies.</summary>
    SWING,
}
