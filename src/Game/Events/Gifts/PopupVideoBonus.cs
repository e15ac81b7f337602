using Engine;
using Vov;
using Zanth.Module;

public sealed partial class PopupVideoBonus
{
    const string Occasion = "VideoBonus";
    const int Packs = 3;

    readonly OneAtATime _watching = new();

    /// <summary>The advert has been watched, but the server refused the reward: the next press asks for it again.</summary>
    bool _isOwed;

    /// <summary>The pack on offer.</summary>
    TShopInfo tShopInfo = null!;

    static PlayerVideoBonus Record => PDManager.Data.VideoBonus;

    public override void Show()
    {
        base.Show();
        TimeSystem.Inst.OnQuarterSecond.Add(UpdateTimer, Life);
        ContentResetManager.Inst.OnContentReset.Add(UpdateView, Life);
        UpdateView();
    }

    void UpdateView()
    {
        UpdateTimer();
        ShowPack();
        foreach (var (i, slot) in listSlot.Index()) slot.SetData(i);
    }

    void UpdateTimer()
    {
        (goFnished.Active, goButtomButton.Active) = (Record.IsFnished, !Record.IsFnished);
        goWait.Active = waiting.Enabled = !Record.CanReward();
        txtNextADTime.Text = Record.NextADTime;
        txtTopLeftTime.Text = txtButtomLeftTime.Text = TimeSystem.Inst.RemainTimeToNextDayUtc10.ToLeftTimeStringCommon();
    }

    // ---- all at once --------------------------------------------------------------------------------------------------

    /// <summary>The first pack that the player can still buy.</summary>
    void ShowPack()
    {
        var packs = Enumerable.Range(1, Packs).Select(number => Facade.Spec.TShopInfo.GetByShopId($"SHOP_VIDEOBONUS_{number}")!).ToArray();
        tShopInfo = packs.FirstOrDefault(pack => PDManager.Data.Shop.GetPermanentBuyCount(pack.id) < pack.puchase_count) ?? packs[^1];
        slotMoreBuyVideoBonus.SetData(tShopInfo);
        shopProductViewCommon_API.SetData(tShopInfo, tShopInfo.shop_id, tShopInfo.shop_id, $"POPUP/{tShopInfo.shop_id}");
        shopProductViewCommon_API.OnBuyDone.Add(OnBuyDone);
    }

    /// <summary>That was the film for today; what was in the box flies home.</summary>
    void OnBuyDone(TShopInfo pack)
    {
        Record.SetFnished();
        Hide();
        ItemSystem.ShowLobbyDropReward(DataUtility.GetRewardBundle(pack), isChangeTab: true).RunAlone();
        LogManager.IAP_POPUP_OPEN(isAuto: false, pack.shop_id, isBought: true);
    }

    // ---- one by one ---------------------------------------------------------------------------------------------------

    void OnClickAD()
    {
        if (Record.CanReward()) _watching.Run(Watch);
    }

    async Task Watch()
    {
        var visit = Life;
        if (!_isOwed && !await AdNetworkManager.ShowRewardAd(Occasion)) return;
        _isOwed = true;
        var step = listSlot[Record.RewardStatc];
        if (!await ShopManager.Inst.PurchaseAsync(step.Spec.shop_id)) return;
        _isOwed = false;
        var rewards = DataUtility.GetRewardBundle(step.Spec);
        LogManager.AD_REWARD(AdNetworkManager.RewardedAd, Occasion, $"{rewards.rewards[0].Type}", $"{rewards.rewards[0].Amount}");
        Record.SetRewardedTime();
        if (visit.IsCancellationRequested) return; // paid, but nobody is looking any more
        SoftDropFeedBack.Show(rewards, step.Transform.Position, visit).RunAlone();
        UpdateView();
    }
}
