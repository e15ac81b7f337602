using Engine;
using Vov;
using Zanth.Module;

public sealed partial class UIHudSeasonPassButton
{
    int _prevCanRewardCount;

    static EventSeasonPassManager Pass => EventSeasonPassManager.Inst;
    static PlayerSeasonPass Record => PDManager.Data.SeasonPass;

    public override bool IsNeedSequence() => Pass.IsOpened && EventSeasonPassManager.IsUnlocked && Facade.LobbyInitStarCount > 0;

    /// <summary>The new stars fly into the button, and count there from then on.</summary>
    public override async Task ShowRewardSequence(CancellationToken visit)
    {
        if (!IsNeedSequence()) return;
        goReward.Fly(Facade.LobbyInitStarCount, Receive).RunAlone();
        Facade.LobbyInitStarCount = 0;
        await Wait.RealSeconds(HudReward.Lead, visit);
    }

    void Receive()
    {
        Pass.ResetUnComfirmedIconPoint();
        goButton.Transform.TweenBounceObject();
    }

    protected override void OnEnable()
    {
        goReward.Object.Active = false;
        EventSeasonPassManager.OnEventStart.Add(CheckEvent, Life);
        EventSeasonPassManager.OnEventEnd.Add(CheckEvent, Life);
        Pass.OnPointChanged.Add(UpdateView, Life);
        Pass.OnClaimReward.Add(UpdateView, Life);
        TimeSystem.Inst.OnQuarterSecond.Add(UpdateTimer, Life);
        CheckEvent();
    }

    void CheckEvent()
    {
        goButton.Active = Pass.IsOpened && EventSeasonPassManager.IsUnlocked;
        UpdateView();
        UpdateTimer();
    }

    void UpdateView()
    {
        if (!Pass.IsOpened) return;
        int count = Pass.NormalDatas.Count(reward => reward.CanIconReward);
        if (Record.IsPremium) count += Pass.PremiumDatas.Count(reward => reward.CanIconReward);
        goRedDot.Active = rewardParticle.Active = count > 0;
        idleParticle.Active = count == 0;
        txtRedDot.Text = $"{count}";
        goDone.Active = count > _prevCanRewardCount;
        _prevCanRewardCount = count;
        var (now, of) = Pass.GetGauge(Record.IconPoint);
        imgGauge.Fill = Math.Clamp((float)now / of, 0, 1);
    }

    void UpdateTimer()
    {
        if (Pass.IsOpened) txtTime.Text = Pass.TimeLeft.ToLeftTimeStringNarrow();
    }

    void OnClick()
    {
        if (Pass.IsShowCloseReward) Pass.SayGoodbye(Life).RunAlone();
        else if (Pass.IsOpened) PopupManager.Show(Record.IsShowIntro ? ePopupType.SEASON_PASS : ePopupType.SEASON_PASS_INTRO).RunAlone();
    }
}
