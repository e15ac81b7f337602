/*
 * Checks how many particles live at a given moment, how long they and trails last, and where they
 * appear. Show builds a system from a recipe and places it, which is enough to set it playing; the
 * tests then step frames of chosen length and read the counts or bounds between them.
 */
namespace Engine.Tests;

public class ParticleTests : EngineTest
{
    static ParticleSystem Show(ParticleRecipe recipe, SceneObject? parent = null)
    {
        var system = new ParticleSystem(recipe);
        new SceneObject("Effect") { system }.Place(parent);
        return system;
    }

    [Fact]
    public void A_system_bursts_streams_and_dies_out()
    {
        var system = Show(new() { Burst = 5, Rate = 20, Duration = .5f, Life = 1 });
        Frame(.01);
        Assert.Equal(5, system.Count);
        // By now 0.46 s have passed: 5 from the burst and about 9 from the stream at 20 a second.
        for (int i = 0; i < 9; i++) Frame(.05);
        Assert.InRange(system.Count, 13, 15);
        // At 1.46 s the stream has been over since 0.5 s, but the last particles born live until
        // about 1.5 s.
        for (int i = 0; i < 10; i++) Frame(.1);
        Assert.False(system.IsPlaying);
        Assert.True(system.IsAlive);
        for (int i = 0; i < 6; i++) Frame(.1);
        Assert.False(system.IsAlive);
    }

    /// <summary>Also when the object goes farther in a frame than its ribbon is long.</summary>
    [Fact]
    public void A_ribbon_is_as_long_as_its_time()
    {
        var trail = new Trail { Seconds = .05f };
        new SceneObject("Comet") { trail }.Place();
        for (int i = 0; i < 5; i++)
        {
            // Ten units in 0.1 s make 5 units in the ribbon's 0.05 s, so after five moves it
            // reaches from 45 to 50.
            trail.Transform.Position += new System.Numerics.Vector3(10, 0, 0);
            Frame(.1);
        }
        Assert.Equal((45, 50), (trail.Bounds.Min.X, trail.Bounds.Max.X));
    }

    [Fact]
    public void A_restart_leaves_no_trace_and_takes_the_systems_below_along()
    {
        var outer = Show(new() { Burst = 3, Rate = 50, Loops = true, Life = 10 });
        var inner = Show(new() { Burst = 4, Life = 10 }, outer.Object);
        Frames(60);
        Assert.True(outer.Count > 30);

        outer.Restart();
        Assert.Equal((0, 0), (outer.Count, inner.Count));
        // A frame this short yields only 0.05 of a streamed particle, so the counts show the
        // bursts alone.
        Frame(.001);
        Assert.Equal((3, 4), (outer.Count, inner.Count));

        // Stop ends births but spares the living; a running stream would have added about 25 in
        // these 30 frames.
        outer.Stop();
        Frames(30);
        Assert.Equal((3, 4), (outer.Count, inner.Count));

        outer.Object.Active = false;
        outer.Object.Active = true;
        Assert.Equal((0, 0), (outer.Count, inner.Count));
    }

    [Fact]
    public void Only_real_effects_go_on_while_the_game_stands_still()
    {
        Time.Scale = 0;
        var scaled = Show(new() { Burst = 2 });
        var real = Show(new() { Burst = 2, IsReal = true });
        Frames(3);
        Assert.Equal((0, 2), (scaled.Count, real.Count));
    }

    [Fact]
    public void Particles_are_born_around_the_middle_of_their_form()
    {
        // Without speed or size the bounds depend on the birthplaces alone. They reach from the
        // object at x = 0 to a little past 5, which puts the centre between 2 and 3.
        var system = Show(new() { Burst = 20, Middle = new(5, 0, 0), Area = new(1, 1, 1), Speed = 0, Size = 0 });
        system.Transform.LocalPosition = new(0, 2, 0);
        Frame(.01);
        var middle = system.Bounds.Centre;
        Assert.InRange(middle.X, 2, 3);        // the box holds the place of the object too
        Assert.InRange(system.Bounds.Max.X, 5, 6);
        Assert.InRange(middle.Y, 1.5f, 2.5f);
    }
}
