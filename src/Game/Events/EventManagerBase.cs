using Engine;
using Vov;
using Zanth.Module;
using Zanth.Pattern;

/// <summary>
/// A live event that comes in seasons. This base follows the calendar: it settles the season that is over and then takes up the open one. The event
/// itself sets up and tears down in <see cref="InitEvent"/> and <see cref="ResetEvent"/>, and tells its buttons and popups at the end of each.
/// </summary>
public abstract class EventManagerBase<T> : Singleton<T>, IManager where T : EventManagerBase<T>, new()
{
    static EventManagerBase() => StaticState.OnReset(() =>
    {
        OnEventStart.RemoveAll();
        OnEventEnd.RemoveAll();
    });

    /// <summary>A season is open and set up.</summary>
    public static Relay OnEventStart { get; } = new();

    /// <summary>A season has been settled.</summary>
    public static Relay OnEventEnd { get; } = new();

    public bool IsInitialized { get; private set; }

    /// <summary>A season is open and set up.</summary>
    public bool IsOpened { get; private set; }

    /// <summary>The season that was open last, counted from 1.</summary>
    public int Season { get; private set; }

    /// <summary>The player's entry of the open season.</summary>
    public EventScheduleData? ScheduleData { get; private set; }

    /// <summary>What the open season pays.</summary>
    public EventSeason? SpecEvent { get; private set; }

    public DateTime RealEventStartDateTime { get; private set; }
    public DateTime RealEventEndDateTime { get; private set; }
    public DateTime DelayedEventStartDateTime { get; private set; }
    public DateTime DelayedEventEndDateTime { get; private set; }

    /// <summary>Until the season ends.</summary>
    public TimeSpan TimeLeft => DelayedEventEndDateTime - TimeSystem.Inst.CurrentTime;

    static EventScheduleManager Schedule => EventScheduleManager.Inst;

    static PlayerEventSchedule Record => PDManager.Data.EventSchedule;

    public abstract eGameEventType GetEventType();

    public virtual bool Initialize()
    {
        ManagerController.Inst.Add(this);
        EventScheduleManager.OnEventStart.Add(StartEvent);
        EventScheduleManager.OnEventEnd.Add(EndEvent);
        IsInitialized = true;
        CheckEvent();
        return true;
    }

    public virtual void Dispose()
    {
        ManagerController.Inst.Remove(this);
        EventScheduleManager.OnEventStart.Remove(StartEvent);
        EventScheduleManager.OnEventEnd.Remove(EndEvent);
        OnEventStart.RemoveAll();
        OnEventEnd.RemoveAll();
        ResetParameter();
        IsInitialized = false;
    }

    /// <summary>Forgets everything about the season but its number.</summary>
    public virtual void ResetParameter()
    {
        IsOpened = false;
        (ScheduleData, SpecEvent) = (null, null);
        RealEventStartDateTime = RealEventEndDateTime = DelayedEventStartDateTime = DelayedEventEndDateTime = DateTime.MinValue;
    }

    /// <summary>Takes up <see cref="Season"/>, at each start of the game anew.</summary>
    public virtual void InitEvent() => IsOpened = true;

    /// <summary>Pays what a season still owes, and clears the record for the next one.</summary>
    /// <param name="season">The one that is over; 0 when there is nothing to settle because the player's first begins.</param>
    public virtual void ResetEvent(int season) => IsOpened = false;

    public void StartEvent(eGameEventType type)
    {
        if (type == GetEventType()) CheckEvent();
    }

    public void EndEvent(eGameEventType type)
    {
        if (type == GetEventType()) CheckEvent();
    }

    /// <summary>For a season that can't be taken up yet: the next hour may be better.</summary>
    protected void TryAgainLater() => TimeSystem.Inst.OnHour.AddOnce(CheckEvent);

    void CheckEvent()
    {
        var type = GetEventType();
        if (TakeOpenSeason())
        {
            if (Schedule.HasValidEvent(type, Season)) ResetEvent(Record.UpdateValid(type, -1));
            if (!ScheduleData!.Valid) ResetEvent(Record.UpdateValid(type, Season));
            InitEvent();
        }
        else
        {
            if (Schedule.HasValidEvent(type, -1)) ResetEvent(Record.UpdateValid(type, -1));
            ResetParameter();
        }
        PDManager.RequestSave(eUserData.EventSchedule);
        PDManager.SaveImmediately();
    }

    /// <summary>False when nothing is open, or when the open season has gone from the calendar.</summary>
    bool TakeOpenSeason()
    {
        var type = GetEventType();
        if (Schedule.TryGetOpenedEvent(type) is not { } entry) return false;
        (ScheduleData, Season) = (entry, entry.Season);
        if (!Schedule.DicEventSwitch[type] || entry.Spec is not { } calendar || calendar.GetScheduleInfo(Season) is not { } window) return false;
        (RealEventStartDateTime, RealEventEndDateTime) = (window.realStartDateTime, window.realEndDateTime);
        (DelayedEventStartDateTime, DelayedEventEndDateTime) = (window.delayedStartDateTime, window.delayedEndDateTime);
        SpecEvent = Facade.Spec.EventSeason.GetByEventTypeAndSeason(calendar.Id, Season);
        return true;
    }
}
