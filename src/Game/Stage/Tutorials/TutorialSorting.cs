namespace Dunnick.InGame.Tutorial;

/// <summary>A card explains how the rack sorts what it holds.</summary>
sealed class TutorialSorting : TutorialBase
{
    const ePopupType Card = ePopupType.TUTORIAL_ORDER;

    protected override async Task Teach()
    {
        await PopupManager.Show(Card);
        try { await PopupManager.Closed(Card, Life); }
        finally
        {
            if (PopupManager.IsOpened(Card)) PopupManager.Hide(Card);
        }
    }
}
