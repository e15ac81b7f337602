using Engine;
using Vov;
using Zanth.Module;

public sealed partial class UIHudJetpack
{
    static EventJetpackManager Climb => EventJetpackManager.Inst;
    static PlayerJetpack Record => PDManager.Data.Jetpack;

    /// <summary>When all boxes are open, the climb is over until the next season.</summary>
    static bool IsDone => Record is { IsMaxLevel: true, Point: not 0 } && Climb.Reached.Count == 0;

    public override bool IsNeedSequence() => Climb.IsOpened && EventJetpackManager.IsUnlocked && Facade.LobbyInitJetpacCount > 0;

    /// <summary>The point just won flies in; only then the button tells how far the rabbit has come.</summary>
    public override async Task ShowRewardSequence(CancellationToken visit)
    {
        if (!IsNeedSequence()) return;
        goReward.Fly(Facade.LobbyInitJetpacCount, Climb.ResetUnComfirmedIconPoint).RunAlone();
        Facade.LobbyInitJetpacCount = 0;
        await Wait.RealSeconds(HudReward.Lead, visit);
    }

    protected override void OnEnable()
    {
        goReward.Object.Active = false;
        EventJetpackManager.OnEventStart.Add(CheckEvent, Life);
        EventJetpackManager.OnEventEnd.Add(CheckEvent, Life);
        Climb.OnClaimReward.Add(CheckEvent, Life);
        Climb.OnPointChanged.Add(CheckEvent, Life);
        TimeSystem.Inst.OnQuarterSecond.Add(UpdateTimer, Life);
        CheckEvent();
    }

    void CheckEvent()
    {
        goButton.Active = EventJetpackManager.IsUnlocked && (Climb.IsNeedResetEvent || Climb.IsOpened && !IsDone);
        UpdateView();
        UpdateTimer();
    }

    /// <summary>A point that has yet to fly in doesn't count here.</summary>
    void UpdateView()
    {
        int point = Math.Max(0, Record.Point - Facade.LobbyInitJetpacCount);
        int boxes = Record.Items.Count(level => level.IsOwed(point));
        goGreenDot.Active = boxes > 0;
        txtRewardCount.Text = $"{boxes}";
        goRedDot.Active = !Record.IsShowIntro && boxes == 0; // both stand in the same corner
        goClaim.Active = Record.IsShowRedDot && boxes > 0 && !Climb.IsNeedResetEvent;
        var next = Record.Items.FirstOrDefault(level => level.Spec?.RequiredPoint > point);
        imgGauge.Fill = next == null ? 1 : 1 - (float)(next.Spec!.RequiredPoint - point) / next.NeedPoint;
    }

    void UpdateTimer() => txtTime.Text = Climb.TimeText(isNarrow: true);

    void OnClick()
    {
        PopupManager.Show(Record.IsShowIntro ? ePopupType.JETPACK : ePopupType.JETPACK_GUIDE).RunAlone();
        Record.SetShowIntro();
        UpdateView();
    }
}
