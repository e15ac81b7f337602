using Engine;
using Zanth.Module;
using Zanth.Pattern;
using Zanth.Utils;

/// <summary>The game clock: its readings, its ticks and the time scale.</summary>
public class ClockTests : EngineTest
{
    readonly List<string> ticks = [];

    static TimeSystem System => TimeSystem.Inst;

    /// <summary>Starts the clock with the device at a time of 5 March 2025, a Wednesday.</summary>
    void Start(string time)
    {
        SetDevice(time);
        System.OnSecond.Add(() => ticks.Add("second"));
        System.OnHour.Add(() => ticks.Add("hour"));
        System.OnNextDay.Add(() => ticks.Add("day"));
        System.OnNextDayUtc10.Add(() => ticks.Add("game day"));
        TimeSystem.Initialize(0);
        Frame();
        ticks.Clear();
    }

    void SetDevice(string time) => Clock.SetUtc(DateTimeOffset.Parse($"2025-03-05T{time}Z").ToUnixTimeMilliseconds());

    [Theory]
    [InlineData("09:59:00", 4, 60)]
    [InlineData("09:59:59", 4, 1)]
    [InlineData("10:00:00", 5, 86400)]
    public void The_game_day_begins_at_ten(string time, int day, int secondsLeft)
    {
        SetDevice(time);
        Assert.Equal(new DateTime(2025, 3, day), System.TodayUtc10);
        Assert.Equal(new DateTime(2025, 3, day + 1), System.NextDayUtc10);
        Assert.Equal(secondsLeft, System.RemainTimeToNextDayUtc10.TotalSeconds);
        Assert.Equal(5, System.Today.Day);
        Assert.Equal(36000, System.CurrentUnixTimestamp - System.CurrentUnixTimestampUtc10);
    }

    [Fact]
    public void The_servers_time_counts_once_the_clock_has_been_started_with_one()
    {
        var server = new DateTime(2030, 1, 1, 0, 0, 0, DateTimeKind.Utc);
        TimeSystem.ServerClock = () => server;
        Assert.Equal(2023, System.CurrentTime.Year);
        TimeSystem.Initialize(1);
        Assert.Equal(server, System.CurrentTime);
    }

    [Theory]
    [InlineData("09:59:59.5", "second", "game day", "hour")]
    [InlineData("23:59:59.5", "second", "day", "hour")]
    [InlineData("14:59:59.5", "second", "hour")]
    [InlineData("14:20:00", "second")]
    public void Each_second_tells_what_has_changed_in_a_fixed_order(string time, params string[] expected)
    {
        Start(time);
        Frame(1);
        Assert.Equal(expected, ticks);
    }

    [Fact]
    public void A_clock_set_back_tells_of_no_new_day_until_that_day_comes_again()
    {
        Start("00:10:00");
        SetDevice("00:10:00");
        Clock.SetUtc(Clock.UtcMilliseconds - 3_600_000);
        Frame(1);
        Assert.Equal(["second", "hour"], ticks);
        Frame(3600);
        Assert.Equal(["second", "hour", "second", "hour"], ticks);
    }

    [Fact]
    public void Ticks_keep_their_distance_and_are_never_made_up_for()
    {
        List<double> seconds = [], quarters = [];
        Clock.Advance(12.75);
        Frame(0);
        System.OnSecond.Add(() => seconds.Add(Time.Real));
        System.OnQuarterSecond.Add(() => quarters.Add(Time.Real));
        TimeSystem.Initialize(0);
        while (seconds.Count == 0) Frame();
        Assert.InRange(seconds[0], 13.5, 13.5 + 1 / 60.0);
        Assert.Equal(seconds[0], quarters[0]);

        Frames(300);
        Assert.All(seconds.Zip(seconds.Skip(1)), pair => Assert.InRange(pair.Second - pair.First, .9999, 1.02));
        Assert.All(quarters.Zip(quarters.Skip(1)), pair => Assert.InRange(pair.Second - pair.First, .2499, .27));

        var before = (seconds.Count, quarters.Count);
        Frame(100);
        Assert.Equal((before.Item1 + 1, before.Item2 + 1), (seconds.Count, quarters.Count));
    }

    [Fact]
    public void A_failing_listener_stops_neither_the_others_nor_the_ticks()
    {
        Start("14:00:00");
        System.OnSecond.RemoveAll();
        System.OnSecond.Add(() => throw new InvalidOperationException("no"));
        System.OnSecond.Add(() => ticks.Add("next"));
        Frame(1);
        Frame(1);
        Assert.Equal(["next", "next"], ticks);
        TakeOut("no", times: 2);
    }

    [Fact]
    public void Starting_again_leaves_one_pair_of_loops_and_stopping_none()
    {
        Start("14:00:00");
        TimeSystem.Initialize(0);
        Frame();
        ticks.Clear();
        Frame(1);
        Assert.Equal(["second"], ticks);
        TimeSystem.StopTimeProgress();
        Frame(1);
        Assert.Equal(["second"], ticks);
    }

    [Fact]
    public void The_time_scale_is_the_product_of_its_layers_and_the_developers_speed()
    {
        Assert.Throws<KeyNotFoundException>(() => System.GetTimeScale(eTimeScale.PAUSE));
        TimeSystem.Initialize(0);
        System.SetTimeScale(eTimeScale.PAUSE, .5f);
        Assert.Equal(.5f, Time.Scale);
        System.SetTimeScale(eTimeScale.TUTORIAL, 0);
        Assert.Equal((0, .5f), (Time.Scale, System.GetTimeScale(eTimeScale.PAUSE)));

        UserConfig.Inst.게임_배속 = 3;
        System.SetTimeScaleDefaultAll();
        Assert.Equal(3, Time.Scale);
        Application.IsDevelopment = false;
        UserConfig.ApplyGameSpeed();
        Assert.Equal(1, Time.Scale);
    }

    sealed class Listener : Component
    {
        public static int Heard;
        protected override void OnEnable() => System.OnSecond.Add(Hear);
        static void Hear() => Heard++;
    }

    sealed class Companion : SingletonBehaviour<Companion>
    {
        public override bool IsDontDestroy => true;
    }

    [Fact]
    public void Fifty_soft_restarts_leave_one_of_everything()
    {
        Assets.Register("Start.scene", () => new SceneTemplate("Start", () => [new SceneObject("view").With(new Listener())]));
        var seconds = 0;
        for (int restart = 0; restart < 50; restart++)
        {
            var root = new SceneObject("root") { new SceneObject("managers").With(new Companion()) }.With(new DontDestroyObject()).Place();
            Assert.Same(root, DontDestroyObject.Inst.Object);
            System.OnSecond.Add(() => seconds++); // one that nobody takes back
            TimeSystem.Initialize(0);
            Scenes.Load("Start.scene");
            Frame(1.5);
            Frame(1);
            Assert.Same(root, Companion.Inst.Object.Parent);

            SingletonBehaviour.IsLock = true;
            root.DestroyNow();
            StaticState.Restart();
            Assert.False(Companion.IsInstantiated);
            Assert.Equal(0, System.OnSecond.Count);
            Scenes.Load("Start.scene");
            Frame();
            SingletonBehaviour.IsLock = false;
        }
        Assert.Empty(Scenes.Persistent.Roots);

        (seconds, Listener.Heard) = (0, 0);
        TimeSystem.Initialize(0);
        System.OnSecond.Add(() => seconds++);
        Frame(1.5);
        Frame(1);
        Assert.Equal(2, seconds);
        Assert.Equal(2, Listener.Heard);
        Assert.Empty(Errors);
    }
}
