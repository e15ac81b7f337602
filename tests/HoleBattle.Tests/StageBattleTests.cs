using Engine;

namespace Dunnick.HoleBattle;

/// <summary>How a battle is won and lost.</summary>
public sealed class StageBattleTests : BattleTest
{
    /// <summary>All goals but these many fall at once.</summary>
    static PropBehaviour[] SwallowGoals(int except)
    {
        PropBehaviour[] goals = [.. Battle.Map.Props.Where(prop => Battle.Missions.ContainsKey(prop.Prop.propId))];
        foreach (var prop in goals[except..]) Swallow(prop);
        return goals[..except];
    }

    static void Swallow(PropBehaviour prop) => prop.Transform.Position = Battle.Hole.Transform.Position - 10 * System.Numerics.Vector3.UnitY;

    void RunOutOfTime()
    {
        Battle.TryStartTimer();
        Battle.ChangeLeftTime(.01f);
        Frames(3);
        Assert.Equal((eBattleFlow.END, true), (Battle.Flow, Battle.IsFailWait));
    }

    [Theory]
    [InlineData(60, true)]
    [InlineData(100, false)]
    public void The_last_goal_may_fall_a_moment_after_the_end(int frames, bool wins)
    {
        Play(1);
        var last = SwallowGoals(except: 1);
        Frames(30);
        RunOutOfTime();
        Frames(frames);
        Swallow(last[0]);
        Frames(15);
        Assert.Equal(wins, Battle.IsVictory);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_goal_that_falls_too_late_wins_for_those_who_go_on()
    {
        Play(1);
        var last = SwallowGoals(except: 1);
        RunOutOfTime();
        Frames(100);
        Swallow(last[0]);
        Frames(20);
        Assert.False(Battle.IsVictory);
        Battle.Continue();
        Frames(2);
        Assert.True(Battle.IsVictory);
    }

    /// <summary>The result shows what has been paid, also when more falls in while it is on its way.</summary>
    [Fact]
    public void A_gold_level_pays_until_its_time_is_up()
    {
        Play(3);
        PropBehaviour[] gold = [.. Battle.Map.Props.Where(prop => prop.gold > 0)];
        Swallow(gold[0]);
        Frames(15);
        Battle.TimeOut();
        Swallow(gold[1]);
        Frames(15);
        Assert.Equal((true, true, gold[0].gold), (Battle.IsVictory, gold[1].IsEaten, Battle.BonusGold));
    }

    /// <param name="isHeld">The finger never left the stick.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_hole_and_the_time_wait_for_whoever_turns_to_another_window(bool isHeld)
    {
        Play(1);
        UIJoystick.Steered = System.Numerics.Vector2.UnitX;
        Frames(30);
        Script.Set("focus", "off");
        if (!isHeld) UIJoystick.Steered = default;
        Frames(2);
        var (left, place) = (Battle.Timer.LeftTime, Battle.Hole.Transform.Position);
        Frames(60);
        Assert.Equal((left, place), (Battle.Timer.LeftTime, Battle.Hole.Transform.Position));
        Script.Set("focus", "on");
        UIJoystick.Steered = System.Numerics.Vector2.UnitX;
        Frames(60);
        Assert.True(Battle.Timer.LeftTime < left);
    }

    [Fact]
    public void The_time_waits_for_whoever_buys_a_booster()
    {
        Play(4);
        Battle.TryStartTimer();
        PopupManager.Show(ePopupType.LOBBY_BOOSTER_BUY).RunAlone();
        Frames(30);
        float left = Battle.Timer.LeftTime;
        Frames(60);
        Assert.Equal(left, Battle.Timer.LeftTime);
        PopupManager.Hide(ePopupType.LOBBY_BOOSTER_BUY);
        Frames(60);
        Assert.True(Battle.Timer.LeftTime < left);
    }

    [Fact]
    public void Boosters_are_sold_as_what_they_are_here()
    {
        Play(4);
        PopupManager.Show(ePopupType.LOBBY_BOOSTER_BUY).RunAlone();
        Frames(30);
        var offer = PopupManager.GetPopup<PopupBoosterBuy>()!;
        Assert.Equal(["Shrink Ray", "Magnifier", "Stopwatch", "Turbo"], new[] { "SMALLIZE", "NAVIGATION", "STOPWATCH", "SPEEDUP" }.Select(booster =>
        {
            offer.SetData($"INGAME_BOOST_{booster}");
            return offer.txtName.Text;
        }));
    }

    [Fact]
    public void A_bomb_ends_it_unless_the_hole_is_in_a_fever()
    {
        Play(1);
        Battle.Hole.AddFeverGauge((int)SpecCall.Option(eOption.FEVER_MAX) + 1);
        Frames(5);
        Assert.Equal((true, 1), (Battle.Hole.IsFever, Battle.Hole.FeverGauge));
        Swallow(Battle.Map.SpawnProp("Special_Bomb", 0, new(3, 0, 0), default)!);
        Frames(15);
        Assert.Equal((eBattleFlow.BATTLE, 1), (Battle.Flow, BattleSpecialAbilityManager.Inst.FeverEatBombCount));
        Frames(11 * 60);
        Assert.False(Battle.Hole.IsInvincible);
        Swallow(Battle.Map.SpawnProp("Special_Bomb", 0, new(3, 0, 0), default)!);
        Frames(15);
        Assert.Equal(eBattleFlow.END, Battle.Flow);
    }

    [Fact]
    public void Who_goes_on_after_a_bomb_meets_no_other_one_at_once()
    {
        Play(1);
        PropBehaviour Bomb(float x) => Battle.Map.SpawnProp("Special_Bomb", 0, new(x, 0, 0), default)!;
        PropBehaviour near = Bomb(5), far = Bomb(14);
        Swallow(Bomb(3));
        Frames(120);
        Assert.Equal((eBattleFlow.END, false), (Battle.Flow, near.IsGone));
        Battle.Continue();
        Frames(2);
        Assert.Equal([far], Battle.Map.Props.Where(prop => prop is { SpecialType: eSpecialProp.Special_Bomb, IsEaten: false }));
        Assert.True(near.IsGone);
    }

    /// <summary>In the last seconds numbers pop up over the town: the finger steers on.</summary>
    [Fact]
    public void Time_alerts_do_not_disturb_who_steers()
    {
        Play(1);
        Battle.ChangeLeftTime(11.5f);
        var stick = InGameUI.Inst.Joystick.Stick.Base.WorldCentre;
        System.Numerics.Vector2 finger = new(stick.X, stick.Y);
        Touches.Press(0, finger);
        Frame();
        for (int i = 0; i < 300; i++)
        {
            Touches.Move(0, finger + new System.Numerics.Vector2(i % 100 < 50 ? 60 : -60, 0));
            Frame();
            Assert.True(Battle.Hole.IsMoving || i == 0);
        }
        Assert.True(PopupManager.IsOpened(ePopupType.BATTLE_TIME_ALERT));
    }

    /// <summary>Added time has to fly there first.</summary>
    [Fact]
    public void The_countdown_never_jumps_back()
    {
        Play(1);
        Battle.TryStartTimer();
        Frames(30);
        BattleSpecialAbilityManager.Inst.ApplySpeicialBoost(eSpecialBoost.CLOCK);
        var clock = InGameUI.Inst.GetSpawnedUI<UIBattleTimer>()!.TrTimer.Object.GetAllBelow<Label>().First(label => label.Text.Contains(':'));
        List<string> shown = [];
        for (int i = 0; i < 180; i++)
        {
            Frame();
            if (shown.LastOrDefault() != clock.Text) shown.Add(clock.Text);
        }
        Assert.Equal(shown[0], shown.Order(StringComparer.Ordinal).Skip(1).First()); // one second passes before it arrives
        int least = shown.IndexOf(shown.Min(StringComparer.Ordinal)!), most = shown.IndexOf(shown.Max(StringComparer.Ordinal)!);
        Assert.Equal(shown[least..most].Order(StringComparer.Ordinal), shown[least..most]);
        Assert.Equal($"1:{(int)Battle.Timer.LeftTime - 60:00}", shown[^1]);
    }

    [Fact]
    public void What_is_swallowed_together_makes_one_number()
    {
        Play(1);
        foreach (var prop in Battle.Map.Props.Where(prop => prop.Prop.propId == "Cherry")) Swallow(prop);
        Frames(40);
        Assert.Equal(["+4"], DamageTextManager.Inst.canvas.GetAllBelow<DamageText>().Select(number => number.txtMesh.Text));
    }

    [Fact]
    public void Wins_in_a_row_bring_toys_that_come_down_before_the_hole()
    {
        Play(1);
        int before = Battle.Map.Props.Count;
        var gift = Battle.Object.Add<BattleWinningStreak>();
        var shown = gift.Play(winningStreak: 9); // more than the longest row there is
        Frames(5 * 60);
        Assert.True(shown.IsCompletedSuccessfully);
        var toys = Battle.Map.Props.Skip(before).ToArray();
        Assert.Equal(["Special_Clock", "Special_Lightning", "Special_Lightning"], toys.Select(toy => toy.Prop.propId).Order());
        Assert.All(toys, toy => Assert.True(toy.Transform.Position is { Y: > -1, X: > -6 and < 6, Z: > 0 and < 9 }, $"{toy.Transform.Position}"));
        Assert.Empty(Errors);
    }
}
