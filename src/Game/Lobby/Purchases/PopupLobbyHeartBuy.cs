using Dunnick.Common;
using Engine;
using Vov;
using Zanth.Module;

public sealed partial class PopupLobbyHeartBuy
{
    const int LargestRefill = 10;
    const string AdHeart = "AD_HEART";

    /// <summary>The refill for the hearts that are missing.</summary>
    string _shopId = "";

    static int Hearts => (int)ItemSystem.GetAmount(eItem.HEART);
    static int Most => (int)TimeContentManager.GetHeartMaxAmount();

    /// <summary>Another heart would not be wasted.</summary>
    static bool HasRoom => Hearts < Most && !TimeContentManager.Inst.HasTimeBoost(eTimeBoostType.INF_HEART);

    public override void Show()
    {
        base.Show();
        UpdateView();
    }

    /// <summary>There are refills of one to ten hearts.</summary>
    internal static int RefillFor(int missing) => missing == 0 ? 1 : missing < 0 ? LargestRefill : Math.Min(missing, LargestRefill);

    protected override void OnEnable()
    {
        TimeSystem.Inst.OnQuarterSecond.Add(CheckHeartTime, Life);
        TimeContentManager.Inst.OnTimeBoostChanged.Add(CheckHeartTime, Life);
        ItemSystem.AddListener(eItem.HEART, UpdateView, Life);
    }

    void UpdateView()
    {
        _shopId = $"LOBBY_HEART_BUY_{RefillFor(Most - Hearts)}";
        txtAmount.Text = $"{Hearts}";
        txtPrice.Text = $"{ShopManager.Inst.GetPrice(_shopId)[0].Count}";
        int left = PeriodicHelper.GetRemainCount(ePeriodicId.AdHeart);
        txtAdRemainCount.Text = $"{left}/{PeriodicHelper.GetDailyCount(ePeriodicId.AdHeart)}";
        goAdReward.Active = left > 0 && Hearts < Most;
        CheckHeartTime();
    }

    void CheckHeartTime()
    {
        Utils.CheckHeartTime(out bool isEndless, out string text);
        bool isMissing = Hearts < Most;
        (goHeartNormal.Active, goHeartDefaultTimer.Active) = (!isEndless, !isEndless);
        (goHeartBoost.Active, goHeartInfinityTimer.Active) = (isEndless, isEndless);
        txtDefaultTime.Text = txtInfinityTime.Text = text;
        txtDefaultInfo.Text = "PopupLobbyHeartBuy_Time".Localize();
        goHeartDefaultTimerIcon.Active = txtDefaultInfo.Object.Active = isMissing; // when none is, the time says so alone
        btnBuy.Get<Greyed>()!.Enabled = goAdReward.Get<Greyed>()!.Enabled = !HasRoom;
    }

    void OnClickBuy()
    {
        if (CanTake()) this.Sell(_shopId).RunAlone();
    }

    void OnClickAdReward()
    {
        if (CanTake()) WatchForHeart().RunAlone();
    }

    static bool CanTake()
    {
        if (HasRoom) return true;
        PopupManager.ShowToast("Toast_Heart_Max".Localize()).RunAlone();
        return false;
    }

    async Task WatchForHeart()
    {
        if (!await AdNetworkManager.ShowRewardAd(AdHeart)) return;
        LogManager.AD_REWARD(AdNetworkManager.RewardedAd, AdHeart, "Heart", "1");
        if (!await ShopManager.Inst.PurchaseAsync("HEART_FREE_1")) return;
        PeriodicHelper.AddCount(ePeriodicId.AdHeart);
        PDManager.SaveImmediately();
        UpdateView();
    }
}
