/*
 * Checks falling, resting, contacts, triggers, rays and layers in the physics world. Make places
 * an object with its parts at a point, Floor and Ball build the usual scene from it, and Listener
 * notes the contacts its object hears of. Tests let frames pass so that bodies move, then look at
 * positions or at the listener's story. Some set Physics.Gravity first, to take weight away or to
 * press harder.
 */
using System.Numerics;

namespace Engine.Tests;

public class PhysicsTests : EngineTest
{
    static readonly Vector3 big = new(20, 1, 20);

    static SceneObject Make(string name, Vector3 at, params Component[] parts)
    {
        var made = new SceneObject(name);
        // The position is set before Place, so the parts come to life where they belong and not at
        // the origin.
        made.Transform.LocalPosition = at;
        return made.With(parts).Place();
    }

    /// <summary>
    /// One unit thick and centred at -0.5, the floor has its top at y = 0, so a resting ball has
    /// its centre at 0.5.
    /// </summary>
    static SceneObject Floor() => Make("floor", new(0, -.5f, 0), new BoxCollider(big));
    static SceneObject Ball(Vector3 at, string name = "ball") => Make(name, at, new Body(), new SphereCollider(.5f));

    class Listener : Component, IContactListener
    {
        public readonly List<string> Story = [];
        public void OnContactBegin(Contact contact) => Story.Add($"begin {contact.Other.Object.Name}");
        public void OnContactEnd(Contact contact) => Story.Add($"end {contact.Other.Object.Name}");
    }

    [Fact]
    public void A_ball_falls_rests_and_sleeps()
    {
        Floor();
        var ball = Ball(new(0, 3, 0));
        Frames(180);
        Assert.Equal(.5f, ball.Transform.Position.Y, 1);
        Assert.True(ball.Get<Body>()!.IsAsleep);
        // Moving a sleeping body must wake it: had it slept on, it would still hang at 2, outside
        // the range below.
        ball.Transform.Position = new(1, 2, 0);
        Frames(30);
        Assert.InRange(ball.Transform.Position.Y, .4f, 1.9f);
    }

    [Fact]
    public void A_moving_body_is_drawn_between_its_steps_and_at_once_where_code_puts_it()
    {
        var ball = Ball(new(0, 100, 0));
        Frames(30);
        var (shown, real) = (ball.Transform.Shown.Translation.Y, ball.Transform.Position.Y);
        // The shown pose lags behind the real one, so a falling ball is drawn slightly higher than
        // it is.
        Assert.InRange(shown - real, 0, .2f);
        ball.Transform.Position = new(0, 50, 0);
        Assert.Equal(50, ball.Transform.World.Translation.Y);
        // After a jump made by code the shown pose must not glide from the old place, so even the
        // next tiny frame gives exactly 50.
        Frame(.0001);
        Assert.Equal(50, ball.Transform.Shown.Translation.Y);
    }

    [Fact]
    public void Contacts_end_inside_the_call_that_switches_a_collider_off()
    {
        var ears = new Listener();
        Floor().Add(ears);
        var ball = Ball(new(0, .6f, 0));
        Frames(60);
        Assert.Equal(["begin ball"], ears.Story);
        // No frame lies between the switch and the check, so the end must be reported inside the
        // setter.
        ball.Get<SphereCollider>()!.Enabled = false;
        Assert.Equal(["begin ball", "end ball"], ears.Story);
        ball.Get<SphereCollider>()!.Enabled = true;
        ball.Transform.Position = new(0, .6f, 0);
        Frames(60);
        ball.DestroyNow();
        Assert.Equal(["begin ball", "end ball", "begin ball", "end ball"], ears.Story);
    }

    [Fact]
    public void A_fixed_thing_holds_with_the_size_that_code_gives_it()
    {
        var floor = Floor();
        // The floor reaches only to x = 10 at first; the ball at 15 is held only if the collider
        // follows the scale set after placing.
        var ball = Ball(new(15, 1, 0));
        floor.Transform.LocalScale = new(2, 1, 2);
        Frames(60);
        Assert.Equal(.5f, ball.Transform.Position.Y, 1);
    }

    [Theory]
    [InlineData("taken by code")]
    [InlineData("shrunk")]
    [InlineData("without body")]
    public void A_contact_never_outlasts_the_touch(string how)
    {
        var ears = new Listener();
        Floor().Add(ears);
        var ball = Ball(new(0, .6f, 0));
        Frames(60);
        // Each case changes the ball in a way that could let the touch end unnoticed; then it is
        // moved far off, and just one end must follow the one begin.
        if (how == "taken by code") ball.Get<Body>()!.IsKinematic = true;
        if (how == "shrunk") ball.Transform.LocalScale = new(.5f);
        if (how == "without body") ball.Get<Body>()!.Enabled = false;
        ball.Transform.Position = new(0, 9, 0);
        Frames(2);
        Assert.Equal(["begin ball", "end ball"], ears.Story);
    }

    [Fact]
    public void A_trigger_reports_what_is_inside_and_what_comes_and_goes_as_it_moves()
    {
        Floor();
        Ball(new(0, .5f, 0), "left");
        Ball(new(5, .5f, 0), "right");
        // The balls come to rest first, so the trigger has to report things that were there before
        // it and no longer move.
        Frames(150);
        var ears = new Listener();
        var trigger = Make("trigger", new(0, .5f, 0), new SphereCollider(.6f) { IsTrigger = true }, ears);
        Frames(3);
        // Sorted, because the order of reports within one step is not part of what is checked.
        Assert.Equal(["begin floor", "begin left"], ears.Story.Order());
        // At height 1 a radius of 0.6 reaches down to 0.4, clear of the floor but into the right
        // ball.
        trigger.Transform.Position = new(5, 1, 0);
        Frames(3);
        Assert.Equal(["begin floor", "begin left", "begin right", "end floor", "end left"], ears.Story.Order());
    }

    [Fact]
    public void Rays_find_the_nearest_of_their_layers_triggers_included()
    {
        var floor = Floor();
        var ball = Ball(new(0, 2, 0));
        var trigger = Make("trigger", new(0, 4, 0), new SphereCollider(.5f) { IsTrigger = true });
        trigger.Layer = Layers.Number("Signs");
        uint solid = Layers.Mask("Default"), all = solid | Layers.Mask("Signs");
        // From above, the ray would meet the trigger's top at 4.5, the ball's at 2.5 and the floor
        // at 0; the mask decides which of them count.
        Assert.Equal(trigger, Physics.Raycast(new(0, 9, 0), -Vector3.UnitY, 20, all)?.Collider.Object);
        Assert.Equal(ball, Physics.Raycast(new(0, 9, 0), -Vector3.UnitY, 20, solid)?.Collider.Object);
        Assert.Equal(floor, Physics.Raycast(new(3, 9, 0), -Vector3.UnitY, 20, all)?.Collider.Object);
        // A ray of length 8 from y = 9 ends at y = 1, short of the floor.
        Assert.Null(Physics.Raycast(new(3, 9, 0), -Vector3.UnitY, 8, all));
        ball.Transform.Position = new(3, 2, 0);
        // No frame has passed since the move, so queries must see new positions at once.
        Assert.Equal(ball, Physics.Raycast(new(3, 9, 0), -Vector3.UnitY, 20, all)?.Collider.Object);

        var near = new Collider[5];
        // The radii add up to 1.5: the ball's centre is 1.2 away here and 1.8 away in the next
        // call. The caller supplies the array, and the result is the number found.
        Assert.Equal(1, Physics.OverlapSphere(new(3, 3.2f, 0), 1, solid, near));
        Assert.Equal(0, Physics.OverlapSphere(new(3, 3.8f, 0), 1, solid, near));
        Assert.Equal(2.5f, ball.Get<Collider>()!.ClosestPoint(new(3, 9, 0)).Y, 3);
    }

    [Fact]
    public void Rays_meet_a_thing_with_a_skin_where_it_is_seen()
    {
        // A row of leaning plates with gaps between them, all in one box.
        var corners = new List<Vector3>();
        // Each i adds a triangle of its own, 0.1 wide at z = -1 and narrowing to a point at z = 1,
        // with 0.2 from one to the next.
        for (int i = -10; i < 10; i++) corners.AddRange([new(i * .2f, i * .05f, -1), new(i * .2f + .1f, i * .05f, -1), new(i * .2f, i * .05f, 1)]);
        var skin = new Skin([.. corners], [.. Enumerable.Range(0, corners.Count).Select(i => (ushort)i)]);
        var floor = Floor();
        var plates = Make("plates", new(0, 2, 0), new BoxCollider(new(4, 1, 2)) { Skin = skin });
        // The turn maps local z to world x and local x to minus world z. The rays at x = -0.9
        // therefore meet the plates near their wide end, and z = -i * 0.2 - 0.03 lies on plate i.
        plates.Transform.LocalAngles = new(0, 90, 0);
        uint all = Layers.Mask("Default");
        RayHit Down(float z) => Physics.Raycast(new(-.9f, 9, z), -Vector3.UnitY, 20, all)!.Value;
        for (int i = -10; i < 10; i++)
        {
            Assert.Equal(plates, Down(-i * .2f - .03f).Collider.Object);
            // The plate lies at 2 + i * 0.05, so i = 4 gives 9 - 2.2 = 6.8; the top of the box
            // would give 6.5 for each ray.
            Assert.Equal(7 - i * .05f, Down(-i * .2f - .03f).Distance, 3);
            Assert.Equal(floor, Down(-i * .2f - .15f).Collider.Object);
        }
    }

    [Fact]
    public void Layers_and_single_pairs_can_pass_through_each_other()
    {
        var floor = Floor();
        var ghost = Ball(new(0, 1, 0));
        ghost.Layer = Layers.Number("Ghost");
        var friend = Ball(new(3, 1, 0));
        // The friend keeps its layer and falls through by this pair alone, while the ghost passes
        // by its layer.
        Physics.Ignore(floor.Get<Collider>()!, friend.Get<Collider>()!);
        Frames(60);
        Assert.True(ghost.Transform.Position.Y < -2);
        Assert.True(friend.Transform.Position.Y < -2);
    }

    [Fact]
    public void Nothing_passes_a_wall_at_top_speed()
    {
        Make("wall", new(10, 0, 0), new BoxCollider(new(.1f, 40, 40)));
        Physics.Gravity = default;
        // The small shifts in x let the balls reach the thin wall at different points within a
        // step, and 1.1 in height keeps them from touching one another.
        var balls = Enumerable.Range(0, 30).Select(i => Ball(new(i * .09f, i * 1.1f - 15, 0))).ToArray();
        foreach (var ball in balls) ball.Get<Body>()!.Velocity = new(900, 0, 0);
        // The velocity reads back already cut to the top speed, before a frame has run.
        Assert.Equal(Physics.TopSpeed, balls[0].Get<Body>()!.Velocity.Length(), 2);
        Frames(60);
        Assert.All(balls, ball => Assert.InRange(ball.Transform.Position.X, -50, 10));
    }

    [Fact]
    public void Bodies_that_begin_inside_one_another_part_gently()
    {
        Physics.Gravity = default;
        var one = Ball(new(0, 0, 0));
        var other = Ball(new(.1f, 0, 0));
        float fastest = 0;
        for (int i = 0; i < 60; i++)
        {
            Frame(.02);
            // The peak is kept over the whole run, since a violent push could have died down by
            // the end.
            fastest = MathF.Max(fastest, MathF.Max(one.Get<Body>()!.Velocity.Length(), other.Get<Body>()!.Velocity.Length()));
        }
        Assert.InRange(fastest, 0, 3);
        Assert.True(Vector3.Distance(one.Transform.Position, other.Transform.Position) > .9f);
    }

    [Fact]
    public void A_tower_presses_nobody_through_the_floor()
    {
        Floor();
        Physics.Gravity = new(0, -60, 0);
        // Boxes 0.8 high stand 1 apart, so they drop onto one another under the strong gravity.
        var toys = Enumerable.Range(1, 12).Select(i => Make("toy", new(0, i, 0), new Body(), new BoxCollider(new(1, .8f, 1)))).ToArray();
        Frames(150);
        Assert.All(toys, toy => Assert.True(toy.Transform.Position.Y > 0));
    }

    [Fact]
    public void A_heap_of_toys_comes_to_rest_in_time_and_the_same_way_each_time()
    {
        float first = Heap(out int asleepSoon);
        Assert.True(asleepSoon >= 90, $"{asleepSoon} of 96 rest");
        // The reset clears the first heap away, and the second run must then give the very same
        // float, without tolerance.
        Loop.Reset();
        Assert.Equal(first, Heap(out _));
    }

    float Heap(out int resting)
    {
        // The seed makes the random rotations repeat, without which two runs could not be
        // compared.
        Dice.Seed(5);
        Make("floor", new(0, -.5f, 0), new BoxCollider(big));
        // The inner faces of the walls stand at 6 on each side, which makes a pit of 12 by 12.
        foreach (var (x, z, w, d) in new[] { (-6.5f, 0f, 1f, 14f), (6.5f, 0f, 1f, 14f), (0f, -6.5f, 14f, 1f), (0f, 6.5f, 14f, 1f) })
            Make("wall", new(x, 10, z), new BoxCollider(new(w, 24, d)));
        Physics.Gravity = new(0, -40, 0);
        var toys = new List<Body>();
        for (int i = 0; i < 96; i++)
        {
            // Integer division spreads the toys in layers of six by six, two units apart in
            // height: i = 50 gives column 2, row 2 and layer 1, so (-0.9, 3, -0.9).
            var toy = Make("toy", new(i % 6 * 1.9f - 4.7f, 1 + i / 36 * 2, i / 6 % 6 * 1.9f - 4.7f),
                new Body { AngularDamping = 2 }, new BoxCollider(new(1.7f, 1.2f, 1)));
            toy.Transform.Rotation = Dice.Rotation();
            toys.Add(toy.Get<Body>()!);
        }
        Frames(90);
        // Resting here means slower than 0.5 after 90 frames, not that the body is asleep.
        resting = toys.Count(toy => toy.Velocity.Length() < .5f);
        Frames(120);
        return toys.Sum(toy => toy.Transform.Position.Y + toy.Transform.Position.X);
    }
}
