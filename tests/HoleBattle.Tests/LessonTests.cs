using Dunnick.InGame.UI;
using Engine;
using Zanth.Module;

namespace Dunnick.HoleBattle;

/// <summary>Lessons in a running battle: each comes at its own level, is given once, and leaves nothing behind wherever it is cut off.</summary>
public sealed class LessonTests : BattleTest
{
    /// <summary>Frames that no lesson needs when the player does what it asks for.</summary>
    const int Longest = 1200;

    static TutorialManager Manager => TutorialManager.Inst;

    static bool IsKnown(eTutorialType lesson) => PDManager.Data.Tutorial.HasId(lesson);

    static eTutorialType? Current => Manager.CurPlayingTutorial?.tutorialType;

    public static TheoryData<eTutorialType, eOption?> All => new()
    {
        { eTutorialType.FIRST, null }, { eTutorialType.TIME_AND_SIZE, null },
        { eTutorialType.BOOSTER_SPEEDUP_INGAME, eOption.LOCK_STAGE_SPEEDUP },
        { eTutorialType.BOOSTER_NAVIGATION_INGAME, eOption.LOCK_STAGE_NAVIGATION },
        { eTutorialType.BOOSTER_SMALLIZE_INGAME, eOption.LOCK_STAGE_SMALLIZE },
        { eTutorialType.BOOSTER_STOPWATCH_INGAME, eOption.LOCK_STAGE_STOPWATCH },
        { eTutorialType.FEVER_1, eOption.TUTORIAL_GOLD_CARD }, { eTutorialType.FEVER_2, eOption.LOCK_STAGE_FEVER },
        { eTutorialType.GOLD_LEVEL, eOption.TUTORIAL_LEVEL_GOLD }, { eTutorialType.ANIMAL, eOption.TUTORIAL_ANIMAL },
        { eTutorialType.EAT_SIZEUP, eOption.TUTORIAL_EAT_SIZEUP }, { eTutorialType.EAT_TIMEUP, eOption.TUTORIAL_EAT_TIMEUP },
        { eTutorialType.EAT_FEVER, eOption.TUTORIAL_EAT_FEVER },
    };

    /// <summary>The first two belong to the first two levels.</summary>
    static int LevelOf(eTutorialType lesson, eOption? option) => option is { } known ? Stage(known) : (int)lesson;

    static int Stage(eOption option) => (int)SpecCall.Option(option);

    void Enter(int level)
    {
        foreach (var booster in BoosterKind.All) Sample.Own(booster.Item, 3);
        Play(level, isNew: true);
        for (int i = 0; i < 600 && !Manager.IsPlaying; i++) Advance();
    }

    /// <summary>Windows that stand in the way are read.</summary>
    void Advance()
    {
        Frame();
        Press("UIConditionalButton.OnClick");
    }

    static void Press(string action)
    {
        if (Targets.Find(action) is not { IsReachable: true } target) return;
        Touches.Press(0, target.Pixel);
        Touches.Release(0, target.Pixel);
    }

    /// <summary>A player who does what the lesson says.</summary>
    void Learn(eTutorialType lesson, int frames)
    {
        for (int i = 0; i < frames && Manager.IsPlaying; i++)
        {
            UIJoystick.Steered = new(i % 60 < 30 ? 1 : -1, 0);
            if (i % 20 == 0) Press("TutorialSpeechBubble.OnClickNext");
            if (i % 20 == 10 && InGameUI.Inst.GetSpawnedUI<BoosterBar>()?.Slots.FirstOrDefault(slot => slot.goTutorial.Active) is { } slot) Tap(slot);
            if (i % 10 == 0 && Battle.Map.Props.Find(prop => !prop.IsEaten && IsWanted(lesson, prop)) is { } toy) Swallow(toy);
            Advance();
        }
    }

    static bool IsWanted(eTutorialType lesson, PropBehaviour prop) => lesson switch
    {
        eTutorialType.ANIMAL => prop.Prop.themeId == eLevelTheme.Animal,
        eTutorialType.EAT_SIZEUP => prop.SpecialType == eSpecialProp.Special_Lightning,
        eTutorialType.EAT_TIMEUP => prop.SpecialType == eSpecialProp.Special_Clock,
        eTutorialType.EAT_FEVER or eTutorialType.FEVER_2 => prop.SpecialType == eSpecialProp.Special_Fever,
        eTutorialType.FEVER_1 => Battle.Missions.GetValueOrDefault(prop.Prop.propId) is { IsBoost: true },
        eTutorialType.FIRST => Battle.Missions.ContainsKey(prop.Prop.propId),
        _ => prop.SpecialType == eSpecialProp.NONE,
    };

    static void Tap(UISlotBattleItem slot)
    {
        var middle = ((UIRect)slot.Transform).WorldCentre;
        Touches.Press(0, new(middle.X, middle.Y));
        Touches.Release(0, new(middle.X, middle.Y));
    }

    static void Swallow(PropBehaviour prop) =>
        prop.Transform.Position = Battle.Hole.Transform.Position - 10 * System.Numerics.Vector3.UnitY;

    static void AssertFree()
    {
        Assert.False(Manager.IsPlaying || Manager.UI.Object.IsActive);
        Assert.Equal(1, TimeSystem.Inst.GetTimeScale(eTimeScale.TUTORIAL));
        Assert.Null(Scenes.FindObject("Opening"));
    }

    [Theory]
    [MemberData(nameof(All))]
    public void Each_level_that_teaches_something_has_it_and_teaches_it_once(eTutorialType lesson, eOption? level)
    {
        Enter(LevelOf(lesson, level));
        Assert.Equal(lesson, Current);
        Learn(lesson, Longest);
        AssertFree();
        Assert.True(IsKnown(lesson));
        Assert.False(Manager.IsNeedPlayTutorial());
        Assert.Empty(Errors);
    }

    /// <summary>Into the next try, as after a loss.</summary>
    [Theory]
    [InlineData(eTutorialType.FIRST, null)]
    [InlineData(eTutorialType.TIME_AND_SIZE, null)]
    [InlineData(eTutorialType.BOOSTER_SPEEDUP_INGAME, eOption.LOCK_STAGE_SPEEDUP)]
    [InlineData(eTutorialType.FEVER_2, eOption.LOCK_STAGE_FEVER)]
    public void Whoever_leaves_in_the_middle_of_a_lesson_is_free_and_gets_it_again(eTutorialType lesson, eOption? level)
    {
        Enter(LevelOf(lesson, level));
        var pool = SpawnPool.Named(nameof(ePoolType.UI));
        for (int cut = 0; !IsKnown(lesson); cut += 23)
        {
            Assert.True(cut < Longest);
            Assert.Equal(lesson, Current);
            Learn(lesson, cut);
            InGameManager.Inst.Clear();
            AssertFree();
            Assert.Empty(Manager.Object.Components.OfType<HoleLesson>());
            Assert.False(Manager.IsInCondition(lesson));
            PopupManager.Hide(ePopupType.CONTENT_INTRODUCE);
            Frames(30); // bubbles fade away
            Assert.Equal(0, pool.Outside);
            Assert.DoesNotContain(pool.Transform.Children, spare => spare.Object.Get<CanvasGroup>() is { Alpha: < 1 }); // the next lesson speaks with them
            AssertFree();
            if (!IsKnown(lesson)) Enter(Facade.stage);
        }
        Assert.Empty(Errors);
    }

    [Fact]
    public void What_a_lesson_says_makes_way_for_the_finger()
    {
        Enter(Stage(eOption.LOCK_STAGE_SPEEDUP));
        Frames(30);
        var said = Manager.UI.Object.GetBelow<TutorialSpeechBubble>()!;
        var bubble = ((UIRect)said.Transform).WorldCentre;
        Touches.Press(0, new(bubble.X, bubble.Y));
        Frame();
        Touches.Move(0, new(bubble.X + 60, bubble.Y));
        Frames(2);
        Assert.Equal(System.Numerics.Vector2.UnitX, InGameUI.Inst.Joystick.Input);
        Assert.Equal(1, said.Get<CanvasGroup>()!.Alpha);
        Frames(300);
        Assert.Equal(0, said.Get<CanvasGroup>()!.Alpha);
    }

    [Fact]
    public void The_dark_goes_with_the_first_toy()
    {
        Enter(1);
        UIJoystick.Steered = new(1, 0);
        Frames(10);
        UIJoystick.Steered = default;
        var night = Scenes.FindObject("Night")!.Get<CanvasGroup>()!;
        Frames(60);
        Assert.Equal(1, night.Alpha);
        Swallow(Battle.Map.Props.Find(prop => !Battle.Missions.ContainsKey(prop.Prop.propId)) ?? Battle.Map.Props[0]);
        Frames(60);
        Assert.Equal((eTutorialType.FIRST, 0), (Current, night.Alpha));
    }

    /// <summary>A finger that couldn't wait has already set the countdown going.</summary>
    [Theory]
    [InlineData(eTutorialType.TIME_AND_SIZE, null)]
    [InlineData(eTutorialType.FEVER_2, eOption.LOCK_STAGE_FEVER)]
    public void The_battle_stands_still_while_one_reads(eTutorialType lesson, eOption? level)
    {
        Enter(LevelOf(lesson, level));
        Battle.TryStartTimer();
        Frames(2);
        float left = Battle.Timer.LeftTime;
        Frames(90);
        Assert.Equal(left, Battle.Timer.LeftTime);
        for (int i = 0; i < 240; i++)
        {
            Press("TutorialSpeechBubble.OnClickNext");
            Advance();
        }
        Assert.True(Battle.Timer.LeftTime < left - .5f);
    }

    [Fact]
    public void Who_meets_a_danger_has_been_warned()
    {
        Level[] levels = [.. Towns.All.Select(town => town.ToLevel())];
        Assert.Equal(Stage(eOption.LOCK_STAGE_BOMB), Array.FindIndex(levels, level => level.bMax > 0) + 1);
        Assert.Equal(Stage(eOption.LOCK_STAGE_TNT), Array.FindIndex(levels, level => level.PropIds.Contains(nameof(eSpecialProp.Special_TNT))) + 1);
    }

    [Fact]
    public void A_booster_is_introduced_in_the_lobby()
    {
        const eTutorialType lesson = eTutorialType.BOOSTER_SPEEDUP_OUTGAME;
        Sample.Own(eItem.ITEM_SPEEDUP, 0);
        Sample.Under(ePopupType.NONE).Place();
        HoleLessons.LendForTheLobby();
        Frames(10);
        Assert.False(Manager.IsInCondition(lesson));

        Manager.CallTutorial(lesson);
        Frames(40);
        Press("UIConditionalButton.OnClick"); // too early
        Frames(60);
        Assert.NotNull(Targets.Find("UIConditionalButton.OnClick"));
        Manager.ResetTutorial();
        Assert.True(PopupManager.IsOpened(ePopupType.CONTENT_INTRODUCE));
        AssertFree();

        Manager.CallTutorial(lesson);
        for (int i = 0; i < 600 && Manager.IsPlaying; i++) Advance();
        AssertFree();
        Assert.True(IsKnown(lesson));
        Assert.Empty(PopupManager.Opened);
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_back_key_pauses_under_a_lesson_too()
    {
        Enter(Stage(eOption.TUTORIAL_GOLD_CARD));
        Assert.True(Manager.IsPlaying);
        Frames(60);
        Keys.PressBack();
        Frames(60);
        Assert.True(PopupManager.IsOpened(ePopupType.PAUSE));
    }
}
