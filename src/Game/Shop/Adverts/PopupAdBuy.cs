using Engine;

public sealed partial class PopupAdBuy
{
    const string ShopId = "SHOP_AD_REMOVE";

    bool _isAutoOpen;

    /// <summary>What it costs, as the store writes it.</summary>
    public static string Price => IAPManager.Inst.GetLocalizedPrice(Product.SpecShop!.ProductId);

    static TShopInfo Product => Facade.Spec.TShopInfo.GetByShopId(ShopId)!;

    public override void Show()
    {
        base.Show();
        _isAutoOpen = false;
        shopProductViewCommon.SetData(Product, "LOBBY", "LOBBY", "POPUP/AD_REMOVE");
        shopProductViewCommon.OnBuyDone.Add(OnBuyDone);
        IAPManager.Inst.OnProcessDone.Add(Hide, Life);
    }

    /// <summary>The player didn't ask for it. Said after the showing.</summary>
    public void SetAutoOpen() => _isAutoOpen = true;

    /// <summary>The end of the purchase, which follows, closes the popup.</summary>
    void OnBuyDone(TShopInfo shopInfo)
    {
        ItemSystem.ShowLobbyDropReward(ShopRewards.Of(shopInfo), isChangeTab: true).RunAlone();
        PopupManager.Hide(ePopupType.AD_CHOICE);
        LogManager.IAP_POPUP_OPEN(_isAutoOpen, ShopId, isBought: true);
    }
}
