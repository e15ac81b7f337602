using System.Numerics;
using Engine;

namespace Dunnick.HoleBattle;

/// <summary>Figures of toys that move.</summary>
public sealed class FigureTests : BattleTest
{
    /// <summary>Places a figure in an empty corner of the first town and answers its toys.</summary>
    PropBehaviour[] Place(PropPatternData figure)
    {
        Play(1);
        int before = Battle.Map.Props.Count;
        Battle.Map.SpawnPropPattern(figure with { pos = middle });
        return [.. Battle.Map.Props.Skip(before)];
    }

    static readonly Vector3 middle = new(0, 9, 0);

    static Vector3 From(PropBehaviour toy) => toy.Transform.Position - middle;

    [Fact]
    public void A_ring_turns_and_leaves_behind_what_was_touched()
    {
        var toys = Place(Groups.Carousel("Cherry", 6, 1));
        var (first, second) = (From(toys[0]), From(toys[1]));
        Frames(60);
        Assert.Equal(MathF.Cos(MathF.PI / 6), Vector3.Dot(first, From(toys[0])) / 9, .02f); // thirty degrees in a second
        Assert.True(Vector3.Cross(first, From(toys[0])).Y > 0, "not clockwise");
        toys[1].Activate(isCheckState: false);
        second = From(toys[1]);
        Frames(10);
        Assert.Equal(new(second.X, second.Z), new Vector2(From(toys[1]).X, From(toys[1]).Z));
    }

    [Fact]
    public void A_turntable_carries_what_stands_on_it_until_it_is_touched()
    {
        Play(1);
        var toys = Enumerable.Range(0, 2).Select(i => Battle.Map.SpawnProp("Cherry", 0, middle + new Vector3(2, i, 0), default)!).ToArray();
        var table = SceneObject.Create("Turntable", Battle.Object);
        table.Transform.Position = middle;
        foreach (var toy in toys) table.Add(toy.Object);
        table.Add(new PropRotator { speed = 90, clockWise = false });
        Frames(30);
        toys[1].Activate(isCheckState: false);
        Frames(30);
        Assert.All(toys.Zip([90f, 45]), one => Assert.Equal(one.Second, MathF.Atan2(From(one.First).Z, From(one.First).X) * 180 / MathF.PI, 4f));
    }

    [Fact]
    public void A_chain_goes_as_one_with_what_stands_on_it()
    {
        Play(1);
        PropBehaviour Toy(float x, float y) => Battle.Map.SpawnProp("Cherry", 0, middle + new Vector3(x, y, 0), default)!;
        PropBehaviour first = Toy(-1, 0), last = Toy(1, 0), above = Toy(0, 2), beside = Toy(4, 2);
        var chain = SceneObject.Create("Chain", Battle.Object);
        foreach (var toy in new[] { first, last }) chain.Add(toy.Object);
        chain.Add(new PropChainActivate());
        Frames(2);
        first.Activate(isCheckState: false);
        Assert.Equal((true, true, false), (last.IsActiveted, above.IsActiveted, beside.IsActiveted));
    }

    [Fact]
    public void A_parade_walks_from_place_to_place()
    {
        var toys = Place(Groups.Parade("Cherry", 4, 4, 1.2f));
        Vector3[] places = [.. toys.Select(From)];
        int[] came = new int[places.Length];
        for (int i = 0; i < 600; i++)
        {
            Frame();
            for (int place = 0; place < places.Length; place++)
                if (Vector3.Distance(From(toys[0]), places[place]) < .06f) came[place]++;
        }
        Assert.All(came, times => Assert.True(times > 0, "a place was left out"));
        Assert.All(toys, toy => Assert.Equal(2, MathF.Max(MathF.Abs(From(toy).X), MathF.Abs(From(toy).Z)), .01f));
    }
}
