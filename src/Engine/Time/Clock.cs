using System.Diagnostics;
using System.Runtime.InteropServices;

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
public sealed partial class SystemClock : Clock
{
    readonly record struct Moment(nint Seconds, nint Nanoseconds);

    readonly double start = SinceBoot();

    public override double Seconds => SinceBoot() - start;
    protected override long MachineMilliseconds => DateTimeOffset.UtcNow.ToUnixTimeMilliseconds();

    /// <summary>Sleep counts: what grows back with time has grown by the morning. On Linux and macOS the stopwatch would stand still meanwhile.</summary>
    internal static double SinceBoot()
    {
        const int linux = 7, macOS = 6; // CLOCK_BOOTTIME and CLOCK_MONOTONIC
        return !OperatingSystem.IsWindows() && GetTime(OperatingSystem.IsMacOS() ? macOS : linux, out var now) == 0
            ? now.Seconds + now.Nanoseconds * 1e-9 : Stopwatch.GetElapsedTime(0).TotalSeconds;
    }

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static partial int GetTime(int clock, out Moment moment);
}

/// <summary>A clock that moves only when told to: for tests and runs without a window.</summary>
public sealed class ManualClock(long utcMilliseconds) : Clock
{
    double seconds;
    double milliseconds = utcMilliseconds;

    public override double Seconds => seconds;
    protected override long MachineMilliseconds => (long)milliseconds;

    /// <summary>A time less than 0 sets the device time back.</summary>
    public void Advance(double by)
    {
        seconds += Math.Max(by, 0);
        milliseconds += by * 1000;
    }

    /// <summary>Sets the device time alone, as a player does in the system's settings.</summary>
    public void SetUtc(long unixMilliseconds) => OffsetMilliseconds += unixMilliseconds - UtcMilliseconds;
}
