using Engine;
using Vov;
using Zanth.Module;

/// <summary>The card of one product: each of its modules shows a side of it, and one of them sells it.</summary>
public sealed class ShopProductViewCommon : Component, IShopView
{
    List<ShopViewModuleBase>? _modules;

    /// <summary>Sold. Listeners are forgotten when the card goes out of sight.</summary>
    public Relay<TShopInfo> OnBuyDone { get; } = new();

    /// <summary>Told when the product may not be on sale any more.</summary>
    public Relay OnNeedDestroy { get; } = new();

    public TShopInfo Spec { get; private set; } = null!;
    public string At { get; private set; } = "";
    public string AtLoc { get; private set; } = "";
    public string AtDetail { get; private set; } = "";

    /// <summary>The product's buyer is still paying, or reading how that went.</summary>
    public bool IsSelling => Get<ShopViewModule_ButtonBuy>() is { IsSelling: true };

    public void SetData(TShopInfo spec, string at, string atLoc, string atDetail)
    {
        (Spec, At, AtLoc, AtDetail) = (spec, at, atLoc, atDetail);
        UpdateView();
        TimeSystem.Inst.OnQuarterSecond.Add(UpdateTime, Life);
        UpdateTime();
    }

    public void UpdateView()
    {
        _modules ??= Object.GetAllBelow<ShopViewModuleBase>();
        foreach (var module in _modules) module.Init(Spec, this);
    }

    public void BuyDone()
    {
        UpdateView();
        if (OnBuyDone.Count == 0) UICurrencyView.Unlock(); // nothing will fly
        OnBuyDone.Dispatch(Spec);
        OnNeedDestroy.Dispatch();
    }

    public void BuyFailed() => OnNeedDestroy.Dispatch();

    protected override void OnDisable()
    {
        OnBuyDone.RemoveAll();
        OnNeedDestroy.RemoveAll();
    }

    void UpdateTime()
    {
        if (IsSelling || ShopManager.AblePurchase(Spec)) return;
        TimeSystem.Inst.OnQuarterSecond.Remove(UpdateTime);
        OnNeedDestroy.Dispatch();
    }
}
