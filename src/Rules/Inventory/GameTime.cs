namespace Design.Rules;

/// <summary>The calendar of limits: days, weeks and months turn at 10:00 UTC.</summary>
public static class GameTime
{
    public const int SecondsPerDay = 24 * 3600;
    const int DayStartsAt = 10 * 3600;

    /// <summary>The clocks of game and server may differ by so many seconds: whoever asks "is it time yet" allows them to the player.</summary>
    public const int Tolerance = 2;

    /// <summary>A UTC date in seconds since 1970.</summary>
    public static uint Unix(DateTime date) => (uint)(date - DateTime.UnixEpoch).TotalSeconds;

    /// <summary>
    /// A stored time as the rules see it. One of more than a day ahead was written by a wrong clock and counts as now: else an evening
    /// with the wrong year would lock hearts and gifts until that year.
    /// </summary>
    public static uint Stored(long time, uint now) => IsAhead(time, now) ? now : (uint)time;

    /// <summary>Whether a wrong clock has written a time that can't have come yet.</summary>
    public static bool IsAhead(long time, long now) => time > now + SecondsPerDay;

    /// <summary>The number of the game day.</summary>
    public static long Day(long unixTime) => (long)Math.Floor((unixTime - DayStartsAt) / (double)SecondsPerDay);

    /// <summary>The number of the week; it begins on Monday.</summary>
    public static long Week(long unixTime) => (long)Math.Floor((Day(unixTime) + 3) / 7.0);

    /// <summary>The number of the month.</summary>
    public static long Month(long unixTime)
    {
        var date = DateTimeOffset.FromUnixTimeSeconds(unixTime - DayStartsAt);
        return date.Year * 12 + date.Month;
    }
}
