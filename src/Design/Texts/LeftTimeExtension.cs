using System.Globalization;

/// <summary>Texts for the time that is left. Numbers stand for seconds.</summary>
public static class LeftTimeExtension
{
    /// <summary>Days and hours, or a clock when there is less than a day.</summary>
    public static string ToLeftTimeStringCommon(this TimeSpan leftTimeSpan, bool useShort = true) => leftTimeSpan.Days < 1
        ? leftTimeSpan.ToLeftTimeStringHHMMSS()
        : Join(Part("Days", leftTimeSpan.Days, useShort), leftTimeSpan.Hours == 0 ? null : Part("Hours", leftTimeSpan.Hours, useShort));

    /// <summary>For places as narrow as a button: days and hours, on the last day hours alone, in the last hour minutes and seconds.</summary>
    public static string ToLeftTimeStringNarrow(this TimeSpan leftTimeSpan) =>
        leftTimeSpan.TotalDays >= 1 ? leftTimeSpan.ToLeftTimeStringCommon()
        : leftTimeSpan.TotalHours >= 1 ? Part("Hours", leftTimeSpan.Hours, useShort: true)
        : leftTimeSpan.ToLeftTimeStringMMSS();

    /// <summary>Hours and minutes, or minutes and seconds when there is less than an hour. What is 0 is left out.</summary>
    public static string ToLeftTimeStringForItem(this TimeSpan leftTimeSpan, bool useShort = true)
    {
        var (hours, minutes, seconds) = ((int)leftTimeSpan.TotalHours, leftTimeSpan.Minutes, leftTimeSpan.Seconds);
        var middle = minutes == 0 ? null : Part("Minutes", minutes, useShort);
        if (hours >= 1) return Join(Part("Hours", hours, useShort), middle);
        return middle is null ? Part("Seconds", seconds, useShort) : Join(middle, seconds == 0 ? null : Part("Seconds", seconds, useShort));
    }

    /// <summary>"23:59:59", the hours without end; the seconds alone when the time is up.</summary>
    public static string ToLeftTimeStringHHMMSS(this TimeSpan leftTimeSpan) => leftTimeSpan > TimeSpan.Zero
        ? Format($"{(int)leftTimeSpan.TotalHours:00}:{leftTimeSpan.Minutes:00}:{leftTimeSpan.Seconds:00}")
        : Format($"{leftTimeSpan.Seconds:00}");

    /// <summary>"59:59", the minutes without end; the seconds alone when the time is up.</summary>
    public static string ToLeftTimeStringMMSS(this TimeSpan leftTimeSpan) => leftTimeSpan > TimeSpan.Zero
        ? Format($"{(int)leftTimeSpan.TotalMinutes:00}:{leftTimeSpan.Seconds:00}")
        : Format($"{leftTimeSpan.Seconds:00}");

    public static string ToLeftTimeStringCommon(this long unixSeconds, bool useShort = true) => TimeSpan.FromSeconds(unixSeconds).ToLeftTimeStringCommon(useShort);
    public static string ToLeftTimeStringForItem(this long unixSeconds, bool useShort = true) => TimeSpan.FromSeconds(unixSeconds).ToLeftTimeStringForItem(useShort);
    public static string ToLeftTimeStringHHMMSS(this long unixSeconds) => TimeSpan.FromSeconds(unixSeconds).ToLeftTimeStringHHMMSS();
    public static string ToLeftTimeStringMMSS(this long unixSeconds) => TimeSpan.FromSeconds(unixSeconds).ToLeftTimeStringMMSS();

    static string Part(string unit, int count, bool useShort) => $"LeftTime_{unit}_{(useShort ? "Short" : "Long")}".Localize(count);

    static string Join(string first, string? second) => second is null ? first : $"{first} {second}";

    static string Format(FormattableString text) => text.ToString(CultureInfo.InvariantCulture);
}
