/// <summary>Kinds of live events that follow the calendar.</summary>
public enum eGameEventType
{
    NONE = 0,
    SEASON_PASS = 1,
    MILESTONE = 2,
    RACE = 3,
    JETPACK = 4,
}
