using Content.Interface;
using Engine;
using Vov;

/// <summary>The price, and the icon of what it is paid with.</summary>
public sealed class ShopViewModule_TextPrice : ShopViewModuleBase
{
    public required List<Label> texts;
    public required List<Image> imgResources;

    public override void Init(TShopInfo spec, IShopView shopView)
    {
        base.Init(spec, shopView);
        if (spec.purchase_type == eShopPurchaseType.IAP) Write(IAPManager.Inst.GetLocalizedPrice(spec.SpecShop!.ProductId));
        else if (spec.purchase_type == eShopPurchaseType.CURRENCY)
        {
            var (item, count) = ShopManager.Inst.GetPrice(spec.shop_id)[0];
            Write($"{count}");
            foreach (var image in imgResources) image.Art = ArtCatalogue.Find(item.icon);
        }
    }

    void Write(string price)
    {
        foreach (var text in texts) text.Text = price;
    }
}
