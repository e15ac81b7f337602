using Brasswick.gRPC;
using Dunnick.InGame;
using Dunnick.InGame.State;
using Engine;
using static Dunnick.InGame.Tutorial.InGameTutorial;

namespace Game.Tests.Stage;

public class TutorialTests : StageTest
{
    static readonly int lit = Layers.Number("TutorialObject");

    static TutorialType Taught => Context.Tutorial.Current;

    /// <summary>Goes along with the lesson until it is over, or for so many frames.</summary>
    void Learn(int frames = 600)
    {
        for (int i = 0; i < frames && Context.Tutorial.IsTutorialRunning; i++)
        {
            if (i % 20 == 19) Pupil.Follow(Context);
            Frame();
        }
    }

    void AssertFree()
    {
        Assert.False(Context.Tutorial.IsTutorialRunning);
        Frames(2);
        Assert.DoesNotContain(Scenes.FindAll<Transform>(), part => part.Object.Name is "WorldDimmed" or "Talk" or "Look" or "TutorialCamera");
        Assert.Equal(CanvasMode.Overlay, Context.InGameUI.InGameUICanvas.Mode);
        Assert.All(Context.InGameUI.boosterNodes, node => Assert.True(node.Object.Layer != lit && !node.fingerArrow.Active && node.Get<Canvas>() == null));
        Assert.Equal(0, PopupManager.AllStackCount);
        float clock = Context.LimitTime;
        int taken = Context.SlotController.PropsInSlot.Count;
        FramesUntil(() => Context.AllProps!.Exists(prop => prop.IsInField && prop.IsIdle && Tap(prop)), 3);
        Assert.Equal(taken + 1, Context.SlotController.PropsInSlot.Count);
        Assert.True(Context.LimitTime < clock);
    }

    [Theory]
    [InlineData(1, TutorialType.SelectProp)]
    [InlineData(2, TutorialType.Timer)]
    [InlineData(3, TutorialType.Sorting)]
    [InlineData(4, TutorialType.Booster_Vacuum)]
    [InlineData(6, TutorialType.Booster_Spring)]
    [InlineData(8, TutorialType.Booster_Fan)]
    [InlineData(11, TutorialType.Booster_IceGun)]
    public void Who_follows_a_lesson_gets_through_it_and_who_leaves_it_anywhere_is_free(int stage, TutorialType lesson)
    {
        Enter(stage);
        Learn(50);
        Enter(stage); // the scene itself may go, too
        for (int cut = 1; ; cut += 23)
        {
            Assert.Equal(lesson, Taught);
            float clock = Context.LimitTime;
            Learn(cut);
            if (!Context.Tutorial.IsTutorialRunning) break;
            Assert.Equal(clock, Context.LimitTime);
            InGameManager.Inst.RestartScene();
            FramesUntil(() => InGameManager.Inst.CurrentFlowState == null, 1);
            FramesUntil(() => InGameManager.Inst.CurrentFlowState is FlowStateInGamePlay, 20);
            if (cut % 2 == 0) continue; // learns on at once
            Context.Tutorial.KillTutorial();
            AssertFree();
            Context.Tutorial.RunTutorial(Context, (int)lesson);
        }
        Frames(150); // a booster may still be at work
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_next_explanation_comes_with_its_sound_and_the_stage_stays_dark()
    {
        Enter(1);
        Frames(60);
        float full = Content.Interface.Lights.VeilColour.Alpha / 255f;
        for (int i = 0; Alpha("Look") < 1; i++)
        {
            Assert.True(i < 600);
            Assert.Equal(1 - full, (1 - full * Alpha("WorldDimmed")) * (1 - full * Alpha("Look")), .01f);
            if (i % 20 == 19) Pupil.Follow(Context);
            Frame();
        }
        Assert.Equal(2, Audio.Asked.Entries.Count(sound => sound == "sfx_show_tutorial"));

        static float Alpha(string layer) =>
            Scenes.FindAll<CanvasGroup>().FirstOrDefault(group => group.Object.Name == layer)?.Alpha ?? 0;
    }

    [Fact]
    public void Only_the_outlined_toys_can_be_touched()
    {
        Enter(1);
        Frames(60);
        foreach (char other in "BC") Pupil.Touch(Lying(other));
        Frames(5);
        Assert.Empty(Context.SlotController.PropsInSlot);
        Assert.Equal(3, Context.AllProps!.Count(prop => prop.propRenderer.Outline == 1));
        var toy = Lying('A');
        Pupil.Touch(toy, toRight: toy.propCollider.Bounds.Max.X - toy.Transform.Position.X + .25f); // a near miss counts here, too
        Frames(5);
        Assert.Single(Context.SlotController.PropsInSlot);
        Assert.Equal(2, Context.AllProps!.Count(prop => prop.propRenderer.Outline == 1));
    }

    [Fact]
    public void The_spring_waits_for_one_toy_and_lets_no_second_follow()
    {
        Enter(6);
        Frames(60);
        var first = Take('A');
        Take('B');
        Assert.Equal([first], Context.SlotController.PropsInSlot);
        FramesUntil(() => Context.InGameUI.boosterNodes.Any(node => node.Object.Layer == lit), 2);
        // A vacuum that was already at work takes the toy away: nothing is left to throw back.
        first.TargetedByItem();
        FramesUntil(() => !Context.Tutorial.IsTutorialRunning, 1);
        Take('B');
        Assert.Equal(2, Context.SlotController.PropsInSlot.Count);
    }

    [Fact]
    public void Who_goes_on_after_losing_and_who_owns_no_booster_is_taught_nothing()
    {
        Enter(2);
        Context.RetryCount = 1;
        InGameManager.Inst.AddNextState<FlowStateInGamePlay>();
        Frames(2);
        Assert.False(Context.Tutorial.IsTutorialRunning);

        InventoryInMemory.Instance.Clear();
        Context.Tutorial.RunTutorial(Context, (int)TutorialType.Booster_Fan);
        Assert.False(Context.Tutorial.IsTutorialRunning);
        Context.Tutorial.RunTutorial(Context, 8);
        Assert.False(Context.Tutorial.IsTutorialRunning);
    }
}
