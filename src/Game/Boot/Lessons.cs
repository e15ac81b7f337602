using Engine;

/// <summary>All lessons, beside the manager that leads them.</summary>
static class Lessons
{
    [Template(nameof(TutorialManager))]
    internal static SceneObject Build()
    {
        var overlay = TutorialUI.Build(out var ui);
        overlay.Active = false;
        return new SceneObject(nameof(TutorialManager))
        {
            new TutorialManager { tutorialUI = ui }, overlay,
            new Tutorial_BoostSizeUp(), new Tutorial_BoostTimeUp(), new Tutorial_Difficult(), new Tutorial_WinningStreak(),
            new Tutorial_Profile(), new Tutorial_Attendance(), new Tutorial_SeasonPass(), new Tutorial_MileStone(), new Tutorial_Competition(),
            new Tutorial_Race(), new Tutorial_Jetpack(), new Tutorial_AdRemove(),
        };
    }
}
