using Engine;
using Zanth.Pattern;
using Zanth.Utils;

namespace Zanth.Module;

/// <summary>
/// The game's one clock: the current time, the game day, which begins at 10:00 UTC, the ticks, and the time scale. All in UTC.
/// </summary>
public sealed class TimeSystem : Singleton<TimeSystem>
{
    const int TimeSec = 1000, TimeQuarterSec = 250;
    const string LoopToken = "TimeSystem";
    static readonly TimeSpan gameDayStart = TimeSpan.FromHours(10);

    long _serverUnixTime;
    double _startSinceTime;
    DateTime _cachingHour, _cachingDay, _cachingDayUtc10;
    readonly Dictionary<eTimeScale, float> _dicTimeScale = [];

    static TimeSystem()
    {
        StaticState.OnReset(() => ServerClock = null, outlivesRestart: true);
        // Whoever listened belongs to the game that has ended; the next one starts the ticks again.
        StaticState.OnReset(() =>
        {
            if (IsCreated()) Inst.Silence();
        });
    }

    /// <summary>The server's time in UTC, read once the clock has been initialised. Without one the device's time goes on.</summary>
    public static Func<DateTime>? ServerClock { get; set; }

    public Relay OnQuarterSecond { get; } = new();
    public Relay OnSecond { get; } = new();
    public Relay OnHour { get; } = new();
    public Relay OnNextDay { get; } = new();

    /// <summary>A new game day has begun.</summary>
    public Relay OnNextDayUtc10 { get; } = new();

    public bool IsInitialized { get; private set; }

    public DateTime CurrentTime =>
        _serverUnixTime != 0 && ServerClock is { } server ? server() : DateTime.UnixEpoch.AddMilliseconds(Time.Clock.UtcMilliseconds);
    public DateTime Today => CurrentTime.Date;
    public long CurrentUnixTimestamp => CurrentTime.ToUnixTimestamp();

    // The game day is the calendar day of a clock that runs ten hours late.
    public DateTime CurrentTimeUtc10 => CurrentTime - gameDayStart;
    public DateTime TodayUtc10 => CurrentTimeUtc10.Date;
    public DateTime NextDayUtc10 => TodayUtc10.AddDays(1);
    public TimeSpan RemainTimeToNextDayUtc10 => TimeSpan.FromDays(1) - CurrentTimeUtc10.TimeOfDay;
    public long CurrentUnixTimestampUtc10 => CurrentTimeUtc10.ToUnixTimestamp();

    /// <summary>Starts the clock, or starts it again.</summary>
    /// <param name="unixTime">Anything but 0 switches to <see cref="ServerClock"/>.</param>
    public static void Initialize(long unixTime)
    {
        UpdateServerTick(unixTime);
        var self = Inst;
        (self._cachingHour, self._cachingDay, self._cachingDayUtc10) = (self.CurrentTime, self.Today, self.TodayUtc10);
        self.InitTimeScale();
        StartTimeProgress();
        self.IsInitialized = true;
    }

    public static void UpdateServerTick(long unixTime) => (Inst._serverUnixTime, Inst._startSinceTime) = (unixTime, Time.Real);

    /// <summary>Starts the ticks. Those of an earlier start end: they must never come twice.</summary>
    public static void StartTimeProgress()
    {
        var token = TaskTokenSystem.RefreshCancellationToken(LoopToken).Token;
        var first = (float)(Inst._startSinceTime % 1);
        Inst.TimeProgress(token, first).RunAlone();
        Inst.QuarterTimeProgress(token, first).RunAlone();
    }

    public static void StopTimeProgress() => TaskTokenSystem.RemoveCancellationToken(LoopToken);

    async Task TimeProgress(CancellationToken token, float first)
    {
        await Wait.RealSeconds(first, token);
        while (!token.IsCancellationRequested)
        {
            OnSecond.Dispatch();
            if (Today > _cachingDay)
            {
                OnNextDay.Dispatch();
                _cachingDay = Today;
            }
            if (TodayUtc10 > _cachingDayUtc10)
            {
                OnNextDayUtc10.Dispatch();
                _cachingDayUtc10 = TodayUtc10;
            }
            if (CurrentTime.Hour != _cachingHour.Hour)
            {
                OnHour.Dispatch();
                _cachingHour = CurrentTime;
            }
            await Wait.RealSeconds(TimeSec / 1000f, token);
        }
    }

    async Task QuarterTimeProgress(CancellationToken token, float first)
    {
        await Wait.RealSeconds(first, token);
        while (!token.IsCancellationRequested)
        {
            OnQuarterSecond.Dispatch();
            await Wait.RealSeconds(TimeQuarterSec / 1000f, token);
        }
    }

    void Silence()
    {
        StopTimeProgress();
        foreach (var relay in new[] { OnQuarterSecond, OnSecond, OnHour, OnNextDay, OnNextDayUtc10 }) relay.RemoveAll();
    }

    // ---- time scale -------------------------------------------------------------------------------------------------

    public void SetTimeScale(eTimeScale type, float time)
    {
        _dicTimeScale[type] = time;
        UpdateTimeScale();
    }

    /// <exception cref="KeyNotFoundException">The layer was never set.</exception>
    public float GetTimeScale(eTimeScale type) => _dicTimeScale[type];

    public void SetTimeScaleDefaultAll()
    {
        _dicTimeScale[eTimeScale.PAUSE] = _dicTimeScale[eTimeScale.TUTORIAL] = 1;
        UpdateTimeScale();
    }

    /// <summary>Gives the engine the product of all layers and the developer's game speed.</summary>
    public void UpdateTimeScale() => Time.Scale = _dicTimeScale.Values.Aggregate(UserConfig.Inst.GameSpeed, (scale, layer) => scale * layer);

    void InitTimeScale()
    {
        _dicTimeScale.Clear();
        SetTimeScaleDefaultAll();
    }
}
