/// <summary>How a product card is paid.</summary>
public enum eShopPurchaseType
{
    FREE = 1,
    AD = 2,
    CURRENCY = 3,
    IAP = 4,
}
