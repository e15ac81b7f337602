using System.Numerics;
using Engine;

namespace Dunnick.HoleBattle;

/// <summary>What falls, what stays, and how often toys look at the hole.</summary>
public sealed class SwallowTests : BattleTest
{
    /// <summary>A free place to put things: the town is lifted out of the way.</summary>
    PropBehaviour Place(string toy, Vector3 place)
    {
        var making = ToyBox.Prepare([toy]);
        while (!making.IsCompleted) Frame();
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

    /// <summary>Straight over a row of clocks, without a stop.</summary>
    [Fact]
    public void A_slow_machine_plays_the_same_battle()
    {
        Play(1);
        var (smooth, slow) = (Cross(60), Cross(12));
        Assert.Equal((5, 5), (smooth.Swallowed, slow.Swallowed));
        Assert.Equal(smooth.Way, slow.Way, .1f);

        (int Swallowed, float Way) Cross(int framesPerSecond)
        {
            Place("Special_Clock", new(0, 0, 20)).Object.Active = false;
            PropBehaviour[] clocks = [.. Enumerable.Range(0, 5).Select(i => Battle.Map.SpawnProp("Special_Clock", 0, new(-3 + i * 1.5f, 0, 0), default)!)];
            Battle.Hole.Transform.Position = new(-6, 0, 0);
            Frames(30);
            UIJoystick.Steered = Vector2.UnitX;
            while (!Battle.Hole.IsMoving) Frame(1.0 / framesPerSecond);
            float start = Battle.Hole.Transform.Position.X;
            for (int i = 0; i < 2 * framesPerSecond; i++) Frame(1.0 / framesPerSecond);
            UIJoystick.Steered = default;
            float way = Battle.Hole.Transform.Position.X - start;
            Frames(60);
            return (clocks.Count(clock => clock.IsEaten), way);
        }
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
        Assert.Equal(3 / prop.Rigidbody.Mass, prop.Rigidbody.Velocity.X, .3f); // the floor has already braked it
    }

    /// <summary>A square toy would rest on its corners, whatever the player does.</summary>
    [Fact]
    public void What_is_a_little_narrower_than_the_hole_soon_falls()
    {
        Play(1);
        string[] kinds = ["Gift", "Dice", "House", "Chair", "Barrel", "Car", "Tree"];
        var making = ToyBox.Prepare(kinds);
        while (!making.IsCompleted) Frame();
        foreach (string kind in kinds)
        {
            var toy = Place(kind, new(6, 0, -2.5f));
            Battle.Hole.Transform.Position = default;
            Frames(40); // the last one may have made the hole grow
            Battle.Hole.Look.Radius = .54f * toy.MaxBoundsSizeXZ;
            Battle.Hole.Transform.Position = new(6, 0, -2.5f);
            Frames(100);
            Assert.True(toy.IsEaten, kind);
        }
    }

    [Theory]
    [InlineData("ToyDuck")]
    [InlineData("ToyFrog")]
    [InlineData("Teddy")]
    [InlineData("Chair")]
    public void What_has_feet_stays_on_them(string kind)
    {
        Play(1);
        var toy = Place(kind, new(6, 0, -2.5f));
        toy.Activate(isCheckState: false);
        Frames(120);
        Assert.True(Vector3.Transform(Vector3.UnitY, toy.Transform.Rotation).Y > .9f);
    }

    /// <summary>The floor behind the hole would push it up again.</summary>
    [Fact]
    public void What_is_swallowed_stays_below()
    {
        Play(1);
        var cherry = Place("Cherry", new(4, 0, 0));
        Battle.Hole.Transform.Position = new(4, 0, 0);
        for (int i = 0; i < 60 && !cherry.IsEaten; i++) Frame();
        Battle.Hole.Transform.Position = default;
        float highest = float.MinValue;
        for (int i = 0; i < 70; i++)
        {
            Frame();
            if (cherry.Object.IsActive) highest = MathF.Max(highest, cherry.Transform.Position.Y);
        }
        Assert.InRange(highest, -5, -cherry.MaxBoundsSizeXYZ);
    }

    /// <summary>It would be dragged along over the hole.</summary>
    [Fact]
    public void An_animal_that_has_lost_its_ground_soon_falls()
    {
        Play(1);
        var cow = Place("Cow", new(6, 0, -2.5f));
        Frames(30);
        Battle.Hole.Look.Radius = .48f * cow.MaxBoundsSizeXZ;
        Battle.Hole.Transform.Position = cow.Middle with { Y = 0 };
        Frames(100);
        Assert.True(cow.IsEaten);
    }

    /// <summary>A magnet presses it onto the rim without an end.</summary>
    [Fact]
    public void What_is_a_little_narrower_than_the_hole_falls_in_a_fever_too()
    {
        Play(1);
        var chair = Place("Chair", new(6, 0, -2.5f));
        Frames(30);
        Battle.Hole.Transform.Position = new(6, 0, -2.5f);
        Battle.Hole.Look.Radius = .6f * chair.MaxBoundsSizeXZ;
        BattleSpecialAbilityManager.Inst.StartMagnet(3, 8, 1, 5);
        Frames(120);
        Assert.True(chair.IsEaten);
    }

    [Fact]
    public void One_looks_through_a_tree_that_hides_the_hole()
    {
        Play(1);
        var tree = Place("Tree", new(6, 0, 0));
        foreach (var (x, z, hides) in ((float, float, bool)[])[(6, 3.5f, true), (6, 6, false), (8.4f, 0, true), (9.5f, 0, false)])
        {
            Battle.Hole.Transform.Position = new(x, 0, z);
            Frames(30);
            Assert.Equal((x, z, hides), (x, z, tree.Picture.Tint.A < 255));
        }
    }

    [Fact]
    public void A_bomb_stays_where_it_lies_until_the_hole_is_below()
    {
        Play(2);
        var bomb = Place("Special_Bomb", new(6, 0, 0));
        var making = ToyBox.Prepare(["Cow"]);
        while (!making.IsCompleted) Frame();
        Frames(30);
        var cow = Battle.Map.SpawnProp("Cow", 0, new(3, 0, 0), default)!;
        for (int i = 0; i < 60; i++)
        {
            cow.Rigidbody.Velocity = 6 * Vector3.UnitX;
            Frame();
        }
        Assert.Equal(6, bomb.Transform.Position.X, .05f);
        cow.Object.Active = false;
        Battle.Hole.Transform.Position = new(6, 0, 0);
        Frames(12);
        Assert.False(bomb.IsEaten);
        Frames(60);
        Assert.Equal((true, 1), (bomb.IsEaten, bomb.Scale));
    }

    /// <summary>Four bricks that meet over the middle of the hole hold each other up.</summary>
    [Fact]
    public void Toys_that_jam_fall_after_a_moment()
    {
        Play(1);
        Place("Block", new(20, 0, 20)).Object.Active = false;
        PropBehaviour[] bricks = [.. from x in (float[])[5.48f, 6.52f] from z in (float[])[-.52f, .52f] select Battle.Map.SpawnProp("Block", 0, new(x, 0, z), default)!];
        Frames(30);
        Battle.Hole.Transform.Position = new(6, 0, 0);
        Frames(12);
        Assert.Contains(bricks, brick => !brick.IsEaten);
        Frames(80);
        Assert.All(bricks, brick => Assert.True(brick.IsEaten));
    }

    /// <summary>Neither fits as it lies, whether the player comes from the side and waits, or stirs.</summary>
    [Theory]
    [InlineData("Tree", 2.3f, 90, 20, true)]
    [InlineData("Car", 0, 0, 0, false)]
    public void What_is_too_long_falls_in_on_its_end(string kind, float high, float tilt, float yaw, bool stirs)
    {
        Play(1);
        var toy = Place(kind, new(6, high, -2.5f));
        toy.Transform.Rotation = Angles.ToRotation(tilt, yaw, 0);
        Battle.Hole.AddExp(200);
        Frames(60);
        Battle.Hole.Transform.Position = new(6.6f, 0, -2.5f);
        if (!stirs) Frames(30);
        for (int i = 0; i < 600 && !toy.IsEaten; i++)
        {
            Battle.Hole.Transform.Position = (toy.Middle with { Y = 0 }) + (stirs ? .1f : 0) * new Vector3(MathF.Cos(i * .15f), 0, MathF.Sin(i * .15f));
            Frame();
        }
        Assert.True(toy.IsEaten);
    }

    [Theory]
    [InlineData("Barrel", 1.2f, 1.2f)]
    [InlineData("Cherry", .4f, .4f)]
    [InlineData("Block", .6f, .6f)]
    [InlineData("Dice", .5f, 10)] // at a straight wall
    public void A_large_hole_gets_what_lies_at_a_wall(string toy, float fromOne, float fromOther)
    {
        Play(1);
        var ground = Battle.Map.Ground;
        var prop = Place(toy, new(ground.High.X - fromOne, 0, ground.High.Y - fromOther));
        Battle.Hole.AddExp(100000);
        Frames(60);
        Battle.Hole.Transform.Position = new(ground.High.X - 8, 0, ground.High.Y - MathF.Max(8, fromOther));
        for (int i = 0; i < 300 && !prop.IsEaten; i++)
        {
            UIJoystick.Steered = fromOther > 8 ? Vector2.UnitX : Vector2.Normalize(new(1, 1.1f));
            Frame();
        }
        Assert.True(prop.IsEaten);
    }

    /// <summary>The physics looks after itself; what is added for each toy must cost next to nothing.</summary>
    [Fact]
    public void Hundreds_of_toys_ask_for_no_memory()
    {
        Play(1);
        Place("Cherry", new(0, 0, 12));
        for (int i = 0; i < 200; i++) Battle.Map.SpawnProp("Cherry", 0, new(-12 + i % 20 * 1.2f, 0, 8 + i / 20 * 1.2f), default);
        Frames(300);
        BattleSpecialAbilityManager.Inst.StartMagnet(3, 100, 1, 20);
        BattleSpecialAbilityManager.Inst.StartSmallize(3, 100, 1000);
        Frames(120);
        long before = GC.GetAllocatedBytesForCurrentThread();
        Frames(300);
        Assert.InRange((GC.GetAllocatedBytesForCurrentThread() - before) / 300, 0, 1000);
    }

    [Fact]
    public void Dynamite_throws_its_neighbours_and_sets_off_the_next()
    {
        Play(1);
        var toy = Place("Apple", new(10, 0, 2));
        var first = Battle.Map.SpawnProp("Special_TNT", 0, new(8, 0, 0), default)!;
        var second = Battle.Map.SpawnProp("Special_TNT", 0, new(11, 0, 0), default)!;
        Frames(30);
        var place = toy.Transform.Position;
        first.Activate(isCheckState: true);
        Frames(60);
        Assert.Equal((true, true, false), (first.IsEaten, second.IsEaten, toy.IsEaten));
        Assert.True(Vector3.Distance(place, toy.Transform.Position) > 1);
        Assert.Equal(0, BattleSpecialAbilityManager.Inst.DicSpecialPropEatenCount[eSpecialProp.Special_TNT]);
    }

    [Theory]
    [InlineData("Pig", 1)]
    [InlineData("Cow", 1)]
    [InlineData("Chicken", .8f)]
    public void Animals_roam_on_their_feet_until_the_ground_opens(string kind, float way)
    {
        Play(2);
        var animal = Place(kind, new(3, 0, 0));
        Vector3 start = new(3, 0, 0);
        Battle.Hole.Transform.Position = new(0, 0, -200);
        Frames(60);
        Assert.True(Vector3.Distance(start, animal.Transform.Position) < .3f); // nobody plays yet
        Battle.TryStartTimer();
        float farthest = 0, steepest = 1;
        for (int i = 0; i < 600; i++)
        {
            Frame();
            farthest = MathF.Max(farthest, Vector3.Distance(start, animal.Transform.Position));
            steepest = MathF.Min(steepest, Vector3.Transform(Vector3.UnitY, animal.Transform.Rotation).Y);
        }
        Assert.True(farthest > way && steepest > .9f, $"{farthest} {steepest}");
        Battle.Hole.AddExp(100); // large enough for a cow
        for (int i = 0; i < 120 && !animal.IsEaten; i++)
        {
            Battle.Hole.Transform.Position = animal.Transform.Position with { Y = 0 };
            Frame();
        }
        Assert.True(animal.IsEaten);
        Assert.Equal(1, Battle.AnimalEatenCount);
    }

    [Theory]
    [InlineData("Pig", 30)]
    [InlineData("Cow", 80)]
    public void A_running_animal_falls_when_the_hole_rushes_past_below(string kind, int exp)
    {
        Play(2);
        var animal = Place(kind, default);
        Battle.Hole.AddExp(exp);
        Battle.Hole.Transform.Position = new(0, 0, -200);
        Battle.TryStartTimer();
        for (int i = 0; i < 1200 && animal.Rigidbody.Velocity.Length() < 4.5f; i++) Frame();
        var way = Vector3.Normalize(animal.Rigidbody.Velocity with { Y = 0 });
        var start = animal.Transform.Position with { Y = 0 } + way * 4;
        for (int i = 0; i < 90; i++)
        {
            Battle.Hole.Transform.Position = start - way * (Battle.Hole.MaxSpeed * i / 60);
            Frame();
        }
        Assert.True(animal.IsEaten);
    }

    /// <summary>Whatever a toy left behind at each of its looks would show in every frame.</summary>
    [Fact]
    public void Two_hundred_moving_toys_make_no_garbage()
    {
        Play(1);
        Place("Orange", new(6, 0, 6)).Object.Active = false;
        PropBehaviour[] toys = [.. Enumerable.Range(0, 200).Select(i =>
            Battle.Map.SpawnProp("Orange", 0, new(-7 + i % 10 * 1.5f, i / 50 * 1.5f, 2 + i / 10 % 5 * 1.5f), default)!)];
        foreach (var toy in toys) toy.Activate(isCheckState: false);
        int wasteful = 0;
        for (int i = 0; i < 720; i++)
        {
            foreach (var toy in toys.Where((_, number) => (number + i) % 40 == 0)) toy.Rigidbody.Velocity = new(0, 4, 0);
            long before = GC.GetAllocatedBytesForCurrentThread();
            Frame();
            if (i >= 600 && GC.GetAllocatedBytesForCurrentThread() > before) wasteful++;
        }
        Assert.InRange(toys.Count(toy => !toy.Rigidbody.IsAsleep), 190, 200);
        Assert.InRange(wasteful, 0, 60); // the lists of contacts still grow now and then
    }
}
