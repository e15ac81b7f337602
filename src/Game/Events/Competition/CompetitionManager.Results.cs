using Brasswick.gRPC;
using Radu.Velmo.V1;

// What stages mean for the run, and when the player gets to see it.
public sealed partial class CompetitionManager : ILiveEvent
{
    /// <summary>How far the player has seen the run go.</summary>
    int shownStep;

    /// <summary>The last stage has changed something that the player has not been shown.</summary>
    public bool IsNeedShowPopup { get; set; }

    /// <summary>The challenge has no seasons: the player begins it.</summary>
    public eGameEventType GetEventType() => eGameEventType.NONE;

    public eItem Counter => GetState() == eState.IN_PROGRESS && CurStep < WinsNeeded ? eItem.INDIVIDUAL_COMPETITION_INFO : eItem.NONE;

    public void SetStepShow() => IsNeedShowPopup = Facade.IsInCompetitionResultProgress = true;

    public void StageCleared(StageResult stage, List<MilestoneItem> points)
    {
        if (GetState() == eState.IN_PROGRESS) SetStepShow();
    }

    /// <summary>Whoever loses the next level is out.</summary>
    public bool IsAtStake => GetState() == eState.IN_PROGRESS && !IsPrizeDue;

    public async Task StageFailed(bool isSplash)
    {
        if (GetState() != eState.IN_PROGRESS) return;
        if (!isSplash) SetStepShow();
        // Nobody can show yet how a run stands whose end the server has not heard of.
        if (!IsPrizeDue && !await FailEvent()) IsNeedShowPopup = false;
    }

    public async Task BeforeLeaving()
    {
        try
        {
            await TryShowCompetitionPopup();
            await PopupManager.Closed(ePopupType.COMPETITION);
            await PopupManager.Closed(ePopupType.COMPETITION_REWARD);
        }
        finally
        {
            // Without a network the result stays owed. The run's time goes on all the same, also for who plays again at once.
            Facade.IsInCompetitionResultProgress = false;
            EndOldRun();
        }
    }

    public async Task TryShowCompetitionPopup()
    {
        var state = GetState();
        if (!IsNeedShowPopup || !PopupManager.IsServerInReach || state is not (eState.IN_PROGRESS or eState.IN_FAIL)) return;
        bool isNewStep = CurStep > shownStep;
        (IsNeedShowPopup, shownStep) = (false, CurStep);
        await PopupCompetition.Open(
            state == eState.IN_FAIL ? PopupCompetition.eState.FAIL
            : !isNewStep ? PopupCompetition.eState.NORMAL
            : IsPrizeDue ? PopupCompetition.eState.REWARD : PopupCompetition.eState.STEP);
    }

    public IEnumerable<LobbyStep> LobbySteps(bool isFirst) =>
        PopupManager.IsServerInReach && IsPrizeDue && (isFirst || IsNeedShowPopup) ? [OfferPrize] : [];

    public LobbyStep? Farewell => IsFeastDue && PopupManager.IsServerInReach ? OfferPrize : null;

    public LobbyStep? News =>
        !PopupManager.IsServerInReach || !IsUnlocked || GetState() != eState.BEFORE_START || Record.IsShowIntro
        || TutorialManager.Inst.IsInCondition(eTutorialType.COMPETITION) ? null : Introduce;

    async Task OfferPrize(CancellationToken visit)
    {
        if (!IsPrizeDue) return; // celebrated while this step waited for its turn
        await PopupCompetition.Open(PopupCompetition.eState.NORMAL);
        await PopupManager.Closed(ePopupType.COMPETITION, visit);
    }

    /// <summary>The player may start a run from here, and is then shown where it begins.</summary>
    static async Task Introduce(CancellationToken visit)
    {
        await PopupManager.Show(ePopupType.COMPETITION_START);
        foreach (var next in (ePopupType[])[ePopupType.COMPETITION_START, ePopupType.COMPETITION_LOADING, ePopupType.COMPETITION])
            await PopupManager.Closed(next, visit);
    }
}
