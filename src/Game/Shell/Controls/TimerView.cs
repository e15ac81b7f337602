using System.Globalization;
using Engine;

/// <summary>Shows a running countdown as a text, a gauge, or both. It looks at its countdown many times a second, as long as it is in sight itself.</summary>
public sealed class TimerView : Component
{
    const float Interval = .05f;

    readonly Phase tracking = new();

    /// <summary>Minutes and seconds in place of seconds alone.</summary>
    public bool isShowMinute { get; init; }

    /// <summary>How the seconds are written.</summary>
    public string stringFormat { get; init; } = "0.0";
    public Label? txtTime { get; init; }

    /// <summary>Brings the gauge to a share of its length: of the time that has passed, or of what is left.</summary>
    public Action<float>? Fill { get; init; }
    public bool IsReverseFill { get; init; }

    public TimerModel? CoolTime { get; private set; }

    public void Init(TimerModel coolTime)
    {
        CoolTime?.OnStart.Remove(TrackCoolTime);
        CoolTime = coolTime;
        if (IsRunning) Listen();
    }

    /// <summary>Empties the text and fills the gauge. The countdown stays bound.</summary>
    public void Clear()
    {
        CoolTime?.OnStart.Remove(TrackCoolTime);
        tracking.End();
        Show("", 1);
    }

    protected override void OnEnable() => Listen();
    protected override void OnDisable() => Clear();

    void Listen()
    {
        CoolTime?.OnStart.Add(TrackCoolTime);
        TrackCoolTime();
    }

    void TrackCoolTime()
    {
        var token = tracking.Begin(within: Life);
        if (CoolTime != null) Track(CoolTime, token).RunAlone();
    }

    async Task Track(TimerModel timer, CancellationToken token)
    {
        while (true)
        {
            if (timer.IsDone) Show(isShowMinute ? "0:00" : "", 1);
            else Show(isShowMinute ? Minutes((int)timer.LeftTime) : timer.LeftTime.ToString(stringFormat, CultureInfo.InvariantCulture), timer.Progress);
            await Wait.Seconds(Interval, token);
        }
    }

    static string Minutes(int seconds) => $"{seconds / 60}:{seconds % 60:D2}";

    void Show(string time, float progress)
    {
        if (txtTime != null) txtTime.Text = time;
        Fill?.Invoke(IsReverseFill ? 1 - progress : progress);
    }
}
