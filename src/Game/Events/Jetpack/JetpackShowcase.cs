using Engine;
using Zanth.Utils;

/// <summary>The jetpack climb in its telling states.</summary>
static class JetpackShowcase
{
    [Showcase("jetpack")] static SceneObject Waiting() => Climb(points: 9, seen: 9, opened: 2);

    /// <summary>The rabbit flies past a level.</summary>
    [Showcase("jetpack-flying")] static SceneObject Flying() => Climb(points: 8, seen: 5, opened: 2);
    [Showcase("jetpack-falling")] static SceneObject Falling() => Climb(points: 7, seen: 9, opened: 2);
    [Showcase("jetpack-done")] static SceneObject Done() => Climb(points: 26, seen: 26, opened: 5);
    [Showcase("jetpack-guide")] static SceneObject Guide() => Sample.Under(ePopupType.JETPACK_GUIDE);

    static SceneObject Climb(int points, int seen, int opened)
    {
        (Application.IsDevelopment, UserConfig.Inst.모든_이벤트_켜기) = (true, true); // players don't get it yet
        Facade.stage = 40;
        var record = PDManager.Data.Jetpack;
        record.SetSeason(SampleSeason.Begin(eGameEventType.JETPACK));
        record.SetServerStarted();
        record.SetShowIntro();
        record.AddPoint(seen);
        EventJetpackManager.Inst.Initialize();
        record.SetLastCheckedState();
        record.AddPoint(points - seen);
        EventJetpackManager.Inst.UpdateLevel();
        foreach (var level in record.Items.Take(opened)) level.SetRewarded();
        return Sample.Under(ePopupType.JETPACK);
    }
}
