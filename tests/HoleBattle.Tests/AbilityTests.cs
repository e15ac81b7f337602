using Engine;

namespace Dunnick.HoleBattle;

public sealed class AbilityTests : BattleTest
{
    static readonly eSpecialBoost[] all = Enum.GetValues<eSpecialBoost>();

    static BattleSpecialAbilityManager Powers => BattleSpecialAbilityManager.Inst;
    static float Gravity => -(float)SpecCall.Option(eOption.GRAVITY);

    /// <summary>Their sounds go on until somebody ends them.</summary>
    static readonly string[] loops = ["sfx_item_navi_loop", "sfx_item_time_tick", "sfx_item_speed_loop", "sfx_item_mini_loop", "sfx_fever_loop"];

    public AbilityTests()
    {
        foreach (string id in loops) Audio.Add(new(id, "SFX", 1, 0, 4, [new(id, new short[44100], 1, 44100, Loop: true)]));
    }

    static int TextOrder => DamageTextManager.Inst.canvas.Get<Canvas>()!.Order;

    static void UseEverything()
    {
        foreach (var boost in all) Powers.ApplySpeicialBoost(boost);
        Powers.StartFever(8);
    }

    [Fact]
    public void Leaving_in_the_middle_of_everything_leaves_nothing_behind()
    {
        Play(1);
        PlayAgain(); // the powers outlive a battle: all of this belongs to the second one
        int objects = Scenes.Persistent.Roots.Count, low = TextOrder;
        UseEverything();
        Frames(90);
        Assert.Equal(loops.Order(), Audio.Playing.Order());
        Assert.Equal(2 * Gravity, Physics.Gravity.Y);
        Battle.IsGamePaused = true;
        InGameManager.Inst.Clear();
        Frames(120);
        Assert.Equal((Gravity, 1), (Physics.Gravity.Y, Time.Scale));
        Assert.Empty(Audio.Playing);
        Assert.Null(IBattle.Running);
        Assert.True(TextOrder > low); // windows hid the battle's texts, but not those of the lobby
        Assert.Equal(objects, Scenes.Persistent.Roots.Count);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_new_start_replaces_the_old_one()
    {
        Play(1);
        var hole = Battle.Hole;
        float radius = hole.Radius, up = (float)SpecCall.Option(eOption.SPEICAL_PROP_SIZEUP_RADIUS);
        for (int i = 0; i < 3; i++)
        {
            Powers.ApplySpeicialBoost(eSpecialBoost.SIZEUP);
            Powers.ApplySpeicialBoost(eSpecialBoost.SPEEDUP);
            Frames(4 * 60);
        }
        Assert.Equal((radius + up, 2 * Gravity, 50), (hole.Radius, Physics.Gravity.Y, hole.SpeedUpBoost));
        Assert.Equal(["sfx_item_speed_loop"], Audio.Playing);
        Frames(5 * 60);
        Assert.Equal((radius + up, 2 * Gravity), (hole.Radius, Physics.Gravity.Y)); // nine seconds after the last one
        Frames(2 * 60);
        Assert.Equal((radius, Gravity, 0), (hole.Radius, Physics.Gravity.Y, hole.SpeedUpBoost));
        Assert.Empty(Audio.Playing);
    }

    [Fact]
    public void What_swings_in_first_works_no_shorter_for_that()
    {
        Play(1);
        Powers.ApplySpeicialBoost(eSpecialBoost.SPEEDUP);
        int works = 0;
        for (int i = 0; i < 12 * 60; i++)
        {
            Frame();
            if (Battle.Hole.SpeedUpBoost > 0) works++;
        }
        Assert.Equal(SpecCall.Option(eOption.SPEICAL_PROP_SPEEDUP_DURATION), works / 60.0, .1);
        Assert.True(Powers.AbilityOf(eSpecialBoost.SPEEDUP).Timer.IsDone);
    }

    [Fact]
    public void Stopwatches_hold_the_countdown_but_never_for_good()
    {
        Play(1);
        Powers.ApplySpeicialBoost(eSpecialBoost.STOPWATCH);
        Battle.TryStartTimer();
        Frames(5 * 60);
        float left = Battle.Timer.LeftTime;
        Assert.Equal(Battle.LevelData.time, left);
        Powers.ApplySpeicialBoost(eSpecialBoost.STOPWATCH);
        Frames(9 * 60);
        Assert.Equal(left, Battle.Timer.LeftTime);
        Frames(3 * 60);
        Assert.Equal(left - 2, Battle.Timer.LeftTime, .1f);
    }

    [Fact]
    public void The_countdown_goes_on_after_a_stopwatch_for_who_never_lets_go_of_the_stick()
    {
        Play(1);
        Powers.ApplySpeicialBoost(eSpecialBoost.STOPWATCH);
        UIJoystick.Steered = System.Numerics.Vector2.UnitX;
        Frames(12 * 60);
        Assert.InRange(Battle.Timer.LeftTime, Battle.LevelData.time - 4, Battle.LevelData.time - 1);
    }

    [Fact]
    public void A_shrink_ray_meets_a_toy_once_and_three_of_them_are_enough()
    {
        Play(1);
        var toy = Battle.Map.Props.Where(prop => prop.DistSqrtFromHole > 4).MinBy(prop => prop.DistSqrtFromHole)!;
        for (int i = 1; i <= 4; i++)
        {
            Powers.ApplySpeicialBoost(eSpecialBoost.SMALLIZE);
            Frames(3 * 60);
            Assert.Equal(MathF.Pow((float)SpecCall.Option(eOption.SPECIAL_PROP_SMALLIZE_SMALL_RATE), Math.Min(i, 3)), toy.Scale, .001f);
        }
    }

    [Fact]
    public void A_toy_that_lies_on_its_side_hops_upwards_too()
    {
        Play(1);
        var toy = Battle.Map.SpawnProp("Cherry", 0, new(5, 1, 0), new(0, 0, 90))!;
        toy.HopInPlace(1);
        Frames(30);
        Assert.Equal(0, System.Numerics.Vector3.Distance(System.Numerics.Vector3.UnitY, toy.Middle - toy.Transform.ToWorld(toy.Rigidbody.Middle)), .1f);
    }

    /// <summary>Toys that it meets lie in the way of a hole that is already coming.</summary>
    [Fact]
    public void A_shrink_ray_takes_nothing_from_a_moving_hole()
    {
        Play(1);
        foreach (var prop in Battle.Map.Props) prop.Object.Active = false;
        PropBehaviour[] row = [.. Enumerable.Range(0, 5).Select(i => Battle.Map.SpawnProp("Cherry", 0, new(3 + i, 0, 0), default)!)];
        Powers.ApplySpeicialBoost(eSpecialBoost.SMALLIZE);
        Frames(30); // it begins now
        UIJoystick.Steered = System.Numerics.Vector2.UnitX;
        Frames(120);
        Assert.All(row, toy => Assert.True(toy.IsEaten));
    }

    [Fact]
    public void A_second_tap_uses_up_no_booster_while_the_first_one_lasts()
    {
        Sample.Own(eItem.ITEM_STOPWATCH, 3);
        Play((int)SpecCall.Option(eOption.LOCK_STAGE_STOPWATCH) + 1);
        Frames(10);
        var slot = InGameUI.Inst.GetSpawnedUI<BoosterBar>()!.Slots.First(one => one.Type == eItem.ITEM_STOPWATCH);
        var middle = ((UIRect)slot.Transform).WorldCentre;
        int[] uses = [.. new[] { 60, 60, 10 * 60, 60 }.Select(frames =>
        {
            Touches.Press(0, new(middle.X, middle.Y));
            Touches.Release(0, new(middle.X, middle.Y));
            Frames(frames);
            return UIBattleItem.ItemUseCountStopWatch;
        })];
        Assert.Equal([1, 1, 1, 2], uses);
    }

    /// <summary>The rings of its magnet would cover it.</summary>
    [Fact]
    public void A_fever_shows_only_itself()
    {
        Play(1);
        Powers.StartFever(8);
        Frames(5);
        Assert.Equal((true, false), (Scenes.FindObject("FX_FeverMode") != null, Scenes.FindObject("FX_Magnet") != null));
    }

    [Fact]
    public void A_magnet_brings_no_bombs()
    {
        Play(1);
        foreach (var prop in Battle.Map.Props) prop.Object.Active = false;
        var bomb = Battle.Map.SpawnProp("Special_Bomb", 0, new(2, 0, 0), default)!;
        var toy = Battle.Map.SpawnProp("Cherry", 0, new(-2, 0, 0), default)!;
        Powers.StartMagnet(3, 5, 1, 20);
        Frames(120);
        Assert.Equal((true, false), (toy.IsEaten, bomb.IsEaten));
    }
}
