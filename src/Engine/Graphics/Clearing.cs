namespace Engine;

/// <summary>What a camera finds when it begins to draw.</summary>
public enum Clearing
{
    /// <summary>Nothing but its background.</summary>
    Everything,

    /// <summary>The picture so far, as a backdrop that hides nothing.</summary>
    Depth,

    /// <summary>The picture so far, with solid things that may stand before its own.</summary>
    Nothing,
}
