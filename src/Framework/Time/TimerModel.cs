using Engine;

/// <summary>A countdown in seconds that can be paused, and that tells its start, each whole second and its end.</summary>
/// <param name="coolFunk">Supplies the full time in place of <paramref name="time"/>, asked anew whenever it is needed.</param>
public sealed class TimerModel(float time, eTimeCheckType timeCheckType = eTimeCheckType.SCALED, Func<float>? coolFunk = null) : IDisposable
{
    readonly Phase countdown = new();

    public Relay OnStart { get; } = new();
    public Relay OnDone { get; } = new();

    /// <summary>The seconds left, cut to a whole number.</summary>
    public Relay<int> OnTick { get; } = new();

    public float MaxTime { get; private set; } = time;
    public float LeftTime { get; private set; }
    public bool IsPaused { get; private set; } = true;

    public bool IsDone => LeftTime <= 0;

    /// <summary>The share of the full time that has passed.</summary>
    public float Progress => CoolTime > 0 ? Math.Clamp(1 - LeftTime / CoolTime, 0, 1) : 1;

    float CoolTime => coolFunk?.Invoke() ?? MaxTime;

    /// <summary>Counts down from the full time, also when a countdown is under way.</summary>
    public void StartTimer()
    {
        IsPaused = false;
        CoolDown(countdown.Begin()).RunAlone();
    }

    /// <summary>Ends the countdown where it stands, without a word.</summary>
    public void StopTimer()
    {
        countdown.End();
        IsPaused = true;
    }

    public void PauseTimer() => IsPaused = true;
    public void ResumeTimer() => IsPaused = false;

    /// <summary>Changes the full time; no more than that is left then.</summary>
    public void ChangeCoolTime(float coolTime)
    {
        MaxTime = coolTime;
        ChangeLeftTime(LeftTime);
    }

    public void ChangeLeftTime(float leftTime) => LeftTime = Math.Min(leftTime, CoolTime);

    /// <summary>The countdown ends with the next frame.</summary>
    public void SetDoneCoolTime() => LeftTime = 0;

    public void Dispose()
    {
        OnStart.RemoveAll();
        OnDone.RemoveAll();
        countdown.End();
    }

    async Task CoolDown(CancellationToken token)
    {
        LeftTime = CoolTime;
        OnStart.Dispatch();
        while (LeftTime > 0)
        {
            await Wait.NextFrame(token);
            if (IsPaused) continue;
            var before = MathF.Floor(LeftTime);
            LeftTime -= timeCheckType == eTimeCheckType.SCALED ? Time.Delta : Time.RealDelta;
            if (MathF.Floor(LeftTime) != before) OnTick.Dispatch((int)LeftTime);
        }
        // A listener may have stopped the timer in its last tick.
        if (!token.IsCancellationRequested) OnDone.Dispatch();
    }
}
