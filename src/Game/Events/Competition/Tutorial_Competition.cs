using System.Numerics;
using Engine;

/// <summary>The player joins the first challenge, and is shown around its board.</summary>
public sealed class Tutorial_Competition : TutorialBase
{
    const float LookAroundSeconds = .7f;

    static CompetitionManager Run => CompetitionManager.Inst;
    static PopupCompetition? Board => PopupManager.GetPopup<PopupCompetition>();

    public override eTutorialType tutorialType => eTutorialType.COMPETITION;
    public override bool IsDue => IsPossible && Run.GetState() == CompetitionManager.eState.BEFORE_START;
    public override bool IsPossible => IsInLobbyAt(eOption.LOCK_COMPETITION);

    protected override TutorialStep[] listFlow => [Flow1, Flow2, Flow3, Flow4, Flow5, FlowEnd];

    public override void Clear()
    {
        if (Board is { } board) board.IsDontHide = false;
        base.Clear();
    }

    /// <summary>Without network, or when the server says no, there is no run to explain.</summary>
    async Task Flow1(CancellationToken lesson)
    {
        Run.OnReset.Add(Manager.ResetTutorial, lesson);
        await Wait.EndOfFrame(lesson);
        Manager.UI.SetTutorialPanelBlock(false);
        var start = await PopupManager.Show<PopupCompetitionStart>();
        lesson.ThrowIfCancellationRequested();
        start!.DisableHide();
        await PopupManager.Closed(ePopupType.COMPETITION_START, lesson);
        await PopupManager.Closed(ePopupType.COMPETITION_LOADING, lesson);
        if (Run.GetState() == CompetitionManager.eState.IN_PROGRESS) Manager.PlayNextStep();
        else Manager.ResetTutorial();
    }

    async Task Flow2(CancellationToken lesson)
    {
        Manager.UI.SetTutorialPanelBlock(true);
        await Wait.Seconds(LookAroundSeconds, lesson);
        if (!PopupManager.IsOpened(ePopupType.COMPETITION)) await PopupCompetition.Open(PopupCompetition.eState.NORMAL);
        await Wait.Until(() => Board != null, lesson);
        Board!.IsDontHide = true;
        Manager.UI.SetTutorialPanelBlock(false);
        var crate = Manager.ActivateTutorialElement(tutorialType, 0).Rect;
        var bubble = Manager.SpawnSpeechBubble(ePoolUi.Tutorial_SpeechBubble, new(885, 240));
        bubble.Follow(crate, eTutorialArrowType.DOWN, new(0, crate.Height / 2 + 20), arrowOffset: 346);
        bubble.SetText("Tutorial_Challenge_1".Localize());
        await AwaitTouch(lesson);
    }

    Task Flow3(CancellationToken lesson) => Explain(1, "Tutorial_Challenge_2", above: 360, lesson);
    Task Flow4(CancellationToken lesson) => Explain(2, "Tutorial_Challenge_3", above: -410, lesson);

    /// <summary>The player leaves the board by himself, and finds the rules.</summary>
    async Task Flow5(CancellationToken lesson)
    {
        Board!.IsDontHide = false;
        await PopupManager.Closed(ePopupType.COMPETITION, lesson);
        await PopupManager.Show(ePopupType.COMPETITION_GUIDE);
        lesson.ThrowIfCancellationRequested();
        Manager.PlayNextStep();
    }

    async Task Explain(int order, string textKey, float above, CancellationToken lesson)
    {
        var part = Manager.ActivateTutorialElement(tutorialType, order).Rect;
        var bubble = Manager.SpawnSpeechBubble(ePoolUi.Tutorial_SpeechBubble_Dialogue, new(800, 240));
        bubble.Follow(part, eTutorialArrowType.NONE, new Vector2(0, above));
        bubble.SetText(textKey.Localize());
        bubble.ShowRabbit();
        await AwaitTouch(lesson);
    }

    /// <summary>Any press leads on, wherever it is. A finger that stays down counts once.</summary>
    static async Task AwaitTouch(CancellationToken lesson)
    {
        await Wait.Until(() => Touches.PrimaryBegan, lesson);
        await Wait.While(() => Touches.PrimaryBegan, lesson);
        Manager.PlayNextStep();
    }
}
