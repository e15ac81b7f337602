using System.Globalization;
using Brasswick.SpecData.Velmo;
using Brasswick.SpecData.Velmo.Generator;
using Cronos;

/// <summary>The calendar of one live event.</summary>
[GeneratorSpecData]
public sealed class EventSchedule : ISheetData
{
    /// <summary>Seasons open and close this long after the calendar's time, so that the server is there first.</summary>
    public const int ServerDelaySec = 1;

    [GeneratorId(nameof(Id), typeof(int))] public int Id;
    public eGameEventType EventType;
    public int NoticeSec;
    public string StartDate = "";
    public string EndDate = "";
    public int RewardSec;
    public int StartTimestamp;
    public int EndTimestamp;
    /// <summary>The instants at which seasons start: six fields, seconds first, in UTC.</summary>
    public string StartCron = "";
    /// <summary>The instants at which seasons end.</summary>
    public string EndCron = "";

    readonly Dictionary<int, ScheduleInfo> scheduleInfos = [];

    public DateTime RealStartDateTime { get; private set; }
    public DateTime RealEndDateTime { get; private set; }
    public DateTime DelayedStartDateTime { get; private set; }
    public DateTime DelayedEndDateTime { get; private set; }
    /// <summary>The seasons by number, counted from 1.</summary>
    public IReadOnlyDictionary<int, ScheduleInfo> ScheduleInfos => scheduleInfos;

    public ScheduleInfo? GetScheduleInfo(int season) => scheduleInfos.GetValueOrDefault(season);

    public void Initialize()
    {
        RealStartDateTime = Date(nameof(StartDate), StartDate);
        RealEndDateTime = Date(nameof(EndDate), EndDate);
        if (RealStartDateTime >= RealEndDateTime) throw new FormatException("StartDate is not before EndDate");
        DelayedStartDateTime = RealStartDateTime.AddSeconds(ServerDelaySec);
        DelayedEndDateTime = RealEndDateTime.AddSeconds(ServerDelaySec);

        var starts = Instants(nameof(StartCron), StartCron);
        if (starts.FirstOrDefault() != RealStartDateTime) starts.Insert(0, RealStartDateTime);
        var ends = Instants(nameof(EndCron), EndCron);

        scheduleInfos.Clear();
        var next = 0;
        for (var i = 0; i < starts.Count; i++)
        {
            // Both lists rise, so an end that lies before this start closes no later season either.
            while (next < ends.Count && ends[next] <= starts[i]) next++;
            if (next == ends.Count) break;
            scheduleInfos.Add(i + 1, new ScheduleInfo(i + 1, starts[i], ends[next++]));
        }
    }

    static DateTime Date(string field, string text) =>
        DateTime.TryParse(text, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal, out var date)
            ? date : throw new FormatException($"{field} \"{text}\" is no date");

    List<DateTime> Instants(string field, string cron)
    {
        try
        {
            return [.. CronExpression.Parse(cron, CronFormat.IncludeSeconds)
                .GetOccurrences(RealStartDateTime, RealEndDateTime, fromInclusive: true, toInclusive: false)];
        }
        catch (CronFormatException error)
        {
            throw new FormatException($"{field} \"{cron}\" is no calendar text: {error.Message}", error);
        }
    }

    /// <summary>One season of an event.</summary>
    public sealed class ScheduleInfo(int season, DateTime start, DateTime end)
    {
        public int season { get; } = season;
        public DateTime realStartDateTime { get; } = start;
        public DateTime realEndDateTime { get; } = end;
        public DateTime delayedStartDateTime { get; } = start.AddSeconds(ServerDelaySec);
        public DateTime delayedEndDateTime { get; } = end.AddSeconds(ServerDelaySec);
    }
}
