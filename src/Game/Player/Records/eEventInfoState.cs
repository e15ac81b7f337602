/// <summary>How far the player's copy of a season is.</summary>
public enum eEventInfoState
{
    NOT_OPENED = 0,
    IN_PROGRESS = 1,
    DONE = 2,
}
