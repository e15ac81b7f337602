using Content.Interface;
using Engine;
using Vov;

/// <summary>How the hunt's tickets and their progress are shown everywhere.</summary>
static class TicketArt
{
    public static readonly string[] Names = ["Ticket_Red", "Ticket_Green", "Ticket_Blue", "Ticket_Purple"];

    /// <summary>The picture of a ticket that lies in a stage.</summary>
    public static Art? Of(PropType ticket) => (ticket - PropType.Ticket_1) is >= 0 and < 4 and var kind ? ArtCatalogue.Find(Names[kind]) : null;

    /// <summary>Of the four kinds, that of the season.</summary>
    public static void ShowOnly(IReadOnlyList<Widget> tickets)
    {
        foreach (var (kind, ticket) in tickets.Index()) ticket.Active = kind == EventMileStoneManager.Inst.TicketKind;
    }

    /// <summary>What the next level pays; null when the last one is reached.</summary>
    public static RewardData? NextReward =>
        PDManager.Data.MileStone is var record && record.Items.Find(level => level.Spec?.Order == record.Level + 1) is { } next ? RewardOf(next) : null;

    public static void ShowNextReward(RewardCell cell)
    {
        cell.Active = NextReward != null;
        if (NextReward is { } next) cell.SetData(next);
    }

    public static RewardData RewardOf(MileStoneData level) => new((eItem)level.Spec!.ItemId, level.Spec.ItemCount);

    /// <summary>Tickets on the way to the next level; at the top the gauge is full.</summary>
    public static void ShowProgress(UICustomSlider gauge)
    {
        var record = PDManager.Data.MileStone;
        if (record.Level < EventMileStoneManager.Inst.MaxLevel) gauge.SetValue(record.TrimedPoint, record.NeedPoint);
        else gauge.SetMax();
    }
}
