using Engine;
using Zanth.Module;

public sealed partial class PopupMileStoneIntro
{
    const float Pause = 1, BesideGauge = 300;

    /// <summary>The player sees the tower next, and not yet how far it goes.</summary>
    bool _isGuide;

    static EventMileStoneManager Hunt => EventMileStoneManager.Inst;

    /// <summary>Introduces the hunt, and then its tower; whoever would rather play does that.</summary>
    internal static async Task Guide(CancellationToken visit)
    {
        if (await PopupManager.Show<PopupMileStoneIntro>() is not { } intro) return;
        intro.SetState(isGuide: true);
        await PopupManager.Closed(ePopupType.MILESTONE_INTRO, visit);
        if (intro._isGuide) await PopupManager.Show(ePopupType.MILESTONE);
        await PopupManager.Closed(ePopupType.LOBBY_START, visit);
        await PopupManager.Closed(ePopupType.MILESTONE, visit);
    }

    public override void Show()
    {
        base.Show();
        PDManager.Data.MileStone.SetShowIntro();
        PDManager.SaveImmediately();
        TimeSystem.Inst.OnQuarterSecond.Add(UpdateTimer, Life);
        SetState(isGuide: false);
    }

    public void SetState(bool isGuide)
    {
        _isGuide = isGuide;
        sliderGauge.Object.Active = !isGuide;
        TicketArt.ShowProgress(sliderGauge);
        TicketArt.ShowNextReward(cellReward);
        cellReward.Rect.AnchoredPosition = cellReward.Rect.AnchoredPosition with { X = isGuide ? 0 : BesideGauge };
        TicketArt.ShowOnly(goTickets);
        UpdateTimer();
    }

    /// <summary>For a moment there is something to read, not to press.</summary>
    public async Task DelayInteractive()
    {
        var button = btnPlay.Get<Button>()!;
        button.Interactable = false;
        try { await Wait.RealSeconds(Pause, Life); }
        finally { button.Interactable = true; }
    }

    void UpdateTimer()
    {
        if (Hunt.IsOpened) txtTime.Text = Hunt.TimeLeft.ToLeftTimeStringCommon();
    }

    void OnClickPlay()
    {
        _isGuide = false;
        PopupManager.Hide(ePopupType.MILESTONE);
        PopupManager.Show(ePopupType.LOBBY_START).RunAlone();
        Hide();
    }
}
