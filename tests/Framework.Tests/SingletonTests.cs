using Brasswick.Utility;
using Engine;
using Zanth.Pattern;
using Zanth.Utils;

/// <summary>How component managers are found, made, kept and ended.</summary>
public class SingletonTests : EngineTest
{
    class Bound : SingletonBehaviour<Bound>
    {
        public List<string> Story { get; } = [];
        public override bool IsDontDestroy => false;
        protected override void OnFireAwake() => Story.Add("awake");
        protected override void OnEnable() => Story.Add("enabled");
        protected override void OnFireApplicationQuit() => Story.Add("quit");
    }

    sealed class Kept : SingletonBehaviour<Kept>
    {
        public List<string> Story { get; } = [];
        public override bool IsDontDestroy => true;
        protected override void OnFireAwake() => Story.Add("awake");
        protected override void OnEnable() => Story.Add("enabled");
    }

    [SingletonPrefab("Some.Where.Machine")]
    sealed class Machine : SingletonBehaviour<Machine>
    {
        public override bool IsDontDestroy => false;
    }

    [NoneSingletonPrefab]
    sealed class Brought : SingletonBehaviour<Brought>
    {
        public override bool IsDontDestroy => false;
    }

    static T Place<T>(SceneObject? parent = null) where T : Component, new() => SceneObject.Create("place", parent).Add<T>();

    [Fact]
    public void A_manager_is_made_at_the_first_request_and_again_after_its_scene_has_gone()
    {
        Assert.False(Bound.IsInstantiated);
        var first = Bound.Inst;
        Assert.Same(first, Bound.Inst);
        Assert.EndsWith("Bound", first.Object.Name);
        Assert.Equal(["awake", "enabled"], first.Story);
        Assert.Same(first.Transform, Bound.CachedTransform);

        Scenes.Unload(Scenes.Active);
        Assert.False(Bound.IsInstantiated);
        Assert.NotSame(first, Bound.Inst);
        Assert.True(Bound.Inst);
    }

    [Fact]
    public void Of_several_one_stays_and_the_others_go_with_the_frame()
    {
        var (first, second) = (new Bound(), new Bound());
        new SceneObject("tree") { new SceneObject("one").With(first), new SceneObject("two").With(second) }.Place();
        var third = Place<Bound>();
        Assert.Equal("awake", third.Story[0]); // a superfluous one hears that too
        Assert.Same(first, Bound.Inst);
        Frame();
        Assert.Equal((true, false, false), (first, second, third));
        Assert.False(Bound.IsInstantiated);
        Assert.Same(first, Bound.Inst);
    }

    [Fact]
    public void A_second_manager_on_the_same_object_does_not_take_it_along()
    {
        var root = SceneObject.Create("root");
        var first = root.Add<Kept>();
        var second = root.Add<Kept>();
        Frame();
        Assert.True(first);
        Assert.False(second);
        Assert.Same(first, Kept.Inst);
    }

    [Fact]
    public void A_persistent_manager_is_awake_before_it_is_enabled_and_survives_scene_changes()
    {
        Assets.Register("Next.scene", () => new SceneTemplate("Next", () => []));
        var manager = Kept.Inst;
        Assert.Equal(["awake", "enabled"], manager.Story);
        Scenes.Load("Next.scene");
        Frame();
        Assert.Equal("Next", Scenes.Active.Name);
        Assert.True(manager);
        Assert.Same(manager, Kept.Inst);
    }

    [Fact]
    public void While_locked_nothing_is_made()
    {
        var old = Bound.Inst;
        SingletonBehaviour.IsLock = true;
        old.Object.DestroyNow();
        Assert.False(Bound.Inst);
        Assert.Null(Kept.Inst);
        SingletonBehaviour.IsLock = false;
        Assert.True(Bound.Inst);
    }

    [Fact]
    public void Marked_types_come_from_their_template_or_from_a_scene_alone()
    {
        Assert.Null(Brought.Inst);
        var brought = Place<Brought>();
        Assert.Same(brought, Brought.Inst);

        Assert.Contains("Could not find Prefab \"Machine\"", Assert.Throws<InvalidOperationException>(() => Machine.Inst).Message);
        Assert.False(Machine.IsInstantiated);
        Assets.Register("Machine.prefab", () => new Template("Machine", () => new SceneObject("anything") { new SceneObject("Wheel") }));
        Assert.NotNull(Machine.Inst.Object.Find("Wheel"));
        Assert.Equal("Machine", Machine.Inst.Object.Name);
    }

    [Fact]
    public void The_manager_hears_the_end_of_the_program_and_a_root_that_comes_then_goes_at_once()
    {
        Bound? manager = null;
        DontDestroyObject? late = null;
        List<string> story = [];
        Host.Run(new() { Windowless = true }, () =>
        {
            AppLifeCycleEventDispatcher.OnPause += paused => story.Add($"pause {paused}");
            AppLifeCycleEventDispatcher.OnQuit += () => throw new InvalidOperationException("no");
            AppLifeCycleEventDispatcher.OnQuit += () => story.Add("closed");
            Place<DontDestroyObject>();
            manager = Bound.Inst;
            SceneObject.Create("last").Add(new AtQuit(() => late = Place<DontDestroyObject>()));
            Application.Quit();
        });
        Assert.Equal("quit", manager!.Story[^1]);
        Assert.Equal(["pause True", "closed"], story);
        Assert.NotNull(late);
        Assert.False(late);
        TakeOut("no");
    }

    sealed class AtQuit(Action call) : Component
    {
        protected override void OnQuit() => call();
    }
}
