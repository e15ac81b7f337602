using Engine;
using Radu.Velmo.V1;
using Vov;
using Zanth.Module;

/// <summary>
/// The ticket hunt: tickets found in won stages lead up a ladder of rewards. They count once the lobby has shown them; then each level reached is
/// claimed by itself.
/// </summary>
public sealed partial class EventMileStoneManager() : LadderEventManager<EventMileStoneManager>("MileStoneReward"), ILiveEvent
{
    /// <summary>The top of the season's ladder; 0 while none is open.</summary>
    public int MaxLevel { get; private set; }

    public eEventMileStoneType WeekType { get; private set; }

    /// <summary>Which of the four tickets the season has.</summary>
    public int TicketKind => SpecEvent?.ArgA ?? 0;

    /// <summary>What lies in the stages.</summary>
    public PropType Ticket => IsOpened && IsUnlocked ? PropType.Ticket_1 + TicketKind : PropType.None;

    public static int UnlockStage => (int)SpecCall.Option(eOption.LOCK_MILESTONE);
    public static bool IsUnlocked => Facade.stage >= UnlockStage;

    static PlayerMileStone Record => PDManager.Data.MileStone;

    protected override ILadderRecord Ladder => Record;

    protected override IEnumerable<EventMilestoneReward> Steps => Record.Items.Select(level => level.Spec).OfType<EventMilestoneReward>();

    public override eGameEventType GetEventType() => eGameEventType.MILESTONE;

    public override void Dispose()
    {
        base.Dispose();
        _lateRewards = new(true); // the next player may be another one
    }

    public override void ResetParameter()
    {
        base.ResetParameter();
        MaxLevel = 0;
    }

    public override void InitEvent()
    {
        if (Record.Season != Season && !Settle())
        {
            TryAgainLater(); // first the old one has to be paid
            return;
        }
        base.InitEvent();
        WeekType = (eEventMileStoneType)(TicketKind & 1);
        Enter();
        Record.SetSeason(Season);
        Record.TryAddMileStoneData(SpecEvent?.SpecRewards ?? []);
        MaxLevel = Record.MaxLevel;
        UpdateLevel();
        PDManager.SaveImmediately();
        OnEventStart.Dispatch();
    }

    public override void ResetEvent(int season)
    {
        base.ResetEvent(season);
        Settle();
        OnEventEnd.Dispatch();
    }

    protected override void ReportStart() => ReportProgress(0, "None");

    void ReportProgress(int step, string reward) => LogManager.ITEM_MILESTONE_PROGRESS(
        step, (int)TimeLeft.TotalSeconds, "MileStone", WeekType == eEventMileStoneType.WEEKDAY ? "Weekday" : "Weekend", reward);

    // ---- tickets and levels -------------------------------------------------------------------------------------------

    public void StageCleared(StageResult stage, List<MilestoneItem> points)
    {
        if (!IsOpened || !IsUnlocked) return;
        int tickets = stage.Tickets * (TimeContentManager.Inst.HasTimeBoost(eTimeBoostType.MULT_MILESTONE) ? 2 : 1);
        points.Add(new() { EventType = (uint)GetEventType(), Count = (uint)tickets });
        AddPoint(tickets);
    }

    /// <returns>Whether the level has changed.</returns>
    public bool AddPoint(int point)
    {
        Record.AddPoint(point);
        return Recount();
    }

    /// <summary>The lobby has shown so many tickets: now they count.</summary>
    /// <inheritdoc cref="AddPoint"/>
    public bool SubtractUnclaimedPoint(int point)
    {
        Record.SubtractUnclaimedPoint(point);
        return Recount();
    }
}
