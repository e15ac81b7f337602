using Engine;
using Zanth.Module;

/// <summary>Changes of scenes with everyone who takes part in them.</summary>
public class DirectorTests : EngineTest
{
    static readonly List<string> story = [];
    static bool fails;

    sealed class Handler(string name) : Component, ISceneHandler
    {
        public void OnEnterStart() => story.Add($"{name} start");
        public void OnEnterDone() => story.Add($"{name} done, {(Director.Inst.IsLoading ? "loading" : "idle")}");
        public void OnExit() => story.Add($"{name} exit");
    }

    sealed class Curtain(string name) : Component, ISceneTransition
    {
        public Task TransitionIn(string? sceneName) => Play($"{name} in from {sceneName}");
        public Task TransitionOut(string? sceneName) => Play($"{name} out to {sceneName}");

        static async Task Play(string what)
        {
            await Wait.Seconds(.1f);
            if (fails) throw new InvalidOperationException("torn");
            story.Add(what);
        }
    }

    sealed class Cover : Component, ISceneLoading, ILoadingProgress
    {
        public static readonly List<(double Time, float Progress)> Shown = [];
        public void Initialize() => story.Add("cover ready");
        public void Show() => story.Add("cover shown");
        public void Hide() => story.Add("cover hidden");
        public void OnProgress(float progress) => Shown.Add((Time.Real, progress));
    }

    public DirectorTests()
    {
        story.Clear();
        Cover.Shown.Clear();
        fails = false;
        Assets.Register("Plain.scene", () => new SceneTemplate("Plain", () => [new SceneObject().With(new Handler("plain"))]));
        Assets.Register("Hall.scene", () => new SceneTemplate("Hall", () => [new SceneObject().With(new Handler("hall"), new Curtain("hall"))]));
        Assets.Register("Cover.prefab", () => new Template("Cover", () => new SceneObject("Cover").With(new Cover())));
        Scenes.Load("Plain.scene");
        Frame();
    }

    void Finish()
    {
        for (int i = 0; i < 100 && Director.Inst.IsLoading; i++) Frame(.1);
        Assert.False(Director.Inst.IsLoading);
        Assert.True(Scenes.Active.TakesTouches);
    }

    [Fact]
    public void Scenes_hear_of_a_change_in_its_order()
    {
        Director.Change("Hall").OnChangeCompleteCallback = () => story.Add("complete");
        Assert.False(Scenes.Active.TakesTouches);
        Director.Change("Nowhere"); // ignored
        Finish();
        Assert.Equal(["plain exit", "hall start", "hall in from Plain", "hall done, idle", "complete"], story);
        story.Clear();
        Director.Change("Plain");
        Finish();
        Assert.Equal(["hall out to Plain", "hall exit", "plain start", "plain done, idle", "complete"], story);
    }

    [Fact]
    public void A_loading_screen_covers_the_change_for_its_least_time()
    {
        Director.Inst.SetMinLoadingTime(50); // before the change it counts for nothing
        Director.Change("Plain").WithLoading("Cover").SetMinLoadingTime(3);
        Finish();
        Assert.Equal(["cover ready", "cover hidden", "cover shown", "plain exit", "plain start", "cover hidden", "plain done, idle"], story);
        var (begin, half, end) = (Cover.Shown[0], Cover.Shown.First(shown => shown.Progress >= .5f), Cover.Shown[^1]);
        Assert.InRange(half.Time - begin.Time, 1.49, 1.7);
        Assert.InRange(end.Time - half.Time, 1.49, 1.8);
        Assert.Equal(1, end.Progress);
    }

    [Fact]
    public void The_plainest_loading_screen_stays_for_its_least_time()
    {
        Assets.Discover(typeof(Director).Assembly);
        double begun = Time.Real;
        Director.Change("Plain").WithLoading("Loading").SetMinLoadingTime(5);
        Finish();
        Assert.InRange(Time.Real - begun, 6, 6.6); // with half a second each to close and to open
    }

    [Fact]
    public void A_change_that_fails_leaves_everything_usable()
    {
        Director.Change("Nowhere").WithLoading("Cover");
        Finish();
        Assert.Equal("cover hidden", story[^1]);
        TakeOut("The change to Nowhere has failed.");
        Director.Change("Hall");
        Finish();
        fails = true;
        Director.Change("Plain");
        Finish();
        fails = false;
        Assert.Equal("Hall", Scenes.Active.Name);
        TakeOut("torn");
        Director.Change("Plain");
        Finish();
        Assert.Equal("Plain", Scenes.Active.Name);
    }
}
