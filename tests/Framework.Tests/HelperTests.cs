using System.Numerics;
using Engine;
using R3;
using Zanth.Module;

/// <summary>Helpers for objects, widgets, movements, collections and texts.</summary>
public class HelperTests : EngineTest
{
    static SceneObject Tree(string name, params ReadOnlySpan<SceneObject> children)
    {
        var tree = new SceneObject(name);
        foreach (var child in children) tree.Add(child);
        return tree;
    }

    [Fact]
    public void Trees_are_searched_branch_after_branch_and_sorted_by_name()
    {
        var root = Tree("root", Tree("item10", Tree("deep", Tree("goal"))), Tree("Item9", Tree("goal")), Tree("item")).Place().Transform;
        Assert.Equal("deep", root.FindChildByRecursive("goal")!.Parent!.Object.Name);
        Assert.Null(root.FindChildByRecursive("nobody"));
        Assert.Equal(["item10", "deep", "goal", "Item9", "goal", "item"], root.GetAllChildRecursive().Select(one => one.Object.Name));
        root.UpdateSiblingOrder();
        Assert.Equal(["item", "Item9", "item10"], root.GetAllChild().Select(one => one.Object.Name));
    }

    [Theory]
    [InlineData("a9", "a10", -1)]
    [InlineData("Apple", "apple", 0)]
    [InlineData("a", "a1", -1)]
    [InlineData("a007", "a7", 0)]
    [InlineData("a99999999999", "a1", 1)]
    public void Names_are_compared_as_people_read_them(string a, string b, int expected) =>
        Assert.Equal(expected, Math.Sign(TransformExtension.NaturalCompare(a, b)));

    [Theory]
    [InlineData(1, 0)]
    [InlineData(3, 2.1f)]
    [InlineData(7, -1.3f)]
    public void Hops_rise_above_their_higher_end_and_land_exactly(int hops, float end)
    {
        var box = SceneObject.Create("box").Transform;
        box.Position = new(1, 1, 0);
        var jump = box.Jump(new(4.7f, end, 0), 2, hops, .7f);
        float highest = 0;
        while (jump.IsAlive)
        {
            Frame(.01);
            highest = MathF.Max(highest, box.Position.Y);
        }
        Assert.Equal(new Vector3(4.7f, end, 0), box.Position);
        var rises = Enumerable.Range(0, hops).Max(i => MathF.Max(1 + (end - 1) * i / hops, 1 + (end - 1) * (i + 1) / hops) + 2f / (i + 1));
        Assert.Equal(rises, highest, .02f);
    }

    [Fact]
    public void Ten_bounces_in_a_row_leave_the_object_in_its_size()
    {
        var box = SceneObject.Create("box").Transform;
        Time.Scale = 0;
        for (int i = 0; i < 10; i++)
        {
            box.TweenBounceObject();
            Frame(.1);
        }
        for (int i = 0; i < 5; i++) Frame(.1);
        Assert.Equal(Vector3.One, box.LocalScale);
        Assert.Equal(0, box.Stop());
    }

    [Theory]
    [InlineData(false, 0, .5f)]
    [InlineData(false, 30, .4f)]
    [InlineData(true, 0, .5f)]
    public void A_list_scrolls_its_target_to_the_middle(bool glides, float padding, float expected)
    {
        var target = new Widget(At.Top(100, 50, y: 175));
        var scroll = new ScrollView();
        new Widget(At.Centre(1080, 1920)) { new Widget(At.Centre(100, 100)) { new Widget(At.Top(100, 400)) { target } }.With(scroll) }
            .With(new Canvas()).Place();
        var arrived = false;
        scroll.ScrollToCeneter(target.Rect, padding, isTween: glides, callback: () => arrived = true).Forget();
        Assert.Equal(!glides, arrived);
        for (int i = 0; i < 7; i++) Frame(.1);
        Assert.True(arrived);
        Assert.Equal(expected, scroll.Position.Y, 3);
    }

    [Fact]
    public void Lists_step_and_join()
    {
        List<string> list = ["a", "b", "c"];
        Assert.Equal((true, false), (list.AddUnique("d"), list.AddUnique("a")));
        Assert.Equal(("b", "a", null), (list.GetNext("a"), list.GetNext("stranger"), list.GetNext("d")));
        Assert.Equal(("a", null, null), (list.GetPrev("b"), list.GetPrev("stranger"), list.GetPrev("a")));
        list.RemoveRange(["a", "x"]);
        Assert.Equal("b, c, d", list.MakeListString(", "));
    }

    [Fact]
    public void Shuffles_keep_every_element_and_repeat_with_their_seed()
    {
        var cards = Enumerable.Range(0, 52).ToArray();
        Assert.Equal(cards, cards.Shuffle().Order());
        Assert.Equal(cards.ShuffleSeed(7), cards.ShuffleSeed(7));
        Assert.NotEqual(cards.ShuffleSeed(7), cards.ShuffleSeed(8));
        Assert.Equal([24], Enumerable.Range(0, 100).ShuffleSeed(1).Take(1)); // the seeded generator must never change
        Assert.Throws<ArgumentNullException>(() => ListExtension.Shuffle<int>(null!, new Random()));
    }

    [Fact]
    public void Spare_lists_come_back_empty()
    {
        List<float> first;
        using (ReusableList<float>.Spawn(out first)) first.Add(1);
        using (ReusableList<float>.Spawn(out var second))
        {
            Assert.Same(first, second);
            Assert.Empty(second);
        }
    }

    [Fact]
    public void A_sorted_set_tells_what_changes()
    {
        var set = new ObservableSortedSorted<string>(StringComparer.OrdinalIgnoreCase);
        List<string> story = [];
        set.ObserveAdd.Subscribe(item => story.Add("+" + item));
        set.ObserveRemove.Subscribe(item => story.Add("-" + item));
        set.ObserveReset.Subscribe(_ => story.Add("reset"));
        set.Clear();
        Assert.Equal((true, true, false), (set.Add("b"), set.Add("a"), set.Add("B")));
        Assert.Equal(["a", "b"], set);
        set.Remove("A");
        set.Clear();
        set.Dispose();
        set.Dispose();
        Assert.Equal(["+b", "+a", "-A", "reset"], story);
    }

    [Theory]
    [InlineData(-1, "")]
    [InlineData(0, "0")]
    [InlineData(999.4, "999")]
    [InlineData(1500, "1.50A")]
    [InlineData(999_999, "1,000.00A")]
    [InlineData(2_500_000, "2.50B")]
    [InlineData(1e9, "1.00C")]
    [InlineData(1e81, "1.00AA")]
    [InlineData(double.PositiveInfinity, "")]
    public void Big_numbers_get_letters(double number, string expected) => Assert.Equal(expected, Utils.GetAlphabetText(number));

    [Fact]
    public void Colours_numbers_dates_and_seeds_read_the_same_everywhere()
    {
        Assert.Equal("#FF8253", Utils.ToRGBHex(Utils.GetColor("FF8253")));
        Assert.Equal((255, 127, 0), (Utils.ToByte(1), Utils.ToByte(.5f), Utils.ToByte(-3)));
        Assert.Equal(("0", "", "-1,234"), (Utils.GetThousandCommaText(0), Utils.GetThousandCommaText(.4), Utils.GetThousandCommaText(-1234)));
        Assert.Equal(new DateTime(2025, 1, 2, 3, 0, 0), Utils.ConvertStringToDateTime("2025-01-02 03:00:00"));
        Assert.Equal((new DateTime(2025, 1, 1, 18, 0, 0), DateTimeKind.Utc),
            Utils.ConvertStringToDateTime("2025-01-02T03:00:00+09:00") is var date ? (date, date.Kind) : default);
        Assert.Equal(DateTime.MinValue, Utils.ConvertStringToDateTime("soon"));
        Assert.Equal(-1089046342, Utils.GenerateStableSeed("a", "b", "c"));
        Assert.Equal(24, Utils.RandomNumberSeed(0, 100, 1));
    }

    [Fact]
    public void Picks_follow_their_weights_and_places_their_ring()
    {
        var picks = Enumerable.Range(0, 200).Select(_ => Utils.RandomPick(["never", "often", "too"], [0, 5, 5])).ToHashSet();
        Assert.Equal(["often", "too"], picks.Order());
        Assert.Null(Utils.RandomPick<string>([]));
        Assert.All(Enumerable.Range(0, 100), _ => Assert.InRange(Utils.RandomRoundPosXZ(2, 3) is { Y: 0 } at ? at.Length() : 0, 1.999f, 3.001f));
    }

    [Fact]
    public void Marked_objects_are_found_while_they_are_enabled()
    {
        var (one, two) = (SceneObject.Create("one"), SceneObject.Create("two"));
        one.Add(new ObjectReference(eObjectRefType.LOBBY_TOP_GOLD));
        two.Add(new ObjectReference(eObjectRefType.LOBBY_TOP_GOLD));
        Assert.True(ObjectReference.TryGetReference<Transform>(eObjectRefType.LOBBY_TOP_GOLD, out var found));
        Assert.Same(one.Transform, found);
        Assert.True(ObjectReference.TryGetReferenceList<Canvas>(eObjectRefType.LOBBY_TOP_GOLD, out var canvases));
        Assert.Equal([null, null], canvases);
        one.Active = false;
        ObjectReference.TryGetReference(eObjectRefType.LOBBY_TOP_GOLD, out found);
        Assert.Same(two.Transform, found);
        two.DestroyNow();
        Assert.False(ObjectReference.TryGetReference(eObjectRefType.LOBBY_TOP_GOLD, out found));
        one.Active = true;
        Assert.True(ObjectReference.TryGetReference(eObjectRefType.LOBBY_TOP_GOLD, out found));
    }

    [Fact]
    public async Task Unused_assets_go_and_held_ones_stay()
    {
        var made = 0;
        Assets.Register("toy", () => new List<int> { ++made });
        var held = Assets.Get<List<int>>("toy");
        var cleaning = Utils.CleanUpMemory();
        Frame();
        await cleaning;
        Assert.Same(held, Assets.Get<List<int>>("toy"));
        GC.KeepAlive(held);
    }
}
