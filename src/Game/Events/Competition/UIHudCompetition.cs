using Brasswick.gRPC;
using Engine;
using Zanth.Module;

public sealed partial class UIHudCompetition
{
    static CompetitionManager Run => CompetitionManager.Inst;

    protected override void OnEnable()
    {
        TimeSystem.Inst.OnQuarterSecond.Add(UpdateEvent, Life);
        UpdateEvent();
    }

    void UpdateEvent()
    {
        var state = Run.GetState();
        goRoot.Active = NetworkUtility.IsConnected() && Run.IsUnlocked && state is not (CompetitionManager.eState.NONE or CompetitionManager.eState.CLEAR);
        if (!goRoot.Active) return;
        // A prize that waits has all the time in the world.
        goStart.Active = state == CompetitionManager.eState.BEFORE_START || Run.IsPrizeDue;
        goTime.Active = !goStart.Active;
        txtTime.Text = TimeSpan.FromSeconds(Run.SecondsLeft).ToLeftTimeStringNarrow();
        imgFillProgress.Fill = state == CompetitionManager.eState.IN_PROGRESS ? (float)Run.CurStep / CompetitionManager.WinsNeeded : 0;
    }

    void OnClick()
    {
        switch (Run.GetState())
        {
            case CompetitionManager.eState.BEFORE_START or CompetitionManager.eState.IN_FAIL:
                PopupManager.Show(ePopupType.COMPETITION_START).RunAlone();
                break;
            case CompetitionManager.eState.IN_PROGRESS:
                PopupCompetition.Open(PopupCompetition.eState.NORMAL).RunAlone();
                break;
        }
    }
}
