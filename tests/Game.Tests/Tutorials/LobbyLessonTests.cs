using Engine;
using Game.Tests.Session;
using Zanth.Module;
using Zanth.Utils;

namespace Game.Tests.Tutorials;

/// <summary>Lessons that begin by themselves when the player is back in the lobby, with the real server beside them.</summary>
public sealed class LobbyLessonTests : SessionTest
{
    const int Longest = 3000;

    static TutorialManager Lessons => TutorialManager.Inst;

    static bool IsKnown(eTutorialType lesson) => PDManager.Data.Tutorial.HasId(lesson);

    /// <summary>Starts the game for a player who has come this far and knows all else, up to the lesson.</summary>
    void Start(eTutorialType lesson, eOption unlock)
    {
        UserConfig.Inst.모든_이벤트_켜기 = true;
        Enter();
        for (int stage = 1; stage < (int)SpecCall.Option(unlock); stage++) Manager.MainStage.ClearAsync(stage, false, false, false, 0, [], "Test", "Test");
        Settle();
        GameStart.Play();
        Until(() => PDManager.Inst.IsInitialized);
        var record = PDManager.Data.Tutorial;
        foreach (var earlier in record.GetUnCompletedTutorials().Where(other => other != lesson)) record.CompleteTutorial(earlier);
        Until(() => Lessons.IsPlaying || IsKnown(lesson));
    }

    void Learn(int frames)
    {
        for (int i = 1; i <= frames && Lessons.IsPlaying; i++)
        {
            if (i % 20 == 0) Learner.Follow();
            Settle(); // the server needs real time, of which these frames have little
            Frame();
        }
    }

    static void AssertFree()
    {
        Assert.False(Lessons.IsPlaying || Lessons.UI.Object.IsActive);
        Assert.Equal(1, TimeSystem.Inst.GetTimeScale(eTimeScale.TUTORIAL));
    }

    [Theory]
    [InlineData(eTutorialType.PROFILE, eOption.LOCK_PROFILE, ePopupType.PROFILE_EDIT)]
    [InlineData(eTutorialType.ATTENDANCE, eOption.LOCK_ATTENDANCE, ePopupType.ATTENDANCE)]
    [InlineData(eTutorialType.SEASON_PASS, eOption.LOCK_SEASONPASS, ePopupType.SEASON_PASS_BUY)]
    [InlineData(eTutorialType.MILESTONE, eOption.LOCK_MILESTONE, ePopupType.MILESTONE_INTRO)]
    [InlineData(eTutorialType.COMPETITION, eOption.LOCK_COMPETITION, ePopupType.COMPETITION_GUIDE)]
    [InlineData(eTutorialType.RACE, eOption.LOCK_RACE, ePopupType.RACE_GUIDE)]
    [InlineData(eTutorialType.JETPACK, eOption.LOCK_JETPACK, ePopupType.JETPACK_GUIDE)]
    [InlineData(eTutorialType.AD_REMOVE, eOption.LOCK_AD_REMOVE, ePopupType.AD_CHOICE)]
    public void Who_follows_a_lesson_gets_through_it_once(eTutorialType lesson, eOption unlock, ePopupType ends)
    {
        Start(lesson, unlock);
        Learn(Longest);
        AssertFree();
        Assert.True(IsKnown(lesson));
        Assert.Equal(ends, PopupManager.Opened.Last(open => open != ePopupType.TOAST));
        Assert.False(Lessons.IsNeedPlayTutorial());
        Assert.Empty(Errors);
    }

    /// <summary>The cuts lie close together and never in the same place of a tap's rhythm.</summary>
    [Theory]
    [InlineData(eTutorialType.PROFILE, eOption.LOCK_PROFILE)]
    [InlineData(eTutorialType.SEASON_PASS, eOption.LOCK_SEASONPASS)]
    [InlineData(eTutorialType.COMPETITION, eOption.LOCK_COMPETITION)]
    public void Whoever_is_torn_out_of_a_lesson_is_free(eTutorialType lesson, eOption unlock)
    {
        Start(lesson, unlock);
        var pool = SpawnPool.Named(nameof(ePoolType.UI));
        int lent = pool.Outside;
        for (int cut = 0; !IsKnown(lesson); cut += 13)
        {
            Assert.True(cut < Longest);
            Lessons.CallTutorial(lesson);
            Learn(cut);
            Lessons.ResetTutorial();
            AssertFree();
            foreach (var open in PopupManager.Opened.Reverse().ToArray()) PopupManager.Hide(open);
            for (int i = 0; i < 130; i++) Frame(); // a gift may still be on its way
            AssertFree();
            Assert.Empty(PopupManager.Opened.Except([ePopupType.REVIEW])); // which the lobby shows next
            Assert.Equal(lent, pool.Outside);
        }
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData(eTutorialType.PROFILE, eOption.LOCK_PROFILE)]
    [InlineData(eTutorialType.COMPETITION, eOption.LOCK_COMPETITION)]
    public void Without_a_network_nothing_is_taught_and_nothing_lost(eTutorialType lesson, eOption unlock)
    {
        Start(lesson, unlock);
        Settle(); // an answer that the cut swallows is waited for
        Network.IsCutOff = true;
        Learn(Longest);
        AssertFree();
        Assert.False(IsKnown(lesson));
        Assert.True(Lessons.IsInCondition(lesson));
    }
}
