using Engine;
using Vov;
using Zanth.Module;
using Zanth.Pattern;
using Zanth.Utils;

/// <summary>Opens and closes the seasons of the live events as their calendars say, also those that passed while the game was closed.</summary>
public sealed class EventScheduleManager : Singleton<EventScheduleManager>, IManager
{
    static EventScheduleManager() => StaticState.OnReset(() =>
    {
        OnEventStart.RemoveAll();
        OnEventEnd.RemoveAll();
    });

    /// <summary>A season of this kind is open now.</summary>
    public static Relay<eGameEventType> OnEventStart { get; } = new();

    /// <summary>A season of this kind is over.</summary>
    public static Relay<eGameEventType> OnEventEnd { get; } = new();

    /// <summary>The kinds that may open at all.</summary>
    public IReadOnlyDictionary<eGameEventType, bool> DicEventSwitch { get; } = new Dictionary<eGameEventType, bool>
    {
        [eGameEventType.SEASON_PASS] = true,
        [eGameEventType.MILESTONE] = true,
        [eGameEventType.RACE] = UserConfig.Inst.HasAllEvents,
        [eGameEventType.JETPACK] = UserConfig.Inst.HasAllEvents,
    };

    public bool IsInitialized { get; private set; }

    static PlayerEventSchedule Record => PDManager.Data.EventSchedule;

    public bool Initialize()
    {
        ManagerController.Inst.Add(this);
        TimeSystem.Inst.OnQuarterSecond.Add(CheckEvent);
        IsInitialized = true;
        CheckEvent();
        return true;
    }

    public void Dispose()
    {
        ManagerController.Inst.Remove(this);
        TimeSystem.Inst.OnQuarterSecond.Remove(CheckEvent);
        OnEventStart.RemoveAll();
        OnEventEnd.RemoveAll();
        IsInitialized = false;
    }

    public bool HasOpenedEvent(eGameEventType type) => Record.IsInProgress(type);

    /// <summary>The season that is open. Of two it is the one that the player met first.</summary>
    public EventScheduleData? TryGetOpenedEvent(eGameEventType type) =>
        Record.Schedules.Find(entry => entry.EventType == type && entry.State == eEventInfoState.IN_PROGRESS);

    /// <summary>The player's progress belongs to a season of this kind.</summary>
    /// <param name="exceptSeason">This one doesn't count; -1 for none.</param>
    public bool HasValidEvent(eGameEventType type, int exceptSeason) =>
        Record.Schedules.Exists(entry => entry.EventType == type && entry.Valid && entry.Season != exceptSeason);

    /// <summary>What is over ends first, so whoever listens has settled a season before the next one begins.</summary>
    public void CheckEvent()
    {
        var now = TimeSystem.Inst.CurrentTime;
        foreach (var entry in Record.Schedules)
        {
            if (entry.State != eEventInfoState.IN_PROGRESS || IsOpen(entry, now)) continue;
            entry.SetEventState(eEventInfoState.DONE);
            OnEventEnd.Dispatch(entry.EventType);
        }
        foreach (var calendar in Facade.Spec.EventSchedule.All)
        {
            if (!IsHeld(calendar, now)) continue;
            foreach (var season in calendar.ScheduleInfos.Values)
                if (IsWithin(season, now)) Open(calendar.EventType, season.season);
        }
    }

    static void Open(eGameEventType type, int season)
    {
        var entry = Record.TryAddEventInfo(type, season);
        if (entry.State == eEventInfoState.IN_PROGRESS) return;
        entry.SetEventState(eEventInfoState.IN_PROGRESS);
        OnEventStart.Dispatch(type);
    }

    bool IsOpen(EventScheduleData entry, DateTime now) =>
        entry.Spec is { } calendar && IsHeld(calendar, now) && calendar.GetScheduleInfo(entry.Season) is { } season && IsWithin(season, now);

    bool IsHeld(EventSchedule calendar, DateTime now) =>
        DicEventSwitch.GetValueOrDefault(calendar.EventType) && calendar.DelayedStartDateTime <= now && now <= calendar.DelayedEndDateTime;

    static bool IsWithin(EventSchedule.ScheduleInfo season, DateTime now) => season.delayedStartDateTime <= now && now <= season.delayedEndDateTime;
}
