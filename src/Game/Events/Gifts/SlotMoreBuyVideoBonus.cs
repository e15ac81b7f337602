public sealed partial class SlotMoreBuyVideoBonus
{
    public TShopInfo Spec { get; private set; } = null!;

    public void SetData(TShopInfo spec)
    {
        Spec = spec;
        var box = Facade.Spec.ServerShopReward.Get(spec.shop_id)!;
        cellItem.SetData(new RewardData((eItem)box.ItemId, box.ItemCount), BoxContent.Opener(DataUtility.GetRewardBundle(spec), cellItem.Rect));
    }
}
