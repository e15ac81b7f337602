using MessagePack;

namespace Vov;

/// <summary>A season of a live event, as the player has met it.</summary>
[MessagePackObject(AllowPrivate = true)]
public sealed partial class EventScheduleData
{
    [SerializationConstructor]
    EventScheduleData()
    {
    }

    public EventScheduleData(eGameEventType eventType, int season)
    {
        (EventType, Season) = (eventType, season);
        PDManager.RequestSave(eUserData.EventSchedule);
    }

    [Key("_eventType")] public eGameEventType EventType { get; private set; }
    [Key("_season")] public int Season { get; private set; }
    [Key("_state")] public eEventInfoState State { get; private set; }
    /// <summary>The player's progress in the event belongs to this season.</summary>
    [Key("_valid")] public bool Valid { get; private set; }

    /// <summary>The event's calendar; none when the event is no longer held.</summary>
    [IgnoreMember] public EventSchedule? Spec => field ??= Facade.Spec.EventSchedule.GetByEventType(EventType);

    public void SetEventState(eEventInfoState state) { State = state; PDManager.RequestSave(eUserData.EventSchedule); }
    public void SetValid(bool isValid) { Valid = isValid; PDManager.RequestSave(eUserData.EventSchedule); }
}
