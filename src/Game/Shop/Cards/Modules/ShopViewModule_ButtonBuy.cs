using Engine;
using Vov;

/// <summary>The ways to buy it.</summary>
public sealed class ShopViewModule_ButtonBuy : ShopViewModuleBase
{
    public required List<BuyButtonInfo> btnInfos;

    /// <summary>From the press until it is clear whether the player owns it.</summary>
    public bool IsSelling { get; private set; }

    /// <summary>Products for which an advert was watched before the purchase failed: the next try needs none.</summary>
    static readonly HashSet<string> watched = [];

    static ShopViewModule_ButtonBuy() => StaticState.OnReset(watched.Clear);

    public override void Init(TShopInfo spec, IShopView shopView)
    {
        base.Init(spec, shopView);
        bool isForSale = ShopManager.AblePurchase(spec);
        foreach (var (type, button) in btnInfos)
        {
            button.Active = isForSale && type == spec.purchase_type;
            button.Get<Button>()!.Clicked.Add(OnClickBuy);
        }
    }

    public void OnClickBuy()
    {
        if (IsSelling) return;
        if (spec.purchase_type != eShopPurchaseType.CURRENCY || ShopManager.Inst.CanPay(spec.shop_id)) TryPurchase().RunAlone();
        else
        {
            PopupManager.ShowToast("Toast_Coins_Missing".Localize()).RunAlone();
            Object.GetAbove<ShopView>()?.LeadToCoins();
        }
    }

    /// <summary>The counters stand still until what was bought flies into them.</summary>
    async Task TryPurchase()
    {
        bool isBought;
        IsSelling = true;
        try { isBought = await UICurrencyView.LockFor(Buy); }
        finally { IsSelling = false; }
        if (!isBought)
        {
            baseShopView.BuyFailed();
            return;
        }
        Get<ShopCardLook>()?.Hop();
        baseShopView.BuyDone();
    }

    async Task<bool> Buy()
    {
        switch (spec.purchase_type)
        {
            case eShopPurchaseType.IAP:
                LogManager.PURCHASE_BUTTON_CLICKED(spec.shop_id, baseShopView.AtLoc, baseShopView.AtDetail);
                return await IAPManager.Inst.Purchase(spec, baseShopView.At, baseShopView.AtLoc, baseShopView.AtDetail);
            case eShopPurchaseType.AD:
                if (!watched.Contains(spec.shop_id) && !await AdNetworkManager.ShowRewardAd(baseShopView.At)) return false;
                watched.Add(spec.shop_id);
                return await Take() && watched.Remove(spec.shop_id);
            default: return await Take();
        }
    }

    async Task<bool> Take()
    {
        const string waiting = "ShopPurchase";
        LoadingManager.AddRequest(waiting, eLoadingType.JUST_WAIT_BLOCK);
        try { return await ShopManager.Inst.PurchaseAsync(spec.shop_id); }
        finally { LoadingManager.RemoveRequest(waiting); }
    }
}
