namespace Dunnick.InGame.Tutorial;

/// <summary>A card explains how the rack sorts what it holds.</summary>
sealed class TutorialSorting : TutorialBase
{
    const ePopupType Card = ePopupType.TUTORIAL_ORDER;

    /// <summary>Who has lost the stage before knows the card.</summary>
    protected override async Task Teach()
    {
        if (PDManager.Data.Stage.FailStackCount > 0) return;
        await PopupManager.Show(Card);
        try { await PopupManager.Closed(Card, Life); }
        finally
        {
            if (PopupManager.IsOpened(Card)) PopupManager.Hide(Card);
        }
    }
}
