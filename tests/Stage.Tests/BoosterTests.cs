using Brasswick.gRPC;
using Dunnick.InGame;
using Dunnick.InGame.Prop;
using Dunnick.InGame.State;
using Dunnick.InGame.Touch;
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

    [Fact]
    public void The_vacuum_takes_three_of_an_open_goal_and_counts_each_once()
    {
        Play(40);
        int had = Context.Missions!.Sum(mission => mission.CurrentCount);
        Use(eItem.ITEM_SPEEDUP);
        Use(eItem.ITEM_SPEEDUP); // busy
        Frames(180);
        Assert.Equal(had + 3, Context.Missions!.Sum(mission => mission.CurrentCount));
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_slot_looks_empty_when_the_vacuum_has_taken_its_toy()
    {
        Play(40);
        var toy = Context.AllProps![0];
        toy.TouchBegan(default);
        toy.TouchEnded(default, default);
        Frames(90);
        var shadow = Context.SlotController.GetSlot(0)!.Object.Find("Shadow")!;
        Assert.True(shadow.IsActive);
        toy.RemoveFromVacuum(default);
        Frames(90);
        Assert.False(shadow.IsActive);
    }

    [Theory]
    [InlineData("a toy, and the time is over", 1, eFailType.NONE)]
    [InlineData("a toy, and the time is over", 2, eFailType.TIMEOUT)]
    [InlineData("the vacuum, and the time is over", 3, eFailType.NONE)]
    [InlineData("the vacuum, and the rack is full", 3, eFailType.NONE)]
    [InlineData("the vacuum, and the rack is full", 4, eFailType.BOMB)]
    [InlineData("a sandglass, and the time is over", 1, null)]
    public void What_was_taken_in_time_still_counts(string underWay, int missing, eFailType? result)
    {
        Play(40);
        Context.GenerateSpecialProps(PropType.Booster_Time, 1);
        Frames(90);
        var goal = Context.Missions![0];
        foreach (var mission in Context.Missions) Context.DecreaseMissionCount(mission.PropType, mission.Remaining);
        Context.IncreaseMissionCount(goal.PropType, missing);
        if (underWay.StartsWith("the vacuum")) Use(eItem.ITEM_SPEEDUP);
        else
        {
            SelectableProp taken = underWay.StartsWith("a toy")
                ? Context.AllProps!.First(prop => prop.PropType == goal.PropType) : (SelectableProp)Context.AllSpecialProps![0];
            taken.TouchBegan(default);
            taken.TouchEnded(default, default);
        }
        if (underWay.EndsWith("the time is over")) Context.DecreaseLimitTime(1000);
        else
        {
            var others = Context.AllProps!.Where(prop => prop.PropType != goal.PropType).GroupBy(prop => prop.PropType).SelectMany(kind => kind.Take(2));
            foreach (var prop in others.Take(Context.SlotController.MaxSlotCount).ToArray()) Context.EventPublisher.PropClickedSubject.OnNext(prop);
            FramesUntil(Context.SlotController.IsSlotFull, 1);
        }
        Frame();
        Assert.Null(Result);
        int taps = UIBattleItem.Total;
        Use(eItem.ITEM_SMALLIZE); // too late
        Assert.Equal(taps, UIBattleItem.Total);
        if (result == null) Frames(120);
        else FramesUntil(() => Result != null, 5);
        Assert.Equal(result, Result);
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_spring_gives_the_last_toy_back_and_does_nothing_for_an_empty_rack()
    {
        Play(40);
        Use(eItem.ITEM_NAVIGATION);
        Assert.Equal(0, UIBattleItem.Total);
        Take('A');
        var last = Take('B');
        Frames(40);
        Use(eItem.ITEM_NAVIGATION);
        Frames(140);
        Assert.Single(Context.SlotController.PropsInSlot);
        Assert.True(last is { IsInField: true, IsIdle: true });
        Assert.InRange(last.Transform.Position.Z, -StageLayout.HalfDepth, 1.5f); // near its rack, where the player looks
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
    public void A_shot_in_the_last_moment_of_the_frost_counts_in_full()
    {
        Play(40);
        Use(eItem.ITEM_STOPWATCH);
        while (Context.InGameUI.HudItemFreezingBeam.twoDirectionGauge.AnchorMin.X < .5f) Frame();
        float clock = Context.LimitTime;
        ITouchListener button = Node(eItem.ITEM_STOPWATCH);
        button.TouchBegan(default);
        button.TouchEnded(default, default);
        Frames((int)SpecCall.Option(eOption.SPEICAL_PROP_STOPWATCH_DURATION) * 60);
        Assert.Equal(clock, Context.LimitTime);
    }

    [Fact]
    public void The_frost_waits_while_the_player_thinks_about_going_on()
    {
        Play(40);
        Use(eItem.ITEM_STOPWATCH);
        float clock = Context.LimitTime;
        foreach (char kind in "ABCDEFA") Take(kind);
        FramesUntil(() => Result == eFailType.BOMB, 3);
        Frames(900);
        ((FlowStateInGameFail)InGameManager.Inst.CurrentFlowState!).Continue(withAd: true);
        FramesUntil(() => InGameManager.Inst.CurrentFlowState is FlowStateInGamePlay, 8);
        Frames(60);
        Assert.Equal(clock, Context.LimitTime);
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
        Assert.Equal(0, UIBattleItem.Total);
        foreach (bool isLocked in (bool[])[true, false])
        {
            UIBattleItem.IsLock = isLocked;
            Frames(30); // no double click
            Use(eItem.ITEM_SMALLIZE);
            Assert.Equal(isLocked ? 0 : 1, UIBattleItem.Total);
        }
    }

    [Fact]
    public void A_double_click_on_a_booster_that_is_used_up_leaves_its_offer_open()
    {
        Play(40);
        InventoryInMemory.Instance.Clear();
        var booster = StageDump.Find($"{(int)eItem.ITEM_SMALLIZE}")!.Value.Pixel;
        for (int i = 0; i < 2; i++)
        {
            Tap(booster);
            Frames(6);
        }
        Assert.True(PopupManager.IsOpened(ePopupType.LOBBY_BOOSTER_BUY));
        Frames(30);
        Tap(booster);
        Assert.False(PopupManager.IsOpened(ePopupType.LOBBY_BOOSTER_BUY));
    }

    [Fact]
    public void Whoever_goes_on_tapping_toys_when_a_booster_has_run_out_buys_none()
    {
        Play(40);
        InventoryInMemory.Instance.Clear();
        Use(eItem.ITEM_SMALLIZE);
        for (int i = 0; i < 2; i++)
        {
            Frames(15);
            Tap("PopupBoosterBuy.OnClickBuy");
            Assert.False(PopupManager.IsOpened(ePopupType.SHOP)); // buying leads there without gold
        }
        Frames(30);
        Tap("PopupBoosterBuy.OnClickBuy");
        Assert.True(PopupManager.IsOpened(ePopupType.SHOP));
    }

    [Fact]
    public void A_slot_can_be_held_back_framed_and_shown_with_another_amount()
    {
        Play(40);
        var slot = Node(eItem.ITEM_SMALLIZE).uiSlotBattleItem;
        var place = slot.Transform.Position;
        slot.SetTutorialActive(true);
        slot.SetLock(true);
        slot.SetAmountForce(0);
        Use(eItem.ITEM_SMALLIZE);
        Assert.Equal((0, true, place), (UIBattleItem.Total, slot.goAdd.Active, slot.Transform.Position));
        slot.SetLock(false);
        Frames(30); // no double click
        Use(eItem.ITEM_SMALLIZE);
        Assert.Equal((1, false), (UIBattleItem.Total, slot.goAdd.Active));
    }

    [Fact]
    public void Nothing_goes_on_behind_the_shop_even_while_it_slides_in()
    {
        Play(40);
        InventoryInMemory.Instance.Clear(); // neither boosters nor coins
        Use(eItem.ITEM_SMALLIZE);
        Frames(60);
        var close = Targets.Find("PopupBoosterBuy.Hide")!.Value.Pixel;
        Tap("PopupBoosterBuy.OnClickBuy");
        Tap(close);
        Frames(60);
        Assert.Equal([ePopupType.LOBBY_BOOSTER_BUY, ePopupType.SHOP], PopupManager.Opened);
        Assert.True(Context.IsGamePaused);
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

    [Fact]
    public void Room_that_was_paid_for_is_made_even_without_a_broom()
    {
        const string broom = "VFX/Prefabs/gameover_slotclean.prefab";
        var template = Assets.Get<Template>(broom)!;
        Play(40);
        foreach (char kind in "ABCDEFA") Take(kind);
        InGameNormalProp[] taken = [.. Context.SlotController.PropsInSlot];
        FramesUntil(() => Result == eFailType.BOMB, 2);
        Assets.Register<Template>(broom, () => throw new InvalidDataException("There is no broom."));
        ((FlowStateInGameFail)InGameManager.Inst.CurrentFlowState!).Continue(withAd: false);
        Frames(60);
        Assets.Register(broom, () => template);
        Assert.IsType<FlowStateInGamePlay>(InGameManager.Inst.CurrentFlowState);
        Assert.All(taken, toy => Assert.True(toy is { IsInField: true, IsTouchable: true }));
        TakeOut("There is no broom.");
        TakeOut("Transform Pool given Prefab does not have Transform");
    }

    [Fact]
    public void The_fan_loses_no_toy()
    {
        Play(Facade.Spec.StageInfo.All.MaxBy(stage => stage.StagePropList.Sum(entry => entry.propCount))!.StageId);
        Context.IsGamePaused = true; // the clock would run out
        for (int use = 0; use < 120; use++)
        {
            Assets.Instantiate("VFX/Prefabs/Fx_Windblower.prefab", Context.StageRoot.Object);
            Frames(12); // one gust after another, without a rest
            foreach (var wind in Context.StageRoot.Children.Where(child => child.Object.Name == "Wind").ToArray()) wind.Object.Destroy();
            foreach (var prop in Context.AllProps!) Assert.True(IsInside(prop), $"{prop} is at {prop.Transform.Position} after {use} uses");
        }

        static bool IsInside(InGameNormalProp prop) => prop.Transform.Position is var at
            && MathF.Abs(at.X) < StageLayout.HalfWidth + 1 && MathF.Abs(at.Z) < StageLayout.HalfDepth + 1 && at.Y > StageLayout.Lowest;
    }

    [Theory]
    [InlineData(2)]
    [InlineData(20)]
    [InlineData(40)]
    [InlineData(70)]
    public void Leaving_in_the_middle_of_everything_leaves_nothing_behind(int frames)
    {
        Play(40);
        (int, int, int, int, float) Round(int length)
        {
            foreach (char kind in "AABBC") Take(kind);
            Frames(30);
            Take('A');
            Context.GenerateSpecialProps(PropType.Booster_Rocket, 1);
            Context.GenerateSpecialProps(PropType.Booster_Time, 1);
            Context.GenerateSpecialProps(PropType.Ticket_1, 1);
            Frames(1);
            foreach (var special in Context.AllSpecialProps!.Cast<SelectableProp>())
            {
                special.TouchBegan(default);
                special.TouchEnded(default, default);
            }
            foreach (var node in Context.InGameUI.boosterNodes) Use(node.itemType);
            Frames(length);
            InGameManager.Inst.EndScene();
            Frames(60);
            var frame = Dump.Take()["frame"]!;
            Assert.Equal(1, Time.Scale);
            Assert.Empty(Context.StageRoot.Children);
            InGameManager.Inst.StartScene().RunAlone();
            FramesUntil(() => InGameManager.Inst.CurrentFlowState is FlowStateInGamePlay, 5);
            float clock = Context.LimitTime;
            Frames(60);
            return ((int)frame["objects"]!, (int)frame["listeners"]!, (int)frame["waits"]!, TouchManager.Inst.Listeners, clock - Context.LimitTime);
        }
        Round(200);
        var calm = Round(200);
        var (objects, listeners, waits, touchables, passed) = Round(frames);
        Assert.Equal((calm.Item1, calm.Item2, calm.Item3, calm.Item4), (objects, listeners, waits, touchables));
        Assert.InRange(passed, .9f, 1.1f);
        Assert.Empty(Errors);
    }
}
