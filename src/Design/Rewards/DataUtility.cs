/// <summary>Turns rows that pay something into bundles; boxes are opened into their contents.</summary>
public static class DataUtility
{
    /// <summary>
    /// Looked up at each use, so rewards follow the tables loaded at that moment.
    /// </summary>
    static SpecDataManager Spec => SpecDataManager.Inst;

    /// <summary>The reward of a step of the video bonus.</summary>
    public static RewardBundle GetRewardBundle(TVideoBonusAD data) =>
        Open(Spec.ServerShopReward.Get(data.shop_id) is { } reward ? [(reward.ItemId, reward.ItemCount)] : []);

    /// <summary>The rewards of a product card.</summary>
    public static RewardBundle GetRewardBundle(TShopInfo data) =>
        Open((Spec.ServerShop.Get(data.shop_id)?.RewardsToData ?? []).OfType<ServerShopReward>().Select(reward => (reward.ItemId, reward.ItemCount)));

    /// <summary>
    /// Wraps the row in a collection to reach the overload below, so one row and many are opened
    /// alike.
    /// </summary>
    public static RewardBundle GetRewardBundle(EventMilestoneReward data) => GetRewardBundle([data]);

    public static RewardBundle GetRewardBundle(IEnumerable<EventMilestoneReward> datas) => Open(datas.Select(reward => (reward.ItemId, reward.ItemCount)));

    public static RewardBundle GetRewardBundle(IEnumerable<EventRaceReward> specRewards) =>
        Open(specRewards.Select(reward => (reward.ItemId, reward.ItemCount)));

    /// <summary>
    /// Every overload ends here with pairs of item and count. What a box holds is added as it
    /// stands: a box inside a box is not opened again.
    /// </summary>
    static RewardBundle Open(IEnumerable<(int ItemId, int Count)> rewards)
    {
        var bundle = new RewardBundle(true);
        foreach (var (itemId, count) in rewards)
        {
            // Ids from 400000 to 499999, both included, are boxes; 399999 is still a plain item.
            // Equal items merge in the bundle, even when one comes from a box and the other
            // doesn't.
            if (itemId is < 400000 or > 499999) bundle.Add((eItem)itemId, count);
            else foreach (var content in Spec.ItemBundle.GetByBundleId(itemId)) bundle.Add((eItem)content.ItemId, (uint)content.ItemCount);
        }
        return bundle;
    }
}
