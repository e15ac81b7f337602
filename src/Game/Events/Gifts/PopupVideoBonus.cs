using System.Numerics;
using Engine;
using Vov;
using Zanth.Module;

public sealed partial class PopupVideoBonus
{
    const string Occasion = "VideoBonus";
    const float RewardSize = .8f, RewardSeconds = 2, RewardStep = .2f;

    readonly OneAtATime _watching = new();

    /// <summary>The advert has been watched, but the server refused the reward: the next press asks for it again.</summary>
    bool _isOwed;

    static PlayerVideoBonus Record => PDManager.Data.VideoBonus;

    [Template("Popup/LobbyVideoBonus/PopupLobbyVideoBonus")]
    static SceneObject Make()
    {
        var root = Build(out var popup);
        popup.popupType = ePopupType.VIDEOBONUS;
        return root;
    }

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
        foreach (var (i, slot) in listSlot.Index()) slot.SetData(i);
    }

    void UpdateTimer()
    {
        (goFnished.Active, goButtomButton.Active) = (Record.IsFnished, !Record.IsFnished);
        shopProductViewCommon_API.Active = false;
        goWait.Active = waiting.Enabled = !Record.CanReward();
        txtNextADTime.Text = Record.NextADTime;
        txtTopLeftTime.Text = txtButtomLeftTime.Text = TimeSystem.Inst.RemainTimeToNextDayUtc10.ToLeftTimeStringCommon();
    }

    void OnClickAD()
    {
        if (Record.CanReward()) _watching.Run(Watch);
    }

    async Task Watch()
    {
        if (!_isOwed && !await AdNetworkManager.ShowRewardAd(Occasion)) return;
        _isOwed = true;
        var step = listSlot[Record.RewardStatc];
        if (!await ShopManager.Inst.PurchaseAsync(step.Spec.shop_id)) return;
        _isOwed = false;
        var rewards = DataUtility.GetRewardBundle(step.Spec).rewards;
        LogManager.AD_REWARD(AdNetworkManager.RewardedAd, Occasion, $"{rewards[0].Type}", $"{rewards[0].Amount}");
        Record.SetRewardedTime();
        ShowRewardFeedBack(step.Transform.Position, rewards).RunAlone();
        UpdateView();
    }

    /// <summary>One after the other, the rewards rise from their frame of the film.</summary>
    async Task ShowRewardFeedBack(Vector3 from, IEnumerable<RewardData> rewards)
    {
        foreach (var reward in rewards)
        {
            if (UIFxManager.Spawn(ePoolUi.SoftDropFeedBack, RewardSeconds) is not { } drop) return;
            drop.Position = from;
            drop.Object.Get<SoftDropFeedBack>()!.SetData(reward, RewardSize);
            await Wait.Seconds(RewardStep, Life);
        }
    }
}
