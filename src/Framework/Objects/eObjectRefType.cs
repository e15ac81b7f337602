/// <summary>What an <see cref="Zanth.Module.ObjectReference"/> marks.</summary>
public enum eObjectRefType
{
    None = -1,
    /// <summary>
    /// The values count up from here to 9 for End; 0, the enum's default, has no name.
    /// </summary>
    LOBBY_TOP_GOLD = 1,
    LOBBY_TOP_HEART,
    LOBBY_BTN_START,
    LOBBY_HUD_MILESTONE_ICON,
    LOBBY_TOP_GOLD_UI,
    LOBBY_TOP_HEART_UI,
    LOBBY_DROPITEM_CENTER,
    LOBBY_DROPITEM_START,
    End,
}
