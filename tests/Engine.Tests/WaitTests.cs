using System.Collections;

namespace Engine.Tests;

public class WaitTests : EngineTest
{
    readonly List<string> story = [];

    async Task Tell(string what, WaitAwaitable wait)
    {
        await wait;
        story.Add(what);
    }

    [Fact]
    public void A_wait_ends_in_a_later_frame_and_in_the_order_of_its_begin()
    {
        _ = Tell("zero seconds", Wait.Seconds(0));
        _ = Tell("next frame", Wait.NextFrame());
        _ = Tell("long", Wait.Seconds(.5f));
        _ = Tell("condition", Wait.Until(() => Time.Frame >= 2));
        Assert.Empty(story);
        Frame();
        Assert.Equal(["zero seconds", "next frame"], story);
        Frame();
        Assert.Equal("condition", story[^1]);
        Frames(28);
        Assert.Equal("long", story[^1]);
    }

    [Fact]
    public void A_condition_that_holds_and_a_finished_task_cost_no_frame()
    {
        _ = Chain();
        Assert.Equal(["done"], story);

        async Task Chain()
        {
            await Wait.Until(() => true);
            for (int i = 0; i < 100; i++) await Task.CompletedTask;
            story.Add("done");
        }
    }

    [Fact]
    public void Scaled_time_stands_still_while_real_waits_go_on()
    {
        Time.Scale = 0;
        _ = Tell("scaled", Wait.Seconds(.1f));
        _ = Tell("real", Wait.RealSeconds(.1f));
        Frames(20);
        Assert.Equal(["real"], story);
    }

    [Fact]
    public void After_a_long_gap_each_overdue_wait_ends_once()
    {
        _ = Ticks();
        Frame(10);
        Assert.Single(story);
        Frame();
        Assert.Single(story);

        async Task Ticks()
        {
            while (true)
            {
                await Wait.RealSeconds(1);
                story.Add("tick");
            }
        }
    }

    [Fact]
    public void Cancelling_resumes_inside_the_call_and_the_place_in_line_is_not_mixed_up()
    {
        using var stop = new CancellationTokenSource();
        _ = Cancelled();
        stop.Cancel();
        Assert.Equal(["cancelled"], story);
        _ = Tell("next", Wait.Seconds(1)); // takes over the cancelled wait's object
        Frame();
        Assert.Single(story);
        Frame(1.1);
        Frames(60);
        Assert.Equal("next", story[^1]);

        async Task Cancelled()
        {
            try { await Wait.Seconds(5, stop.Token); }
            catch (OperationCanceledException) { story.Add("cancelled"); }
        }
    }

    [Fact]
    public void Worker_threads_come_back_to_the_main_thread_before_other_waits()
    {
        _ = Tell("wait", Wait.NextFrame());
        var worker = new Thread(() => _ = Come());
        worker.Start();
        worker.Join(); // it ends where it switches
        Frame();
        Assert.Equal(["posted", "wait"], story);

        async Task Come()
        {
            await MainThread.Switch();
            story.Add(MainThread.IsCurrent ? "posted" : "wrong thread");
        }
    }

    [Fact]
    public void Physics_steps_follow_scaled_time_and_their_waits_end_in_the_step()
    {
        var counter = new StepCounter();
        SceneObject.Create("steps").Add(counter);
        _ = Tell("step", Wait.PhysicsStep());
        Frame(.01);
        Assert.Equal(0, counter.Steps);
        Frame(.01);
        Assert.Equal(1, counter.Steps);
        Assert.Equal(["step"], story);
        Frame(3);
        Assert.Equal(6, counter.Steps);
    }

    class StepCounter : Component
    {
        public int Steps;
        protected override void OnPhysicsStep() => Steps++;
    }

    class Host : Component;

    [Fact]
    public void A_stopped_routine_asks_nothing_more_and_a_failed_task_ends_one()
    {
        var host = SceneObject.Create("host").Add<Host>();
        int asked = 0;
        var task = new TaskCompletionSource();
        host.StartRoutine(On(Wait.Until(() => asked++ < 0)));
        var other = host.StartRoutine(On(task.Task));
        task.SetException(new InvalidOperationException("no"));
        Frames(2);
        Assert.Equal(3, asked);
        Assert.False(other.IsRunning);
        TakeOut("no");
        host.StopAllRoutines();
        Frames(2);
        Assert.Equal(3, asked);
        Assert.Empty(story);

        IEnumerator On(object what)
        {
            yield return what;
            story.Add("went on");
        }
    }

    [Fact]
    public void Routines_step_by_frames_nest_and_stop_without_clean_up()
    {
        var host = SceneObject.Create("host").Add<Host>();
        var routine = host.StartRoutine(Outer());
        Assert.Equal(["outer", "inner"], story);
        Frame();
        Assert.Equal("inner ends", story[^1]);
        Frame();
        Assert.Equal("after a frame", story[^1]);
        host.Object.Active = false;
        Assert.False(routine.IsRunning);
        Frames(3);
        Assert.DoesNotContain("clean-up", story);

        IEnumerator Outer()
        {
            try
            {
                story.Add("outer");
                yield return Inner();
                yield return null;
                story.Add("after a frame");
                yield return Wait.Seconds(1);
            }
            finally { story.Add("clean-up"); }
        }

        IEnumerator Inner()
        {
            story.Add("inner");
            yield return null;
            story.Add("inner ends");
        }
    }

    [Fact]
    public void A_steady_frame_with_thousands_of_waits_makes_no_garbage()
    {
        var host = SceneObject.Create("host").Add<StepCounter>();
        for (int i = 0; i < 3000; i++) _ = Tell("never", Wait.Seconds(1e6f));
        Frames(100);
        long before = GC.GetAllocatedBytesForCurrentThread();
        Frames(100);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        Assert.True(host);
    }

    /// <summary>The next frame waits for both.</summary>
    [Fact]
    public void What_is_being_made_may_have_more_made()
    {
        using var begun = new ManualResetEventSlim();
        var making = Background.Make(() =>
        {
            begun.Set();
            Thread.Sleep(50);
            return Background.Make(() => 7).Result;
        });
        begun.Wait();
        Frame();
        Assert.True(making is { IsCompletedSuccessfully: true, Result: 7 });
    }
}
