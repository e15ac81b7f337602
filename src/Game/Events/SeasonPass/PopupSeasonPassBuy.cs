using Engine;
using Zanth.Module;

public sealed partial class PopupSeasonPassBuy
{
    bool _isTutorialOpen, isBought;

    static EventSeasonPassManager Pass => EventSeasonPassManager.Inst;

    public override void Show()
    {
        base.Show();
        _isTutorialOpen = isBought = false;
        shopProductViewCommon.SetData(Facade.Spec.TShopInfo.GetByShopId(EventSeasonPassManager.ShopId)!, "SEASON_PASS", "SEASON_PASS", "POPUP/SEASON_PASS");
        shopProductViewCommon.OnBuyDone.Add(OnBuyDone);
        UpdateTimer();
    }

    /// <summary>A lesson has brought the player here. Said after the showing.</summary>
    public void SetTutorialOpen() => _isTutorialOpen = true;

    public override void Hide()
    {
        LogManager.IAP_POPUP_OPEN(!_isTutorialOpen, EventSeasonPassManager.ShopId, isBought);
        base.Hide();
    }

    protected override void OnEnable()
    {
        EventSeasonPassManager.OnEventStart.Add(Hide, Life);
        EventSeasonPassManager.OnEventEnd.Add(Hide, Life);
        IAPManager.Inst.OnProcessDone.Add(Hide, Life);
        TimeSystem.Inst.OnQuarterSecond.Add(UpdateTimer, Life);
    }

    void UpdateTimer()
    {
        if (Pass.IsOpened) txtTime.Text = Pass.TimeLeft.ToLeftTimeStringCommon();
    }

    /// <summary>The end of the purchase, which follows, closes the popup.</summary>
    void OnBuyDone(TShopInfo shopInfo)
    {
        isBought = true;
        var rewards = ShopRewards.Of(shopInfo);
        if (Pass.WelcomeGift is { IsRewarded: true, Spec: { } gift }) rewards.Add(DataUtility.GetRewardBundle(gift));
        ItemSystem.ShowLobbyDropReward(rewards, isChangeTab: true).RunAlone();
        PopupManager.Hide(ePopupType.SEASON_PASS);
    }
}
