using Engine;

/// <summary>The name of the product.</summary>
public sealed class ShopViewModule_Title : ShopViewModuleBase
{
    public required List<Label> texts;

    public override void Init(TShopInfo spec, IShopView shopView)
    {
        base.Init(spec, shopView);
        foreach (var text in texts) text.Text = $"ShopProductTitle_{spec.shop_id}".Localize();
    }
}
