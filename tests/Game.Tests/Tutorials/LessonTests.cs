using Engine;
using Game.Tests.Stage;
using Zanth.Module;

namespace Game.Tests.Tutorials;

/// <summary>Lessons around the stages: each is given once, and none keeps the player when something goes wrong.</summary>
public sealed class LessonTests : StageTest
{
    /// <summary>More than any lesson takes when the player follows it.</summary>
    const int Longest = 300;

    static TutorialManager Manager => TutorialManager.Inst;

    static bool IsKnown(eTutorialType lesson) => PDManager.Data.Tutorial.HasId(lesson);

    public static TheoryData<eTutorialType, eOption> OnTheWayIntoALevel => new()
    {
        { eTutorialType.BOOSTER_SIZEUP, eOption.LOCK_BOOST_SIZEUP }, { eTutorialType.DIFFICCULT, eOption.TUTORIAL_DIFICCULT },
        { eTutorialType.BOOSTER_TIMEUP, eOption.LOCK_BOOST_TIMEUP }, { eTutorialType.WINNING_STREAK, eOption.LOCK_STAGE_WINNING_STREAK },
    };

    static void Open(eOption unlock)
    {
        Facade.stage = (int)SpecCall.Option(unlock);
        Sample.Own(eItem.BOOST_TIMEUP, 1);
        Sample.Own(eItem.BOOST_SIZEUP, 1);
        PopupManager.Show(ePopupType.LOBBY_START).RunAlone();
    }

    void Learn(int frames)
    {
        for (int i = 1; i <= frames; i++)
        {
            if (i % 20 == 0) Learner.Follow();
            Frame();
        }
    }

    static void AssertFree()
    {
        Assert.False(Manager.IsPlaying || Manager.UI.Object.IsActive);
        Assert.Equal(1, TimeSystem.Inst.GetTimeScale(eTimeScale.TUTORIAL));
        Assert.Null(Scenes.FindObject("Opening"));
    }

    [Theory]
    [MemberData(nameof(OnTheWayIntoALevel))]
    public void Who_follows_a_lesson_knows_it_for_good(eTutorialType lesson, eOption unlock)
    {
        Open(unlock);
        Frames(2);
        Assert.Equal(lesson, Manager.CurPlayingTutorial?.tutorialType);
        Learn(Longest);
        AssertFree();
        Assert.True(IsKnown(lesson));
        PopupManager.Hide(ePopupType.LOBBY_START_INTRO);
        Frames(30);
        Open(unlock);
        Frames(2);
        AssertFree();
        Assert.Empty(Errors);
    }

    [Theory]
    [MemberData(nameof(OnTheWayIntoALevel))]
    public void Whoever_is_torn_out_of_a_lesson_is_free_and_gets_it_again(eTutorialType lesson, eOption unlock)
    {
        int lent = SpawnPool.Named(nameof(ePoolType.UI)).Outside;
        for (int cut = 0; cut <= Longest; cut++)
        {
            Open(unlock);
            Frames(2);
            Assert.Equal(lesson, Manager.CurPlayingTutorial?.tutorialType);
            Learn(cut);
            Manager.ResetTutorial();
            AssertFree();
            Frames(20);
            AssertFree();
            Assert.Equal(lent, SpawnPool.Named(nameof(ePoolType.UI)).Outside);
            PopupManager.Hide(ePopupType.LOBBY_START_INTRO);
            PopupLobbyStart.BoostList.Clear();
            if (!IsKnown(lesson)) continue;
            Assert.True(cut > 40);
            break;
        }
        Assert.True(IsKnown(lesson));
        Assert.Empty(Errors);
    }

    public static TheoryData<string, Action> Mishaps => new()
    {
        { "the popup closes", () => PopupManager.Hide(ePopupType.LOBBY_START) },
        { "bad news lies over it", () => PopupManager.ShowNetworkErrorPopup("", 14).RunAlone() },
        { "a stage begins", () => Facade.IsGameStart = true },
        { "there is nothing left to take along", () => Sample.Own(eItem.BOOST_SIZEUP, 0) },
        { "the thing itself vanishes", () => PopupManager.GetPopup<PopupLobbyStart>()!.lobbyBoostView.sizeUp.root.Active = false },
        { "another lesson has no script", () => Manager.CallTutorial(eTutorialType.BOOSTER_NAVIGATION_OUTGAME) },
    };

    [Theory]
    [MemberData(nameof(Mishaps))]
    public void A_lesson_that_can_not_go_on_gives_way(string what, Action happens)
    {
        foreach (int frames in (int[])[5, 80]) // before anything is framed, and then
        {
            Facade.IsGameStart = false;
            Open(eOption.LOCK_BOOST_SIZEUP);
            Frames(frames);
            Assert.True(Manager.IsPlaying, what);
            happens();
            Frames(60);
            AssertFree();
            Assert.False(IsKnown(eTutorialType.BOOSTER_SIZEUP));
            PopupManager.DestroyAll();
            Frames(2);
        }
        Assert.Empty(Errors);
    }

    [Fact]
    public void Only_what_is_framed_can_be_touched()
    {
        Open(eOption.LOCK_BOOST_SIZEUP);
        Frames(90);
        var popup = PopupManager.GetPopup<PopupLobbyStart>()!;
        var cell = popup.lobbyBoostView.sizeUp.root.Rect;
        var frame = (UIRect)Scenes.FindObject("Opening")!.Transform;
        Assert.InRange((frame.WorldCentre - cell.WorldCentre).Length(), 0, 10); // it also holds the badge that hangs out below
        foreach (var part in popup.Object.GetAllBelow<Button>().Where(button => button.Object != cell.Object))
            Tap(new System.Numerics.Vector2(((UIRect)part.Transform).WorldCentre.X, ((UIRect)part.Transform).WorldCentre.Y));
        Keys.PressBack();
        Frames(30);
        Assert.Equal([ePopupType.LOBBY_START], PopupManager.Opened);
        Assert.True(Manager.IsPlaying);
        Learner.Follow();
        Frames(3);
        Assert.Equal([eItem.BOOST_SIZEUP], PopupLobbyStart.BoostList);
        AssertFree();
    }

    [Fact]
    public void A_step_that_fails_is_told_and_ends_the_lesson()
    {
        Manager.Object.Add(new Broken());
        Manager.CallTutorial(eTutorialType.FIRST);
        AssertFree();
        TakeOut("Nothing in sight is a target for step 0");
    }

    [Fact]
    public void A_lesson_writes_what_it_has_to_say_and_a_tap_does_not_cut_it_short()
    {
        Manager.Object.Add(new Written());
        Manager.CallTutorial(eTutorialType.FIRST);
        var dialogue = Manager.UI.Dialogue;
        var middle = new System.Numerics.Vector2(540, 900);
        for (int step = 0; step < 2; step++)
        {
            Frames(5);
            Tap(middle);
            Assert.True(Manager.IsPlaying && dialogue.IsTypingDesc);
            Frames(30);
            Assert.True(Manager.IsPlaying && !dialogue.IsTypingDesc);
            Tap(middle);
        }
        Frames(2);
        AssertFree();
        Assert.True(dialogue.IsDone && IsKnown(eTutorialType.FIRST));
    }

    [Fact]
    public void A_bubble_can_be_placed_on_its_panel()
    {
        Manager.UI.Object.Active = true;
        var bubble = Manager.SpawnSpeechBubble(ePoolUi.Tutorial_SpeechBubble, new(700, 250));
        bubble.SetAnchoredPosition(new(40, 300), eTutorialArrowType.NONE, offset: new(0, 20));
        Assert.Equal(new(40, 320), ((UIRect)bubble.Transform).AnchoredPosition);
    }

    sealed class Written : TutorialBase
    {
        public override eTutorialType tutorialType => eTutorialType.FIRST;
        public override bool IsDue => true;

        protected override TutorialStep[] listFlow => [Say("Tap three alike!"), Say("<color=#FF0000>Well done!</color>"), FlowEnd];

        static TutorialStep Say(string text) => lesson => Manager.UI.Dialogue.ShowWaitTouch(TutorialDialogueUI.ePosType.BOTTOM, text, lesson);
    }

    /// <summary>Looks for a target that is nowhere.</summary>
    sealed class Broken : TutorialBase
    {
        public override eTutorialType tutorialType => eTutorialType.FIRST;
        public override bool IsDue => true;
        protected override TutorialStep[] listFlow => [_ => { Manager.ActivateTutorialElement(tutorialType, 0); return Task.CompletedTask; }];
    }
}
