using Design.Rules;
using Engine;
using MessagePack;
using Zanth.Module;
using Zanth.Utils;

namespace Vov;

/// <summary>Something that ends at a certain time.</summary>
[MessagePackObject(AllowPrivate = true)]
public sealed partial class PeriodicData
{
    [SerializationConstructor]
    PeriodicData()
    {
    }

    public PeriodicData(int id, ePeriodicKey groupKey, long duration, bool autoRemove) =>
        (Id, GroupKey, Duration, EndTime, AutoRemove) = (id, groupKey.ToEnumString(), duration, Now + duration, autoRemove);

    [Key("_id")] public int Id { get; private set; }
    [Key("_groupKey")] string? GroupKey { get; set; }
    [Key("_duration")] long Duration { get; set; }
    [Key("_endTime")] public long EndTime { get; private set; }
    /// <summary>The entry leaves the record when its time is up.</summary>
    [Key("_autoRemove")] public bool AutoRemove { get; private set; }
    /// <summary>Whoever owns the entry counts here, and saves.</summary>
    [Key("_extraInt")] public int ExtraInt { get; set; }

    /// <summary>The time of the boost or offer is up. Raised once.</summary>
    [IgnoreMember] public Relay OnComplete { get; } = new();

    /// <summary>The end has not been told yet.</summary>
    [IgnoreMember] internal bool IsAwaited { get; private set; } = true;

    [IgnoreMember] public ePeriodicKey PeriodicKey => Enum.TryParse<ePeriodicKey>(GroupKey, out var key) ? key : ePeriodicKey.NONE;
    [IgnoreMember] public long StartTime => EndTime - Duration;
    [IgnoreMember] public long LeftTime => Math.Max(0, EndTime - Now);
    [IgnoreMember] public TimeSpan LeftTimeSpan => TimeSpan.FromSeconds(LeftTime);
    [IgnoreMember] public string LeftTimeString => LeftTime.ToLeftTimeStringCommon();
    /// <summary>Minutes and seconds, with the hours before them when there are any.</summary>
    [IgnoreMember] public string LeftTimeMMSSString => LeftTime < 3600 ? LeftTime.ToLeftTimeStringMMSS() : LeftTime.ToLeftTimeStringHHMMSS();
    [IgnoreMember] public bool IsComplete => LeftTime == 0 && Duration != 0;

    /// <summary>How often the time has run out, were it to start anew each time.</summary>
    [IgnoreMember] public int CycleCount => LeftTime > 0 ? 0 : Duration == 0 ? 1 : (int)(1 + (Now - EndTime) / Duration);

    static long Now => TimeSystem.Inst.CurrentUnixTimestamp;

    public long GetLeftTimeUntilCycleCount(int cycleCount) => CycleCount >= cycleCount ? 0 : StartTime + Duration * cycleCount - Now;

    public void SetEndTime(long time) { (EndTime, IsAwaited) = (time, true); PDManager.RequestSave(eUserData.Periodic); }

    public void AddEndTime(long seconds) => SetEndTime(EndTime + seconds);

    public void ReduceEndTime(long seconds) => EndTime -= seconds;

    /// <summary>What a wrong clock has begun in days to come begins now.</summary>
    internal void ForgetWrongClock()
    {
        if (GameTime.IsAhead(StartTime, Now)) SetEndTime(Now + Duration);
    }

    /// <summary>Forgets whoever waits for the end.</summary>
    public void Clear()
    {
        IsAwaited = false;
        OnComplete.RemoveAll();
    }
}
