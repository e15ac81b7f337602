using Engine;

/// <summary>The countdown.</summary>
public class TimerTests : EngineTest
{
    readonly List<string> story = [];

    TimerModel Timer(float time, eTimeCheckType type = eTimeCheckType.SCALED, Func<float>? full = null)
    {
        var timer = new TimerModel(time, type, full);
        timer.OnStart.Add(() => story.Add("start"));
        timer.OnTick.Add(left => story.Add($"{left}"));
        timer.OnDone.Add(() => story.Add("done"));
        return timer;
    }

    [Fact]
    public void It_tells_its_start_each_second_and_its_end()
    {
        var timer = Timer(3);
        Assert.Equal((true, 1f), (timer.IsDone, timer.Progress));
        timer.StartTimer();
        for (int i = 0; i < 160; i++) Frame(.02);
        Assert.Equal(["start", "2", "1", "0", "0", "done"], story);
        Timer(0).StartTimer();
        Assert.Equal(["start", "done"], story[^2..]);
    }

    [Fact]
    public void Paused_stopped_and_restarted_timers_keep_to_their_time()
    {
        Time.Scale = 0;
        var (game, real) = (Timer(1), Timer(1, eTimeCheckType.UNSCALED));
        game.StartTimer();
        real.StartTimer();
        for (int i = 0; i < 5; i++) Frame(.1);
        Assert.Equal((1f, .5f), (game.LeftTime, real.LeftTime), (a, b) => a.Item1 == b.Item1 && MathF.Abs(a.Item2 - b.Item2) < 1e-5f);
        real.PauseTimer();
        Frame(.1);
        real.ResumeTimer();
        Assert.Equal(.5f, real.Progress, 4);
        story.Clear();

        real.StartTimer();
        Assert.Equal(1, real.LeftTime);
        Frame(.1);
        real.StopTimer();
        Frame(.1);
        Assert.Equal(.9f, real.LeftTime, 4);
        Assert.Equal(["start", "0"], story);
    }

    [Fact]
    public void The_full_time_bounds_what_is_left()
    {
        var full = 10f;
        var timer = Timer(1, full: () => full);
        timer.StartTimer();
        timer.ChangeLeftTime(20);
        Assert.Equal(10, timer.LeftTime);
        full = 5;
        timer.ChangeCoolTime(3);
        Assert.Equal(5, timer.LeftTime);
        timer.ChangeLeftTime(1.25f);
        Assert.Equal(.75f, timer.Progress);

        timer.PauseTimer();
        timer.SetDoneCoolTime();
        Frame();
        Assert.Equal(["start", "done"], story);
    }

    [Fact]
    public void A_listener_may_stop_the_timer_in_its_last_tick()
    {
        var timer = Timer(.5f);
        timer.OnTick.Add(_ => timer.StopTimer());
        timer.StartTimer();
        for (int i = 0; i < 7; i++) Frame(.1);
        Assert.Equal(["start", "0"], story);
    }
}
