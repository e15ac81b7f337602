using Dunnick.Common;
using Engine;
using KR315.gRPC.Velmo;

public sealed partial class PopupLevelBoxReward
{
    const string Occasion = "LevelBoxReward";

    /// <summary>The chest can be opened once each time that the popup is.</summary>
    bool isTouchable;

    /// <summary>What was in it.</summary>
    List<RewardData> rewards = [];

    public override void Show()
    {
        base.Show();
        levelBoxAnimator.Play("Open_StarChest_Idle");
        btnClaimWithAd.Active = PeriodicHelper.IsPermitted(ePeriodicId.AdLevelBox);
        txtAdRemainCount.Text = $"{PeriodicHelper.GetRemainCount(ePeriodicId.AdLevelBox)}/{PeriodicHelper.GetDailyCount(ePeriodicId.AdLevelBox)}";
        isTouchable = true;
    }

    void OnClickClaim()
    {
        if (!isTouchable) return;
        isTouchable = false;
        Claim(isDouble: false, Occasion);
    }

    void OnClickClaimWithAd()
    {
        if (isTouchable) ClaimWithAdvert().RunAlone();
    }

    /// <summary>What was claimed flies into the counters.</summary>
    void OnClickClose()
    {
        Hide();
        var bundle = new RewardBundle(true);
        rewards.ForEach(bundle.Add);
        ItemSystem.ShowLobbyDropReward(bundle, true).RunAlone();
    }

    async Task ClaimWithAdvert()
    {
        isTouchable = false;
        if (!await AdNetworkManager.ShowRewardAd(Occasion))
        {
            isTouchable = true;
            return;
        }
        PeriodicHelper.AddCount(ePeriodicId.AdLevelBox);
        LogManager.AD_REWARD(AdNetworkManager.RewardedAd, Occasion, $"ad_level_box_{PDManager.Data.Info.LevelBoxStep}", "1");
        Claim(isDouble: true, $"{Occasion}_WithAds");
    }

    void Claim(bool isDouble, string occasion)
    {
        var prize = LevelChest.Open(isDouble);
        UICurrencyView.Lock(); // until it lands in them
        Pay(prize, occasion).RunAlone();
        rewards = [.. prize.RewardsToData.OfType<ServerShopReward>().SelectMany(Unpack)];
        foreach (var (i, view) in rewardViews.Index())
        {
            view.Active = i < rewards.Count;
            if (view.Active) view.SetData(rewards[i]);
        }
        levelBoxAnimator.Play($"Open_StarChest_{rewards.Count}");
    }

    static async Task Pay(ServerShop prize, string occasion)
    {
        var response = await GrpcManager.Instance.Shop.PurchaseAsync(prize, occasion, occasion);
        if (!response.IsError) ItemSystem.CatchInventoryFlowResponse(response.InventoryFlow);
    }

    /// <summary>Of a box the player sees what is in it.</summary>
    static IEnumerable<RewardData> Unpack(ServerShopReward reward) =>
        Facade.Spec.ServerItem.Get(reward.ItemId) is { MainType: eItemMainType.BUNDLE }
            ? Facade.Spec.ItemBundle.GetByBundleId(reward.ItemId).Select(content => new RewardData((eItem)content.ItemId, content.ItemCount))
            : [new RewardData((eItem)reward.ItemId, reward.ItemCount)];
}
