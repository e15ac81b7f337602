using Engine;
using Zanth.Module;

/// <summary>Managers that find each other in a tree of objects.</summary>
public class ManagerTreeTests : EngineTest
{
    static readonly List<string> story = [];

    public ManagerTreeTests() => story.Clear();

    class Teller(string name) : Manager
    {
        protected override void OnInitialize() => story.Add($"{name} {(Get<Lamp>() ? "sees" : "alone")}");
        protected override void OnFireStart() => story.Add($"{name} starts, {(Get<Lamp>() ? "sees" : "alone")}");
        protected override async Task OnFireStartAsync()
        {
            await base.OnFireStartAsync();
            story.Add($"{name} starts");
        }
        protected override void OnDispose() => story.Add($"{name} ends");
    }

    sealed class Lamp(string name) : Teller(name);

    sealed class Single : Manager<Single>;

    static Manager Tree()
    {
        var root = new Teller("root");
        new SceneObject("root") { new SceneObject("a").With(new Teller("a")), new SceneObject("b").With(new Lamp("b")) }.With(root).Place();
        return root;
    }

    [Fact]
    public void Those_below_come_before_the_root_and_see_each_other_from_their_start_on()
    {
        var root = Tree();
        root.Initialize(null);
        root.Initialize(null);
        Assert.Equal(["a alone", "b alone", "root alone", "a starts, sees", "b starts, sees", "root starts, sees"], story);
        Assert.Equal(3, Errors.Count);
        Assert.Null(root.Get<Single>());
        story.Clear();
        root.Dispose();
        root.Dispose();
        Assert.Equal(["a ends", "b ends", "root ends"], story);
    }

    [Fact]
    public void Steps_that_take_time_follow_one_another()
    {
        var started = Tree().InitializeAsync(null);
        Frames(5);
        Assert.Equal(["a starts"], story[..1]);
        Frames(10);
        Assert.True(started.IsCompletedSuccessfully);
        Assert.Equal(["a starts", "b starts", "root starts"], story);
    }

    [Fact]
    public void A_second_one_of_its_kind_goes_and_leaves_the_first_in_place()
    {
        Assert.Null(Single.Inst);
        var first = SceneObject.Create("first").Add<Single>();
        SceneObject.Create("second").Add<Single>();
        Frame();
        Assert.Single(Errors);
        Assert.Same(first, Single.Inst);
    }
}
