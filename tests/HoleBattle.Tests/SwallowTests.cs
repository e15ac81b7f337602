using System.Numerics;
using Engine;

namespace Dunnick.HoleBattle;

/// <summary>What falls, what stays, and how often toys look at the hole.</summary>
public sealed class SwallowTests : BattleTest
{
    /// <summary>A free place to put things: the town is lifted out of the way.</summary>
    static PropBehaviour Place(string toy, Vector3 place)
    {
        foreach (var prop in Battle.Map.Props) prop.Object.Active = false;
        return Battle.Map.SpawnProp(toy, 0, place, default)!;
    }

    [Theory]
    [InlineData("Cherry", .8f, true)]
    [InlineData("Dice", .8f, true)]
    [InlineData("Ball", 2.2f, false)]
    [InlineData("Cake", 2.2f, false)]
    public void Only_what_fits_falls_within_a_second(string toy, float size, bool falls)
    {
        Play(1);
        var prop = Place(toy, new(4, 0, 0));
        Assert.Equal(size, prop.MaxBoundsSizeXZ, .05f);
        Frames(60);
        Battle.Hole.Transform.Position = new(4, 0, 0);
        Frames(60);
        Assert.Equal(falls, prop.IsEaten);
        if (falls) return;
        Frames(300);
        Assert.False(prop.IsEaten); // a ball sits deep in the rim
        Battle.Hole.Transform.Position = default;
        Frames(60);
        Assert.False(prop.IsEaten);
    }

    [Fact]
    public void Pushes_add_up_until_the_toy_looks_again()
    {
        Play(1);
        var prop = Place("Ball", new(6, 0, 0));
        Frames(60);
        prop.AddForceImpulse(new(1, 0, 0));
        prop.AddForceImpulse(new(2, 0, 0));
        int waited = 0;
        while (prop.Rigidbody.Velocity.X < 1 && waited++ < 20) Frame();
        Assert.InRange(waited, 0, 11);
        Assert.Equal(3 / prop.Rigidbody.Mass, prop.Rigidbody.Velocity.X, .2f);
    }

    /// <summary>Four bricks that meet over the middle of the hole hold each other up.</summary>
    [Fact]
    public void Toys_that_jam_fall_after_a_moment()
    {
        Play(1);
        foreach (var prop in Battle.Map.Props) prop.Object.Active = false;
        PropBehaviour[] bricks = [.. from x in (float[])[5.48f, 6.52f] from z in (float[])[-.52f, .52f] select Battle.Map.SpawnProp("Block", 0, new(x, 0, z), default)!];
        Frames(30);
        Battle.Hole.Transform.Position = new(6, 0, 0);
        Frames(12);
        Assert.Contains(bricks, brick => !brick.IsEaten);
        Frames(80);
        Assert.All(bricks, brick => Assert.True(brick.IsEaten));
    }

    /// <summary>The physics looks after itself; what is added for each toy must cost next to nothing.</summary>
    [Fact]
    public void Hundreds_of_toys_ask_for_no_memory()
    {
        Play(1);
        for (int i = 0; i < 200; i++) Battle.Map.SpawnProp("Cherry", 0, new(-12 + i % 20 * 1.2f, 0, 8 + i / 20 * 1.2f), default);
        Frames(300);
        BattleSpecialAbilityManager.Inst.StartMagnet(3, 100, 1, 20);
        BattleSpecialAbilityManager.Inst.StartSmallize(3, 100, 1000);
        Frames(120);
        long before = GC.GetAllocatedBytesForCurrentThread();
        Frames(300);
        Assert.InRange((GC.GetAllocatedBytesForCurrentThread() - before) / 300, 0, 1000);
    }
}
