using Engine;

namespace Dunnick.InGame.Tutorial;

/// <summary>Runs what a stage teaches while it is played, one lesson at a time. Meanwhile the clock stands still.</summary>
public sealed class InGameTutorial : Component
{
    /// <summary>The numbers stand in the rows of the stages.</summary>
    public enum TutorialType { None, SelectProp, Timer, Booster_Vacuum, Sorting, Booster_Spring, Booster_Fan, Booster_IceGun }

    TutorialBase? currentTutorial;

    public bool IsTutorialRunning => currentTutorial != null;

    /// <summary>What is being taught.</summary>
    public TutorialType Current => currentTutorial?.TutorialType ?? TutorialType.None;

    /// <summary>Starts the lesson of this number. An unknown one starts nothing.</summary>
    public void RunTutorial(InGameContext context, int tutorialId)
    {
        KillTutorial();
        var type = (TutorialType)tutorialId;
        currentTutorial = type switch
        {
            TutorialType.SelectProp => new TutorialSelectProp(),
            TutorialType.Timer => new TutorialTimer(),
            TutorialType.Sorting => new TutorialSorting(),
            TutorialType.Booster_Vacuum => new TutorialSelectBooster(eItem.ITEM_SPEEDUP, "Tutorial_Items_101_1"),
            TutorialType.Booster_Spring => new TutorialSelectSpring(),
            TutorialType.Booster_Fan => new TutorialSelectBooster(eItem.ITEM_SMALLIZE, "Tutorial_Items_103_1"),
            TutorialType.Booster_IceGun => new TutorialSelectBooster(eItem.ITEM_STOPWATCH, "Tutorial_Items_104_1"),
            _ => null,
        };
        if (currentTutorial == null) return;
        SoundManager.PlaySFX("sfx_show_tutorial");
        currentTutorial.StartTutorial(this, context, type);
    }

    /// <summary>The player has read what is explained.</summary>
    public void OnClickContinue() => currentTutorial?.Next();

    /// <summary>Ends the lesson wherever it stands, and leaves the stage as if there had been none.</summary>
    public void KillTutorial() => currentTutorial?.Kill();

    /// <summary>Called by the lesson when it is over.</summary>
    internal void FinishTutorial(TutorialBase finished)
    {
        if (currentTutorial == finished) currentTutorial = null;
    }
}
