using Engine;
using Zanth.Module;

public sealed partial class PopupCompetitionStart
{
    static CompetitionManager Run => CompetitionManager.Inst;

    public override void Show()
    {
        base.Show();
        txtPrize.Text = $"{CompetitionManager.Prize}";
        if (Run.GetState() == CompetitionManager.eState.BEFORE_START) PDManager.Data.Competition.SetShowIntro();
        if (!PopupManager.CheckNetwork())
        {
            Hide();
            return;
        }
        goHide.Active = true;
        TimeSystem.Inst.OnQuarterSecond.Add(UpdateTimer, Life);
        Run.OnReset.Add(Hide, Life);
        UpdateTimer();
    }

    /// <summary>Leaves no way but to start: for the lesson.</summary>
    public void DisableHide() => goHide.Active = false;

    void UpdateTimer()
    {
        var state = Run.GetState();
        bool isWaiting = state == CompetitionManager.eState.IN_FAIL;
        foreach (var timer in goTimers) timer.Active = isWaiting || state == CompetitionManager.eState.IN_PROGRESS;
        foreach (var text in txtTimers) text.Text = Run.SecondsLeft.ToLeftTimeStringCommon();
        (goOn.Active, goOff.Active) = (!isWaiting, isWaiting);
        bool canStart = state is CompetitionManager.eState.BEFORE_START or CompetitionManager.eState.IN_PROGRESS;
        (btnStart.Get<Button>()!.Interactable, btnStart.Get<Greyed>()!.Enabled) = (canStart, !canStart);
    }

    void OnClickStart()
    {
        if (!PopupManager.CheckNetwork())
        {
            Hide();
            return;
        }
        switch (Run.GetState())
        {
            case CompetitionManager.eState.IN_PROGRESS: PopupCompetition.Open(PopupCompetition.eState.NORMAL).RunAlone(); break;
            case CompetitionManager.eState.BEFORE_START: PopupManager.Show(ePopupType.COMPETITION_LOADING).RunAlone(); break;
        }
        Hide();
    }
}
