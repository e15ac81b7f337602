using Engine;
using Vov;
using Zanth.Module;

public sealed partial class PopupMileStone
{
    internal const string GuideShown = "MileStoneGuide";

    static EventMileStoneManager Hunt => EventMileStoneManager.Inst;
    static PlayerMileStone Record => PDManager.Data.MileStone;

    /// <summary>Whoever has played on this device has seen the guide.</summary>
    static bool IsShowGuide => Preferences.Get(GuideShown, 0) == 1;

    /// <summary>The first row is the top of the tower, so it counts down to level 1.</summary>
    static Widget Block(ListView tower, int row)
    {
        var block = tower.Cell(SlotMileStone.Template, SlotMileStone.Build);
        block.Get<SlotMileStone>()!.SetData(tower.Count - row);
        return block;
    }

    public override void Show()
    {
        base.Show();
        if (!Hunt.IsOpened)
        {
            Hide();
            return;
        }
        Layout.Rebuild((UIRect)Transform); // the tower must know how high its window is
        loopListView.SetCount(Hunt.MaxLevel);
        UpdateView();
        SnapFocus(isImmediate: true);
        if (!IsShowGuide) ShowGuide().RunAlone();
    }

    protected override void OnEnable()
    {
        EventMileStoneManager.OnEventStart.Add(Hide, Life);
        EventMileStoneManager.OnEventEnd.Add(Hide, Life);
        Hunt.OnPointChanged.Add(Refresh, Life);
        Hunt.OnClaimReward.Add(Refresh, Life);
        TimeSystem.Inst.OnQuarterSecond.Add(UpdateTimer, Life);
        loopListView.Scroll.Moved.Add(Pile, Life);
    }

    void OnClickInfo() => PopupManager.Show(ePopupType.MILESTONE_GUIDE).RunAlone();

    async Task ShowGuide()
    {
        Preferences.Set(GuideShown, 1);
        await Wait.NextFrame(Life);
        OnClickInfo();
    }

    /// <summary>A tower that closes stays as it is: the next season may have begun already.</summary>
    void Refresh()
    {
        if (!Hunt.IsOpened || !PopupManager.IsOpened(popupType)) return;
        UpdateView();
        SnapFocus(isImmediate: false);
    }

    void UpdateView()
    {
        TicketArt.ShowProgress(sliderGauge);
        TicketArt.ShowNextReward(cellItemReward);
        foreach (var (kind, tickets) in goTickets.Index())
            foreach (var ticket in tickets.objs) ticket.Active = kind == Hunt.TicketKind;
        loopListView.Refresh();
        Pile();
        UpdateTimer();
    }

    /// <summary>Upper blocks stand before lower ones.</summary>
    void Pile()
    {
        foreach (var (_, block) in loopListView.Visible.OrderByDescending(cell => cell.Key)) block.Transform.MoveToFront();
    }

    void UpdateTimer()
    {
        if (Hunt.IsOpened) txtTime.Text = Hunt.TimeLeft.ToLeftTimeStringCommon();
    }

    /// <summary>Brings the next block to the middle.</summary>
    void SnapFocus(bool isImmediate)
    {
        int row = Hunt.MaxLevel - Math.Min(Record.Level + 1, Hunt.MaxLevel);
        float middle = (loopListView.Scroll.Window.Height - loopListView.CellSize.Y) / 2;
        if (isImmediate) loopListView.JumpTo(row, middle);
        else loopListView.SnapTo(row, middle);
    }
}
