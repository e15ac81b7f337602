/// <summary>How long an unlocked card stays unlocked.</summary>
public enum eShopUnlockType
{
    NONE = 0,
    PERMANENT = 1,
    DAILY = 2,
}
