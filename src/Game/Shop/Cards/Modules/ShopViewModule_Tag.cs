using Engine;
using Vov;

/// <summary>The flag of the one product that the shop recommends most.</summary>
public sealed class ShopViewModule_Tag : ShopViewModuleBase
{
    public required SceneObject goTagRecommond;

    public override void Init(TShopInfo spec, IShopView shopView)
    {
        base.Init(spec, shopView);
        goTagRecommond.Active = ShopManager.Inst.GoodPick == spec;
    }
}
