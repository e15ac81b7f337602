using Dunnick.Common;
using Engine;
using Game.Tests.Stage;
using Zanth.Module;

namespace Game.Tests.Shell;

/// <summary>Flying rewards, and the pools that they and all effects come from.</summary>
public class RewardTests : StageTest
{
    readonly Widget start = new(At.Bottom(100, 100, 300)), goal = new(At.TopLeft(100, 100));

    public RewardTests()
    {
        new Widget(At.Fill()) { new Canvas(), start, goal.With(new ObjectReference(eObjectRefType.LOBBY_TOP_GOLD)) }.Place();
        Frame();
    }

    [Theory]
    [InlineData(-5, 1, 1)]
    [InlineData(37, 10, 20)]
    public void A_batch_has_as_many_icons_as_can_be_seen(long amount, int light, int raw)
    {
        Assert.Equal(light, DroppedItemManager.CreateFloatingLightSmall(eItem.GOLD, amount, true, start.Transform).Count);
        Assert.Equal(raw, DroppedItemManager.CreateRaw(eItem.GOLD, new() { Count = amount }, start.Transform).Count);
    }

    [Fact]
    public void They_arrive_one_after_the_other_and_the_counter_gives_under_each()
    {
        List<double> arrivals = [];
        DroppedItemManager.CreateFloatingLightSmall(eItem.GOLD, 5, false, start.Transform, onComplete: () => arrivals.Add(Time.Scaled));
        double begun = Time.Scaled;
        float least = 1;
        for (int i = 0; i < 130; i++)
        {
            Frame();
            least = MathF.Min(least, goal.Rect.LocalScale.X);
        }
        Assert.Equal(5, arrivals.Count);
        Assert.InRange(arrivals[0] - begun, .85, 1.05);
        for (int i = 1; i < 5; i++) Assert.InRange(arrivals[i] - arrivals[i - 1], .05, .15);
        Assert.InRange(least, .79f, .85f);
        Assert.Equal(1, goal.Rect.LocalScale.X);
        Frames(60);
        Assert.Equal(0, SpawnPool.Named("UI").Outside);
    }

    [Theory]
    [InlineData(eDroppedMotionType.GUIDE)]
    [InlineData(eDroppedMotionType.FLOATING)]
    [InlineData(eDroppedMotionType.SWING)]
    public void Every_way_ends_at_the_goal(eDroppedMotionType way)
    {
        var place = goal.Rect.WorldCentre;
        System.Numerics.Vector3 landed = default;
        DroppedItem icon = null!;
        icon = DroppedItemManager.CreateRaw(eItem.GOLD, new() { Motion = way }, start.Transform, onComplete: () => landed = icon.Transform.Position)[0];
        Frames(270);
        Assert.True(icon.IsDone);
        Assert.InRange(System.Numerics.Vector3.Distance(place, landed), 0, 31);
    }

    /// <summary>A few frames a second are enough to come there; nothing flies past its goal again and again.</summary>
    [Fact]
    public void Slow_frames_lead_to_the_goal_too()
    {
        var icons = DroppedItemManager.CreateRaw(eItem.GOLD, new() { Motion = eDroppedMotionType.GUIDE, Count = 20 }, start.Transform);
        for (int i = 0; i < 45; i++) Frame(.1);
        Assert.All(icons, icon => Assert.True(icon.IsDone));
    }

    [Fact]
    public void Much_gold_bursts_into_coins()
    {
        int coins = 0;
        var large = DroppedItemManager.CreateFloatingHeavy(eItem.GOLD, 250, true, start.Transform, onComplete: () => coins++);
        Frames(100);
        Assert.Equal((true, false, 0), (large[0].IsDone, large.TrueForAll(icon => icon.IsDone), coins)); // who waits for it waits for its coins too
        Frames(140);
        Assert.Equal((true, 10), (large.TrueForAll(icon => icon.IsDone), coins));
    }

    [Fact]
    public void Pooled_things_go_back_after_their_time_or_with_their_layer()
    {
        var ui = SpawnPool.Named("UI");
        var timed = UIFxManager.Spawn(ePoolUi.FX_ItemShow, 1)!;
        UIFxManager.Spawn(ePoolUi.FX_MissionCollect);
        UIFxManager.Spawn(ePoolUi.FX_MissionCollect, layerLevel: UIFxManager.eFXLayerLevel.DEEP);
        UIFxManager.Despawn(timed, 2);
        Frames(90);
        Assert.Equal(3, ui.Outside);
        Frames(40);
        Assert.Equal(2, ui.Outside);
        UIFxManager.Flush(UIFxManager.eFXLayerLevel.SHALLOW);
        Assert.Equal(1, ui.Outside);
        UIFxManager.Flush(UIFxManager.eFXLayerLevel.DEEP);
        Assert.Equal(0, ui.Outside);
        UIFxManager.Despawn(timed);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Texts_appear_one_a_frame_and_late_ones_never()
    {
        var camera = new Camera();
        new SceneObject("Eye") { camera }.Place();
        var env = new Env { MainCamera = camera };
        new SceneObject("Env") { env }.Place();
        env.Activate();
        var pool = SpawnPool.Named("DAMAGE_TEXT");
        Clock.SetUtc(1_700_000_000_000);
        for (int i = 0; i < 3; i++) DamageTextManager.CreateDamageText(eDamageTextType.NORMAL, $"{i}", new(0, 0, 10), isNotOverride: true);
        Frames(2);
        Assert.Equal(2, pool.Outside);
        Clock.SetUtc(1_700_000_001_000);
        Frames(5);
        Assert.Equal(2, pool.Outside);
        float[] heights = [.. DamageTextManager.Inst.canvas.Select(text => ((UIRect)text.Transform).AnchoredPosition.Y).Order()];
        Assert.Equal(80, heights[1] - heights[0], 1f);
        Frames(125);
        Assert.Equal(0, pool.Outside);
    }
}
