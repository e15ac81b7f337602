/// <summary>What unlocks a product card.</summary>
public enum ePurchaseUnlockType
{
    NONE = 0,
    STAGE_CLEAR = 1,
    BUY_SHOP_DAY = 2,
    BUY_SHOP_TOTAL = 3,
}
