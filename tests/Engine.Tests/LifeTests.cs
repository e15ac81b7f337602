/*
 * Checks when components get their life callbacks, and what destruction, scene changes, threads
 * and parents do to objects. Teller components write a line into the shared list for each
 * callback; a test places objects, switches them or steps frames, then compares the list, so order
 * counts as much as content. The list is static, and the constructor empties it because xUnit
 * makes a new instance of the class for each test.
 */
namespace Engine.Tests;

public class LifeTests : EngineTest
{
    static readonly List<string> story = [];

    public LifeTests() => story.Clear();

    /// <summary>
    /// The action runs inside OnCreate after the line is written, so a test can act or throw in
    /// mid-creation and "created" still stands in the story.
    /// </summary>
    class Teller(string name, Action<Teller>? atCreation = null) : Component
    {
        protected override void OnCreate()
        {
            story.Add($"{name} created");
            atCreation?.Invoke(this);
        }
        protected override void OnEnable() => story.Add($"{name} enabled");
        protected override void OnStart() => story.Add($"{name} started");
        protected override void OnUpdate() => story.Add($"{name} frame");
        protected override void OnDisable() => story.Add($"{name} disabled");
        protected override void OnDestroy() => story.Add($"{name} destroyed");
    }

    [Fact]
    public void Callbacks_come_in_their_order_and_inside_the_calls()
    {
        var tree = new SceneObject("tree") { new Teller("root"), new SceneObject("leaf") { new Teller("leaf") } };
        Assert.Empty(story);
        tree.Place();
        // Both passes run inside Place, parents first, and the whole tree is created before any of
        // it is enabled.
        Assert.Equal(["root created", "leaf created", "root enabled", "leaf enabled"], story);
        story.Clear();

        Frame();
        Assert.Equal(["root started", "leaf started", "root frame", "leaf frame"], story);
        story.Clear();

        tree.Active = false;
        Assert.Equal(["root disabled", "leaf disabled"], story);
        // This frame must add nothing while the tree is off, and switching on again brings neither
        // a second "created" nor a second "started".
        Frame();
        tree.Active = true;
        Assert.Equal(["root disabled", "leaf disabled", "root enabled", "leaf enabled"], story);
        story.Clear();

        tree.Destroy();
        // Destroy waits for the frame: until then the object still counts as true, and it gets one
        // more update before it is disabled and destroyed.
        Assert.True(tree);
        Frame();
        Assert.False(tree);
        Assert.Equal(["root frame", "leaf frame", "root disabled", "leaf disabled", "root destroyed", "leaf destroyed"], story);
        Assert.Null(Scenes.FindObject("tree"));
    }

    [Fact]
    public void An_object_that_starts_switched_off_is_created_when_first_switched_on()
    {
        var hidden = new SceneObject("hidden") { new Teller("it") };
        hidden.Active = false;
        hidden.Place();
        Frame();
        Assert.Empty(story);
        hidden.Active = true;
        Assert.Equal(["it created", "it enabled"], story);
    }

    [Fact]
    public void What_waits_and_listens_for_a_component_ends_when_it_is_disabled_or_destroyed()
    {
        var rung = new Relay();
        int heard = 0;
        void Hear() => heard++;
        // Life can already be used inside OnCreate; the listener bound to it is dropped when the
        // component is disabled.
        var ears = new Teller("ears", me => rung.Add(Hear, me.Life));
        var head = new SceneObject("head") { ears }.Place();
        var waiting = Wait.Seconds(9, ears.Life).AsTask();
        rung.Dispatch();

        head.Active = false;
        rung.Dispatch();
        Assert.Equal((1, 0), (heard, rung.Count));
        // The listener goes within the call that disables, but the cancelled wait is checked only
        // after a frame.
        Frame();
        Assert.True(waiting.IsCanceled);

        head.Active = true;
        // Life is read anew here, since the one handed out before the switch-off has ended.
        rung.Add(Hear, ears.Life);
        rung.Dispatch();
        Assert.Equal(2, heard);
        ears.DestroyNow();
        Assert.Equal(0, rung.Count);
        Assert.False(rung.Add(Hear, ears.Life));
    }

    [Fact]
    public void Switching_oneself_off_while_being_created_leaves_out_the_enabled_callback()
    {
        new SceneObject("shy") { new Teller("shy", me => me.Object.Active = false) }.Place();
        Frame();
        Assert.Equal(["shy created"], story);
    }

    [Fact]
    public void What_is_made_while_creating_lives_at_once()
    {
        // An iterator body runs only when it is advanced, so "routine" before "outer enabled"
        // shows that StartRoutine takes the first step at once.
        static System.Collections.IEnumerator Routine()
        {
            story.Add("routine");
            yield break;
        }
        new SceneObject("outer")
        {
            new Teller("outer", me =>
            {
                new SceneObject("inner") { new Teller("inner") }.Place(me.Object);
                me.StartRoutine(Routine());
            }),
        }.Place();
        Assert.Equal(["outer created", "inner created", "inner enabled", "routine", "outer enabled"], story);
    }

    [Fact]
    public void One_failing_callback_stops_nobody_else()
    {
        // The throw happens in OnCreate, and the neighbour on the same object must still get its
        // frames.
        new SceneObject("a") { new Teller("bad", _ => throw new InvalidOperationException("no")), new Teller("good") }.Place();
        Frame();
        Assert.Contains("good frame", story);
        TakeOut("no");
    }

    [Fact]
    public void Destroying_at_once_hides_the_object_from_every_look_up()
    {
        var parent = SceneObject.Create("parent");
        var child = SceneObject.Create("child", parent);
        child.Add(new Teller("child"));
        child.DestroyNow();
        Assert.Empty(parent.Transform.Children);
        Assert.Null(parent.GetBelow<Teller>(includeInactive: true));
        // A destroyed object converts to false though the reference is not null; OrNull turns it
        // into a real null.
        Assert.False(child);
        Assert.NotNull(child);
        Assert.Null(child.OrNull());
    }

    [Fact]
    public void Scene_changes_disable_before_they_destroy_and_spare_what_persists()
    {
        Assets.Register("Next.scene", () => new SceneTemplate("Next", () => [new SceneObject("fresh")]));
        var old = new SceneObject("old") { new Teller("old") }.Place();
        var kept = new SceneObject("kept") { new SceneObject("child") }.Place();
        kept.KeepAcrossScenes();
        var load = Scenes.Load("Next.scene");
        Assert.False(load.IsDone);
        Frame();
        Assert.Equal("Next", Scenes.Active.Name);
        // Only the last two lines are compared, because the callbacks of the old scene's earlier
        // life come before them.
        Assert.Equal(["old disabled", "old destroyed"], story[^2..]);
        Assert.False(old);
        Assert.True(kept.Find("child"));
    }

    [Fact]
    public void Only_the_main_thread_brings_objects_to_life()
    {
        Exception? refusal = null;
        // The exception is caught on the worker itself, where it would otherwise end the process,
        // and Join ensures it is stored before it is read.
        var worker = new Thread(() => refusal = Record.Exception(() => SceneObject.Create("stray")));
        worker.Start();
        worker.Join();
        Assert.IsType<InvalidOperationException>(refusal);
        Assert.Null(Scenes.FindObject("stray"));
    }

    [Fact]
    public void World_poses_follow_the_tree()
    {
        var parent = SceneObject.Create("parent");
        var child = SceneObject.Create("child", parent);
        parent.Transform.LocalPosition = new(1, 2, 3);
        parent.Transform.LocalAngles = new(0, 90, 0);
        // A quarter turn about Y carries (0, 0, 2) to (2, 0, 0); adding the parent's (1, 2, 3)
        // gives (3, 2, 3).
        child.Transform.LocalPosition = new(0, 0, 2);
        Assert.Equal(3, child.Transform.Position.X, 4);
        Assert.Equal(3, child.Transform.Position.Z, 4);

        // Leaving the parent keeps the world pose, so the local values become what the world
        // values were.
        child.Transform.SetParent(null);
        Assert.Equal(3, child.Transform.LocalPosition.X, 4);
        Assert.Equal(90, child.Transform.LocalAngles.Y, 3);

        foreach (var angles in new System.Numerics.Vector3[] { new(20, 45, 0), new(60, 0, 15), new(-54, 63, 17) })
        {
            child.Transform.LocalAngles = angles;
            Assert.Equal(0, (child.Transform.LocalAngles - angles).Length(), 3);
        }
    }
}
