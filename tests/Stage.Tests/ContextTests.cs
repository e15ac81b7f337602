using Dunnick.InGame;
using Dunnick.InGame.Prop;
using Dunnick.InGame.State;
using Dunnick.InGame.Touch;
using Engine;
using R3;

namespace Game.Tests.Stage;

public class ContextTests : StageTest
{
    [Fact]
    public void Goals_count_what_lands_and_give_it_back()
    {
        Play(10);
        var goal = Context.Missions![0];
        var changes = new List<int>();
        using var listening = Context.Events.OnMissionChanged.Subscribe(change => changes.Add(change.Delta));
        var prop = Take('E');
        Assert.Equal(0, goal.CurrentCount);
        Frames(30);
        Assert.Equal(1, goal.CurrentCount);
        Context.SlotController.PopLastSlottedProp()!.PopFromSlot().RunAlone();
        Frames(20);
        Assert.False(prop.IsTouchable || prop.IsInField);
        Frames(15);
        Assert.True(prop.IsTouchable && prop.IsInField);
        Assert.Equal(0, goal.CurrentCount);
        Assert.Equal([-1, 1], changes);
        Context.DecreaseMissionCount(Kind('C'), 1); // nobody asked for these
        Assert.Equal(2, changes.Count);
    }

    [Theory]
    [InlineData(0)] // lies in the field
    [InlineData(10)] // flies
    [InlineData(60)] // has landed, and was counted then
    public void A_toy_that_a_booster_takes_counts_once_wherever_it_is(int frames)
    {
        Play(10);
        foreach (Action<InGameNormalProp> take in (Action<InGameNormalProp>[])[prop => prop.RemoveFromItem(), prop => prop.RemoveFromVacuum(default)])
        {
            int before = Context.Missions![0].CurrentCount;
            var prop = frames > 0 ? Take('E') : Lying('E');
            Frames(frames);
            prop.TargetedByItem();
            take(prop);
            Frames(60);
            Assert.Equal(before + 1, Context.Missions![0].CurrentCount);
            Assert.True(prop.IsDestroyed && !prop.Object.Active);
        }
    }

    [Fact]
    public void The_clock_stands_while_the_stage_is_paused_or_frozen_and_never_falls_below_nothing()
    {
        Play(10);
        float Passed(Action change)
        {
            change();
            float before = Context.LimitTime;
            Frames(60);
            return before - Context.LimitTime;
        }
        Assert.Equal(1, Passed(() => { }), .02f);
        Assert.Equal(0, Passed(() => Context.IsGamePaused = true));
        Context.IsGamePaused = false;
        Assert.Equal(0, Passed(Context.StartFreezeTimer));
        Context.StopFreezeTimer();
        Context.DecreaseLimitTime(Context.LimitTime - 9);
        Assert.True(Context.InGameUI.TimeWarningEffect.Active);
        Context.AddLimitTime(100);
        Frame();
        Assert.False(Context.InGameUI.TimeWarningEffect.Active);
        Context.DecreaseLimitTime(1000);
        Assert.Equal(0, Context.LimitTime);
        Assert.Equal(1, Context.GetCurrentStarCount());
        Frame();
        Assert.Equal(eFailType.TIMEOUT, Result);
    }

    [Theory]
    [InlineData(.5f, .5f)]
    [InlineData(0, 0)]
    [InlineData(1.5f, 1)] // more than the stage began with
    public void The_bar_below_the_countdown_shows_how_much_of_the_time_is_left(float left, float shown)
    {
        Play(10);
        Context.AddLimitTime(left * Context.EnterInfo!.StageInfo.TimeLimitSec - Context.LimitTime);
        Context.IsGamePaused = true;
        Frames(10);
        Assert.Equal(shown, Context.InGameUI.TimerNode.timerGauge.Share, .01f);
    }

    [Fact]
    public void The_last_goal_wins_although_the_time_is_up()
    {
        Play(10);
        foreach (var goal in Context.Missions!) Context.DecreaseMissionCount(goal.PropType, goal.MissionCount);
        Context.DecreaseLimitTime(1000);
        Frames(120);
        Assert.Equal(eFailType.NONE, Result);
    }

    [Fact]
    public async Task Two_restarts_in_a_row_make_one_stage()
    {
        Play(10);
        int toys = Context.AllProps!.Count;
        foreach (char kind in "ABCDEFA") Take(kind);
        Frames(60);
        Context.SlotController.RunClearAllSlotsAsync().RunAlone();
        Frames(30);
        InGameManager.Inst.RestartScene();
        Frames(10);
        InGameManager.Inst.RestartScene();
        Assert.False(await InGameManager.Inst.StartScene());
        FramesUntil(() => InGameManager.Inst.CurrentFlowState is FlowStateInGamePlay, 5);
        Take('A');
        Frames(200); // the broom of the first round would have come to its end
        Assert.Equal(toys, Context.AllProps!.Count);
        Assert.Single(Context.SlotController.PropsInSlot);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Ten_retries_leave_nothing_behind()
    {
        Play(10);
        (int, int, int, int) Round()
        {
            Take('B');
            Frames(30);
            Context.SlotController.PopLastSlottedProp()!.PopFromSlot().RunAlone();
            Frames(40);
            foreach (char kind in "AABCA") Take(kind);
            Frames(32); // in the middle of a merge
            InGameManager.Inst.RestartScene();
            FramesUntil(() => Context.AllProps is { Count: > 0 }, 5);
            Frames(60);
            var frame = Dump.Take()["frame"]!;
            return ((int)frame["objects"]!, (int)frame["listeners"]!, (int)frame["waits"]!, TouchManager.Inst.Listeners);
        }
        Round();
        var first = Round();
        for (int i = 0; i < 8; i++) Assert.Equal(first, Round());
        Assert.Empty(Errors);
    }
}
