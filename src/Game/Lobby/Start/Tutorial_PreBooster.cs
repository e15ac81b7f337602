using System.Numerics;
using Engine;

/// <summary>There is a new booster to begin a level with. The player takes it along.</summary>
public abstract class Tutorial_PreBooster(PreBooster booster, string textKey, eTutorialPointerDirection handFrom) : TutorialBase
{
    public override eTutorialType tutorialType => booster.Tutorial;

    /// <summary>Who has none could do nothing but buy some.</summary>
    public override bool IsDue =>
        IsInLobbyAt(booster.Unlock) && PopupManager.IsOpened(ePopupType.LOBBY_START) && (booster.Amount > 0 || booster.IsEndless);

    protected override TutorialStep[] listFlow => [Flow1, FlowEnd];

    async Task Flow1(CancellationToken lesson)
    {
        var popup = await PopupLobbyStart.Settled(lesson);
        var cell = popup.lobbyBoostView.CellOf(booster).root.Rect;
        Manager.UI.SetTutorialPanelBlock(false);
        Manager.UI.EnableSelectionDimmed(cell, TutorialUI.eTouch.OFF, 44, 44, new(0, 0, 0, 18)); // its badge hangs out below
        var bubble = Manager.SpawnSpeechBubble(ePoolUi.Tutorial_SpeechBubble, new(700, 250));
        bubble.Follow(cell, eTutorialArrowType.DOWN, new Vector2(0, cell.Height / 2 - 14)); // low enough to cover the line over the cells
        bubble.SetText(textKey.Localize());
        Manager.SpawnPointer(popup.lobbyBoostView.CellOf(booster).picture.Rect, handFrom); // clear of the badge
        await Wait.Until(() => PopupLobbyStart.BoostList.Contains(booster.Item), lesson);
        Manager.PlayNextStep();
    }
}

public sealed class Tutorial_BoostSizeUp() : Tutorial_PreBooster(PreBooster.SizeUp, "Tutorial_PreBooster_1", eTutorialPointerDirection.DOWNLEFT);

public sealed class Tutorial_BoostTimeUp() : Tutorial_PreBooster(PreBooster.TimeUp, "Tutorial_PreBooster_2", eTutorialPointerDirection.DOWNRIGHT);
