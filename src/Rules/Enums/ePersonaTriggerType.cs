/// <summary>What changes a race opponent's speed.</summary>
public enum ePersonaTriggerType
{
    NONE = 0,
    POINT = 1,
    PLYAER_GAP = 2,
    PLAYER_CLEAR_PER = 3,
    AI_CLEAR_PER = 4,
    TIME = 5,
}
