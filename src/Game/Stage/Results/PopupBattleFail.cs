using Design.Rules;
using Dunnick.Common;
using Engine;
using KR315.gRPC.Velmo;
using Zanth.Module;

namespace Dunnick.InGame.UI;

public sealed partial class PopupBattleFail
{
    const string GuideSeen = "OutOfSlot_FirstTry";

    /// <summary>Who has tapped wildly until the rack was full must not tap the offer away.</summary>
    const float CalmSeconds = .4f;

    readonly OneAtATime answer = new();

    /// <summary>The boosters for the next try.</summary>
    readonly List<eItem> BoostList = [];

    eFailType failType;
    IBattle battle = null!;
    Action<bool> closeCallback = null!;
    bool isGuided;
    int _step;

    static int Price => (int)Amounts.ContinuePrice(Facade.Spec.Tables);

    [PopupTemplate(ePopupType.BATTLE_FAIL)]
    static SceneObject Make() =>
        Build(Facade.stage, IBattle.Running!.Difficulty.Tone(usual: Content.Interface.Tone.Violet), IBattle.Running.HasRack);

    protected override void OnCreate()
    {
        base.OnCreate();
        lobbyBoostView.timeUp.root.Get<Button>()!.Clicked.Add(OnClickBoosterTimeUp);
        lobbyBoostView.sizeUp.root.Get<Button>()!.Clicked.Add(OnClickBoosterSizeUp);
    }

    public override void Show()
    {
        BoostList.Clear();
        base.Show();
        _step = 1;
        SoundManager.PlaySFX("sfx_stage_failure");
    }

    /// <param name="closeCallback">Called when the player goes on, with true when an advert has paid for it.</param>
    public void SetDunnickData(eFailType failType, IBattle battle, Action<bool> closeCallback)
    {
        (this.failType, this.battle, this.closeCallback) = (failType, battle, closeCallback);
        isGuided = hasRack && failType == eFailType.BOMB && Preferences.Get(GuideSeen, 0) == 0;
        if (isGuided) Preferences.Set(GuideSeen, 1);
        ItemSystem.AddListener(eItem.HEART, UpdateView, Life);
        TimeSystem.Inst.OnQuarterSecond.Add(ShowHearts, Life);
        UpdateView();
        darkAroundRack.Alpha = 0;
        darkAroundRack.FadeTo(1, duration).Real();
        answer.Run(Unseen);
    }

    // ---- what it shows ------------------------------------------------------------------------------------------------

    void UpdateView()
    {
        (goStep1.Active, goStep2.Active, goStep3.Active, goTopBarHeart.Active) = (_step == 1, _step == 2, _step == 3, _step > 1);
        goPurse.Active = _step < 3;
        foreach (var (type, reason) in failTypes) reason.Active = type == failType;
        Place(showsRack: hasRack && failType == eFailType.BOMB && _step == 1);
        outOfSlotGuide.Active &= isGuided;
        ShowOffers();
        ShowLosses();
        ShowHearts();
        goStep3Boosters.Active = battle.TakesBoosters && PreBooster.IsAnyUnlocked;
        goBtnRetryWithAd.Active = battle.TakesBoosters && Facade.stage >= (int)SpecCall.Option(eOption.LOCK_AD_BOOSTER);
        goBtnGiveUp.Active = !battle.BeginsAgain;
        lobbyBoostView.SetData(BoostList);
    }

    void ShowOffers()
    {
        bool isFree = PDManager.Data.Info.ExtraTryCount == 0;
        foreach (var (paid, free) in btnContinues) (paid.Active, free.Active) = (!isFree, isFree);
        foreach (var cost in txtCost) cost.Text = $"{Price}";
        bool canWatch = !isFree && PeriodicHelper.IsPermitted(ePeriodicId.AdContinue);
        goTimeContinueWithAdBtns.Active = canWatch && failType == eFailType.TIMEOUT;
        goSpringContinueWithAdBtns.Active = canWatch && failType == eFailType.BOMB;
    }

    void ShowHearts()
    {
        Utils.CheckHeartTime(out bool isEndless, out string left);
        txtHeartTime.Text = left;
        (goHeartNormal.Active, goHeartBoost.Active) = (!isEndless, isEndless);
        bool isFree = isEndless || !InGameManager.CostsHeart(Facade.stage);
        (btnRetry.Paid.Active, btnRetry.Free.Active) = (!isFree, isFree);
    }

    bool LosesItems => battle.CostsHeart || battle.TicketGatheredCount > 0 || InGameManager.CostsStreak;
    bool LosesAnything => LosesItems || CompetitionManager.Inst.IsAtStake;

    void ShowLosses()
    {
        goStep2Heart.Active = battle.CostsHeart;
        goStep2MileStone.Active = battle.TicketGatheredCount > 0;
        imgStep2Ticket.Picture.Art = TicketArt.Of(battle.Ticket) ?? imgStep2Ticket.Picture.Art;
        txtStep2MileStone.Text = $"{battle.TicketGatheredCount}";
        goStep2WinningStreak.Active = InGameManager.CostsStreak;
        (goStep2Losses.Active, goStep2Challenge.Active) = (LosesItems, CompetitionManager.Inst.IsAtStake);
        txtStep2Challenge.TextLocalizeColor("Ingame_PauseExit_DescChallenge", Content.Interface.Kit.Stress);
    }

    // ---- no, thanks ---------------------------------------------------------------------------------------------------

    void OnClickClose()
    {
        if (_step == 1 && LosesAnything) GoToStep2();
        else if (_step < 3) GoToStep3();
        else OnClickGiveUp();
    }

    void GoToStep2() => answer.Run(async () =>
    {
        var unseen = Unseen(); // a triple click would pass over what comes now, and lose all
        if (failType == eFailType.BOMB) await Wait.RealSeconds(CalmSeconds, Life);
        GoTo(2);
        await unseen;
    });

    /// <summary>From here on the stage is lost.</summary>
    void GoToStep3() => answer.Run(async () =>
    {
        await battle.BattleData.FailStage();
        GoTo(3);
        battle.SendAppEventStageEnd("fail", failType);
    });

    internal void GoTo(int step)
    {
        _step = step;
        UpdateView();
    }

    // ---- play on ------------------------------------------------------------------------------------------------------

    /// <summary>Free for the first time ever, then for gold.</summary>
    void OnClickContinue() => answer.Run(async () =>
    {
        int cost = PDManager.Data.Info.ExtraTryCount == 0 ? 0 : Price;
        if (cost > 0 && !await Pay((uint)cost)) return;
        PDManager.Data.Info.AddExtraTryCount();
        GoOn(withAd: false, cost);
    });

    static async Task<bool> Pay(uint cost)
    {
        if (!ItemSystem.CanUse(eItem.GOLD, cost))
        {
            PopupManager.Show(ePopupType.SHOP).RunAlone();
            return false;
        }
        if (!ItemSystem.CatchResponse(await GrpcManager.Instance.MainStage.ExtraTryAsync(Facade.stage, "StageContinue", $"Stage_{Facade.stage}"))) return false;
        SoundManager.PlaySFX("sfx_coin_use");
        return true;
    }

    void OnClickContinueWithAd() => answer.Run(async () =>
    {
        if (!await Watch($"StageContinue_{failType}", $"AdContinue_{failType}")) return;
        PeriodicHelper.AddCount(ePeriodicId.AdContinue);
        GoOn(withAd: true, cost: 0);
    });

    static async Task<bool> Watch(string at, string reward)
    {
        if (!await AdNetworkManager.ShowRewardAd(at)) return false;
        LogManager.AD_REWARD(AdNetworkManager.RewardedAd, at, reward, "1");
        return true;
    }

    void GoOn(bool withAd, int cost)
    {
        PDManager.SaveImmediately();
        closeCallback(withAd);
        battle.SendAppEventContinue(failType, cost);
        Hide();
    }

    // ---- another try --------------------------------------------------------------------------------------------------

    void OnClickBoosterTimeUp() => lobbyBoostView.Toggle(PreBooster.TimeUp);
    void OnClickBoosterSizeUp() => lobbyBoostView.Toggle(PreBooster.SizeUp);

    void OnClickRetry() => answer.Run(Retry);

    /// <summary>An advert brings a rocket along.</summary>
    void OnClickRetryWithAd() => answer.Run(async () =>
    {
        if (!InGameManager.HasHeart() || !await Watch("StageRetry", "Ad_RocketBooster")) return;
        Facade.IsAdBoost = true;
        await Retry();
    });

    async Task Retry()
    {
        if (!InGameManager.HasHeart()) return;
        await LiveEvents.BeforeLeaving();
        Facade.CurrentBoostList.Clear();
        Facade.CurrentBoostList.AddRange(BoostList);
        if (InGameManager.CheckStartConsumedItems()) battle.RestartScene();
    }

    void OnClickGiveUp() => answer.Run(async () =>
    {
        await LiveEvents.BeforeLeaving();
        Hide();
        battle.EndScene();
    });
}
