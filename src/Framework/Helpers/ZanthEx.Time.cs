namespace Zanth.Utils;

/// <summary>The framework's small helpers, most of them written as extensions.</summary>
public static partial class ZanthEx
{
    static readonly DateTime Jan1st1970 = DateTime.UnixEpoch;

    // A date-time counts as UTC whatever its kind says.
    public static long ToDays(this DateTime dateTime) => (dateTime - Jan1st1970).Ticks / TimeSpan.TicksPerDay;
    public static long ToUnixTimestamp(this DateTime date) => (date - Jan1st1970).Ticks / TimeSpan.TicksPerSecond;

    public static DateTime ToDate(this long unixTime) => Jan1st1970.AddSeconds(unixTime);
    public static DateTime ToDate(this int unixTime) => ToDate((long)unixTime);
    public static DateTime ToLocalDate(this long unixTime) => ToDate(unixTime).ToLocalTime();
    public static DateTime ToLocalDate(this int unixTime) => ToLocalDate((long)unixTime);
    public static DateTime UnixZeroToDate() => Jan1st1970;

    public static TimeSpan Clamp(this TimeSpan value, TimeSpan min, TimeSpan max) =>
        min > max ? value : value < min ? min : value > max ? max : value;

    public static bool HasDatePassed(this DateTime oldDate, DateTime newDate, int dayCount = 1) =>
        (newDate.Date - oldDate.Date).Days >= dayCount;

    /// <summary>Whether the second date has reached the next reset day after the first.</summary>
    public static bool IsPastNextWeek(this DateTime date1, DateTime date2, DayOfWeek resetDayOfWeek = DayOfWeek.Monday)
    {
        var days = ((int)resetDayOfWeek - (int)date1.DayOfWeek + 7) % 7;
        return date2 >= date1.Date.AddDays(days == 0 ? 7 : days);
    }
}
