/// <summary>What a player may do a limited number of times.</summary>
public enum eLeftCountType
{
    NONE = 0,
    LOBBY_HEART_BUY = 1,
}
