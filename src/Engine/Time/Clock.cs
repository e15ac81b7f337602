using System.Diagnostics;

namespace Engine;

/// <summary>Where time comes from: the machine, or a test's hand.</summary>
public abstract class Clock
{
    /// <summary>Seconds since the program started; never goes back, never stands still because the game does.</summary>
    public abstract double Seconds { get; }

    /// <summary>Moves the device time away from the machine's, to see what tomorrow brings.</summary>
    public long OffsetMilliseconds { get; set; }

    /// <summary>Device time in UTC, Unix milliseconds. It may be asked from any thread.</summary>
    public long UtcMilliseconds => MachineMilliseconds + OffsetMilliseconds;

    protected abstract long MachineMilliseconds { get; }
}

/// <summary>The machine's clocks.</summary>
public sealed class SystemClock : Clock
{
    readonly long start = Stopwatch.GetTimestamp();

    public override double Seconds => Stopwatch.GetElapsedTime(start).TotalSeconds;
    protected override long MachineMilliseconds => DateTimeOffset.UtcNow.ToUnixTimeMilliseconds();
}

/// <summary>A clock that moves only when told to: for tests and runs without a window.</summary>
public sealed class ManualClock(long utcMilliseconds) : Clock
{
    double seconds;
    double milliseconds = utcMilliseconds;

    public override double Seconds => seconds;
    protected override long MachineMilliseconds => (long)milliseconds;

    public void Advance(double by)
    {
        seconds += by;
        milliseconds += by * 1000;
    }

    /// <summary>Sets the device time alone, as a player does in the system's settings.</summary>
    public void SetUtc(long unixMilliseconds) => OffsetMilliseconds += unixMilliseconds - UtcMilliseconds;
}
