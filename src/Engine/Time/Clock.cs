using System.Diagnostics;

namespace Engine;

/// <summary>Where time comes from: the machine, or a test's hand.</summary>
public abstract class Clock
{
    /// <summary>Seconds since the program started; never goes back, never stands still because the game does.</summary>
    public abstract double Seconds { get; }

    /// <summary>Device time in UTC, Unix milliseconds.</summary>
    public abstract long UtcMilliseconds { get; }
}

/// <summary>The machine's clocks.</summary>
public sealed class SystemClock : Clock
{
    readonly long start = Stopwatch.GetTimestamp();

    /// <summary>Moves the device time, to see what tomorrow brings.</summary>
    public long OffsetMilliseconds { get; set; }

    public override double Seconds => Stopwatch.GetElapsedTime(start).TotalSeconds;
    public override long UtcMilliseconds => DateTimeOffset.UtcNow.ToUnixTimeMilliseconds() + OffsetMilliseconds;
}

/// <summary>A clock that moves only when told to: for tests and runs without a window.</summary>
public sealed class ManualClock(long utcMilliseconds) : Clock
{
    double seconds;
    double milliseconds = utcMilliseconds;

    public override double Seconds => seconds;
    public override long UtcMilliseconds => (long)milliseconds;

    public void Advance(double by)
    {
        seconds += by;
        milliseconds += by * 1000;
    }

    /// <summary>Sets the device time alone, as a player does in the system's settings.</summary>
    public void SetUtc(long unixMilliseconds) => milliseconds = unixMilliseconds;
}
