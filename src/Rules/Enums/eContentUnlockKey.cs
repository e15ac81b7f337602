/// <summary>Contents that design data can lock.</summary>
public enum eContentUnlockKey
{
    NONE = -1,
    TAB_TOWER = 1,
    QUEST = 2,
    INGAME_SPEED_UP = 3,
    TAB_TRAIT = 4,
}
