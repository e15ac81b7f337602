/// <summary>Analytics kind under which an item's earning and spending is reported.</summary>
public enum eItemAppEventType
{
    NONE = 0,
    HARD_CURRENCY = 1,
    ENERGY = 2,
    INGAME_ITEM = 3,
    BOOSTER_ITEM = 4,
    BENEFIT = 5,
}
