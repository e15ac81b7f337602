/// <summary>Where a product card is shown.</summary>
public enum eShopViewPlace
{
    NONE = 0,
    SHOP = 1,
}
