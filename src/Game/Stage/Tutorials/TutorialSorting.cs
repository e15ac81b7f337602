using Engine;

namespace Dunnick.InGame.Tutorial;

/// <summary>A card explains how the rack sorts what it holds.</summary>
sealed class TutorialSorting : TutorialBase
{
    const ePopupType Card = ePopupType.TUTORIAL_ORDER;
    const string WasRead = "TutorialOrder_Read";

    /// <summary>Who has read the card knows it. Who closed the game in the middle of it has yet to read it.</summary>
    protected override async Task Teach()
    {
        if (Preferences.Get(WasRead, 0) != 0) return;
        await PopupManager.Show(Card);
        try
        {
            await PopupManager.Closed(Card, Life);
            Preferences.Set(WasRead, 1);
        }
        finally
        {
            if (PopupManager.IsOpened(Card)) PopupManager.Hide(Card);
        }
    }
}
