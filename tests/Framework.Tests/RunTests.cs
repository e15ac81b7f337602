using System.Collections;
using Brasswick.Coroutine;
using Brasswick.Utility;
using Engine;

/// <summary>Delayed and repeated calls, routines without a component, and helpers around awaited work.</summary>
public class RunTests : EngineTest
{
    readonly List<long> calls = [];
    readonly long start;

    public RunTests()
    {
        SceneObject.Create("host").Add<CoroutineHelper>();
        Frame();
        start = Time.Frame;
    }

    /// <summary>Notes in which frame from now on the call came.</summary>
    void Note() => calls.Add(Time.Frame - start);

    public static TheoryData<string, Func<Action, Run>, long[]> Schedules => new()
    {
        { "after 0", call => Run.After(0, call), [1] },
        { "after 0.1 s", call => Run.After(.1f, call), [1] },
        { "after 0.25 s", call => Run.AfterRealtime(.25f, call), [3] },
        { "next update", Run.NextUpdate, [1] },
        { "end of frame", Run.NextFrame, [1] },
        { "physics step", Run.NextFixedUpdate, [1] },
        { "routine", call => Run.AfterCoroutine(Steps(2), call), [2] },
        { "condition", call => Run.Wait(() => true, call), [1] },
        { "each frame", Run.EachFrame, [0, 1, 2, 3, 4, 5, 6, 7, 8] },
        { "every 0.2 s", call => Run.Every(0, .2f, 3, call), [0, 2, 4] },
        { "half a frame rounds to none", call => Run.Every(-.5f, .1f, 1, call), [0] },
        { "halves round to even", call => Run.Every(-2.5f, -3, 2, call), [2, 5] },
        { "at least a frame between", call => Run.Every(0, -.4f, 3, call), [0, 1, 2] },
        { "never", call => Run.Every(0, 1, -1, call), [] },
    };

    static IEnumerator Steps(int count)
    {
        for (int i = 0; i < count; i++) yield return null;
    }

    [Theory, MemberData(nameof(Schedules))]
    public void Calls_come_in_their_frames(string name, Func<Action, Run> schedule, long[] expected)
    {
        var run = schedule(Note);
        for (int i = 0; i < 8; i++) Frame(.1);
        Assert.Equal(expected, calls);
        Assert.True(run.IsDone || name == "each frame");
    }

    [Fact]
    public void Aborting_keeps_the_call_back_but_the_run_ends_in_its_time()
    {
        var run = Run.After(.2f, Note);
        var held = run;
        Run.ClearRun(ref held);
        Run.ClearRun(ref held);
        Assert.Null(held);
        run!.ExecuteWhenDone(Note).Abort();
        Frame(.1);
        Assert.False(run.IsDone);
        Frame(.1);
        Frame(.1);
        Assert.True(run.IsDone);
        Assert.Single(calls);
        run.ExecuteWhenDone(Note);
        Assert.Equal(2, calls.Count);
    }

    [Fact]
    public void A_lerp_rises_to_exactly_one()
    {
        List<float> shares = [];
        var run = Run.Lerp(.35f, shares.Add);
        while (shares[^1] < 1) Frame(.1);
        Assert.False(run.IsDone);
        Frame(.1);
        Assert.True(run.IsDone);
        Assert.Equal(shares.Order(), shares);
        Assert.Equal(5, shares.Count);
    }

    [Fact]
    public void Without_a_host_the_caller_hears_of_it()
    {
        CoroutineHelper.Instance!.Object.DestroyNow();
        Assert.Throws<InvalidOperationException>(() => Run.After(1, Note));
    }

    [Fact]
    public void The_next_frames_calls_keep_their_order_and_a_failing_one_holds_up_nobody()
    {
        List<string> story = [];
        CoroutineUtils.CallNextFrame(() =>
        {
            story.Add("one");
            CoroutineUtils.CallNextFrame(() => story.Add("later"));
        });
        CoroutineUtils.CallNextFrame(() => throw new InvalidOperationException("no"));
        CoroutineUtils.CallNextFrame(null);
        Resume().Forget();
        CoroutineUtils.CallNextFrame(() => story.Add("three"));
        Assert.Empty(story);
        Frame();
        Assert.Equal(["one", "two", "three"], story);
        Frame();
        Assert.Equal("later", story[^1]);
        TakeOut("no");

        async Task Resume()
        {
            await BrasswickTask.Yield();
            story.Add("two");
        }
    }

    [Fact]
    public void Delays_and_conditions_that_are_over_call_back_at_once_and_the_runner_comes_back_when_destroyed()
    {
        var ready = false;
        CoroutineUtils.CallWaitForSeconds(0, Note);
        CoroutineUtils.CallWaitForSeconds(-1, calls.Add, 9L);
        CoroutineUtils.CallWaitForCondition(() => true, Note);
        Assert.Equal([0, 9, 0], calls);
        CoroutineUtils.CallWaitForSeconds(.1f, Note);
        CoroutineUtils.CallWaitForCondition(() => ready, Note);
        Frame(.1);
        Assert.Equal(4, calls.Count);
        Scenes.FindObject("CoroutineBehaviour")!.DestroyNow();
        BrasswickCoroutine.CallWaitForSeconds(.1f, Note);
        ready = true;
        Frame(.1);
        Assert.Equal(5, calls.Count); // the wait for the condition went with its runner
    }

    [Fact]
    public void Awaited_work_can_be_left_alone_continued_and_waited_for()
    {
        var failed = Task.FromException<string>(new InvalidOperationException("no"));
        failed.Forget();
        Task.CompletedTask.Forget();
        TakeOut("no");

        List<string?> results = [];
        failed.ContinueWith(results.Add);
        AwaitableUtility.FromResult("yes").ContinueWith((result, state) => results.Add(result + state), "!");
        Assert.Equal([null, "yes!"], results);
        Assert.Empty(Errors);

        var work = new TaskCompletionSource<int>();
        CoroutineUtils.StartCoroutine(Waiting());
        Frame();
        Assert.Equal(2, results.Count);
        work.SetResult(5);
        Frame();
        Assert.Equal(["5", "no"], results[2..]);

        IEnumerator Waiting()
        {
            var answer = work.Task.AsYieldInstruction();
            Assert.Equal(0, answer.Result); // too early
            yield return answer;
            results.Add($"{answer.Result}");
            var bad = failed.AsYieldInstruction();
            yield return bad;
            results.Add(Assert.Throws<InvalidOperationException>(() => bad.Result).Message);
        }
    }
}
