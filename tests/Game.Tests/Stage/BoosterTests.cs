using Dunnick.InGame;
using Dunnick.InGame.Prop;
using Dunnick.InGame.State;
using Dunnick.InGame.UI;
using Engine;

namespace Game.Tests.Stage;

/// <summary>In stage 40 every booster is open, and none is free.</summary>
public class BoosterTests : StageTest
{
    static BoosterNode Node(eItem item) => Array.Find(Context.InGameUI.boosterNodes, node => node.itemType == item)!;

    void Use(eItem item)
    {
        var target = StageDump.Find($"{(int)item}")!.Value;
        Assert.True(target.IsReachable);
        Touches.Press(0, target.Pixel);
        Touches.Release(0, target.Pixel);
        Frames(3);
    }

    static string Amount(eItem item) => Node(item).uiSlotBattleItem.txtAmount.Text;

    [Fact]
    public void The_vacuum_takes_three_of_an_open_goal_and_counts_each_once()
    {
        Play(40);
        string before = Amount(eItem.ITEM_SPEEDUP);
        int had = Context.Missions!.Sum(mission => mission.CurrentCount);
        Use(eItem.ITEM_SPEEDUP);
        Use(eItem.ITEM_SPEEDUP); // busy
        Frames(180);
        Assert.Equal(had + 3, Context.Missions!.Sum(mission => mission.CurrentCount));
        Assert.Equal($"{int.Parse(before) - 1}", Amount(eItem.ITEM_SPEEDUP));
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_spring_gives_the_last_toy_back_and_does_nothing_for_an_empty_rack()
    {
        Play(40);
        Use(eItem.ITEM_NAVIGATION);
        Assert.Equal("3", Amount(eItem.ITEM_NAVIGATION));
        Take('A');
        var last = Take('B');
        Frames(40);
        Use(eItem.ITEM_NAVIGATION);
        Frames(140);
        Assert.Single(Context.SlotController.PropsInSlot);
        Assert.True(last is { IsInField: true, IsIdle: true });
        Assert.InRange(last.Transform.Position.Z, -StageLayout.HalfDepth, StageLayout.HalfDepth);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Shots_of_the_ice_gun_add_up_and_stand_still_in_a_pause()
    {
        Play(40);
        float seconds = (float)SpecCall.Option(eOption.SPEICAL_PROP_STOPWATCH_DURATION);
        Use(eItem.ITEM_STOPWATCH);
        float clock = Context.LimitTime;
        Frames(90);
        Use(eItem.ITEM_STOPWATCH);
        Context.IsGamePaused = true;
        Frames(600);
        Context.IsGamePaused = false;
        Frames((int)(2 * seconds * 60) - 60);
        Assert.Equal(clock, Context.LimitTime);
        Assert.True(Context.InGameUI.HudItemFreezingBeam.Object.Active);
        Frames(180);
        Assert.InRange(clock - Context.LimitTime, .5f, 3);
        Assert.False(Context.InGameUI.HudItemFreezingBeam.Object.Active);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Locked_boosters_and_fingers_that_slide_away_use_nothing()
    {
        Play(1);
        Use(eItem.ITEM_SMALLIZE);
        Assert.True(Node(eItem.ITEM_SMALLIZE).uiSlotBattleItem.goLock.Active);
        InGameManager.Inst.EndScene();
        Play(40);
        var pixel = StageDump.Find("110001")!.Value.Pixel;
        Touches.Press(0, pixel);
        Frames(2);
        Touches.Move(0, pixel + new System.Numerics.Vector2(40, 0));
        Frames(2);
        Touches.Release(0, pixel);
        Frames(3);
        Assert.Equal("3", Amount(eItem.ITEM_SMALLIZE));
    }

    [Fact]
    public void Tickets_rockets_and_sandglasses_do_their_own_thing()
    {
        Play(40);
        Context.GenerateSpecialProps(PropType.Ticket_2, 2);
        Context.GenerateSpecialProps(PropType.Booster_Rocket, 1);
        Context.GenerateSpecialProps(PropType.Booster_Time, 1);
        Frames(90);
        int lying = Context.AllProps!.Count(prop => !prop.IsDestroyed);
        float clock = Context.LimitTime;
        foreach (var special in Context.AllSpecialProps!.Cast<SelectableProp>())
        {
            special.TouchBegan(default);
            special.TouchEnded(default, default);
        }
        Frames(60);
        Assert.Equal(2, Context.TicketGatheredCount);
        Assert.True(Context.LimitTime > clock);
        Frames(300);
        Assert.Equal(lying - 3, Context.AllProps!.Count(prop => !prop.IsDestroyed));
        Assert.All(Context.AllSpecialProps!, special => Assert.False(special.Object.Active));
        Assert.Empty(Context.SlotController.PropsInSlot);
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_chance_that_was_paid_for_gives_time_and_room(bool withAd)
    {
        Play(40);
        Context.IsGamePaused = true; // so that both happen at once
        foreach (char kind in "ABCDEFA") Take(kind);
        Frames(45);
        Context.DecreaseLimitTime(1000);
        Context.IsGamePaused = false;
        Frames(30);
        Assert.Equal(eFailType.TIMEOUT, Result);
        var lost = (FlowStateInGameFail)InGameManager.Inst.CurrentFlowState!;
        lost.Continue(withAd);
        lost.Continue(withAd);
        FramesUntil(() => InGameManager.Inst.CurrentFlowState is FlowStateInGamePlay, 8);
        Assert.Equal(1, Context.RetryCount);
        Assert.InRange(Context.LimitTime, 5, 100);
        Frames(30);
        Assert.IsType<FlowStateInGamePlay>(InGameManager.Inst.CurrentFlowState);
        Assert.Empty(Errors);
    }
}
