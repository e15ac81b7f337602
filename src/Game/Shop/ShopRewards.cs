using Vov;

/// <summary>What products bring, as it is shown.</summary>
static class ShopRewards
{
    public static RewardBundle Of(TShopInfo card)
    {
        var bundle = new RewardBundle(true);
        foreach (var (item, count) in ShopManager.Inst.GetReward(card.shop_id)) bundle.Add(item.Type, count);
        return bundle;
    }
}
