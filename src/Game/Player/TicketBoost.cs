/*
 * Shows a mark with a countdown while the MULT_MILESTONE boost runs, refreshed by Tell when a
 * boost changes and on each quarter second.
 */
using Content.Interface;
using Engine;
using Zanth.Module;

/// <summary>Tickets count twice: on the corner of every play button while it lasts.</summary>
public sealed class TicketBoost : Component
{
    Widget mark = null!;
    Label time = null!;

    public static Widget Build(At place)
    {
        var boost = new TicketBoost();
        // The component sits beside the mark, not in it, so that hiding the mark doesn't take
        // along the code that shows it again.
        return new Widget(place, "TicketBoost")
        {
            boost, (boost.mark = new Drawn("Item_TicketX2", At.Fill()) { new Note(out boost.time, At.Bottom(132, 44, -18)) }),
        };
    }

    protected override void OnEnable()
    {
        TimeContentManager.Inst.OnTimeBoostChanged.Add(Tell, Life);
        TimeSystem.Inst.OnQuarterSecond.Add(Tell, Life);
        Tell();
    }

    void Tell()
    {
        mark.Active = TimeContentManager.Inst.HasTimeBoost(eTimeBoostType.MULT_MILESTONE);
        // Without a timed entry the text is empty.
        time.Text = PDManager.Data.Periodic.GetData((int)eTimeBoostType.MULT_MILESTONE, ePeriodicKey.TIMEBOOST)?.LeftTimeString ?? "";
    }
}
