using MessagePack;

namespace Vov;

/// <summary>The seasons of all live events that the player has met.</summary>
[MessagePackObject(AllowPrivate = true)]
public sealed partial class PlayerEventSchedule : IPlayerDataBase
{
    [Key("_schedules")] public List<EventScheduleData> Schedules { get; private set; } = [];

    /// <summary>Drops events that are no longer held.</summary>
    public void InitData() => Schedules.RemoveAll(schedule => schedule.Spec == null);

    public bool IsInProgress(eGameEventType eventType) =>
        Schedules.Exists(schedule => schedule.EventType == eventType && schedule.State == eEventInfoState.IN_PROGRESS);

    /// <summary>The entry of a season, made when the player meets it for the first time.</summary>
    public EventScheduleData TryAddEventInfo(eGameEventType eventType, int season)
    {
        if (Schedules.Find(schedule => schedule.EventType == eventType && schedule.Season == season) is { } known) return known;
        var made = new EventScheduleData(eventType, season);
        Schedules.Add(made);
        return made;
    }

    /// <summary>Makes a season the one that the player's progress belongs to; -1 for none. Answers the one it belonged to before, else 0.</summary>
    public int UpdateValid(eGameEventType type, int season)
    {
        var before = 0;
        foreach (var schedule in Schedules)
        {
            if (schedule.EventType != type) continue;
            if (schedule.Valid && schedule.Season != season) before = schedule.Season;
            schedule.SetValid(schedule.Season == season);
        }
        return before;
    }
}
