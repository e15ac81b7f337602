/// <summary>How the screen looks while the game waits; of several kinds the strongest counts.</summary>
public enum eLoadingType
{
    None,

    /// <summary>Nothing to see at first, and dark when it takes long.</summary>
    JUST_WAIT_BLOCK,

    /// <summary>A small sign at first, and dark when it takes long.</summary>
    SOFT_WAIT_BLOCK,

    /// <summary>Dark at once.</summary>
    HARD_BLOCK,
}
