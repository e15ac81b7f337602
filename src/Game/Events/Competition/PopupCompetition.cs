using Engine;
using Zanth.Module;

public sealed partial class PopupCompetition
{
    public enum eState
    {
        NORMAL,

        /// <summary>A run has just begun.</summary>
        START,

        /// <summary>A level was won.</summary>
        STEP,

        /// <summary>The last one was.</summary>
        REWARD,

        /// <summary>A level was lost.</summary>
        FAIL,
    }

    const float CountSeconds = .5f, BeforeClaim = 1;

    eState _state;
    readonly Phase sequence = new();

    /// <summary>A lesson keeps the board open.</summary>
    public bool IsDontHide { get; set; }

    static CompetitionManager Run => CompetitionManager.Inst;

    /// <summary>The player may go. While the players jump, and while the prize is on its way, the board stays.</summary>
    bool CanLeave { get => goClose1.Active; set => goClose1.Active = goClose2.Active = value; }

    public static async Task Open(eState state)
    {
        if (await PopupManager.Show<PopupCompetition>() is { } board) board.SetData(state);
    }

    public override void Show()
    {
        IsDontHide = false;
        base.Show();
        foreach (var fall in fallTargets) fall.Shuffle();
    }

    public override void Hide()
    {
        if (IsDontHide || !CanLeave) return;
        base.Hide();
        Facade.IsInCompetitionResultProgress = false;
        if (!Facade.IsGameStart) SoundManager.PlayLobbyBGM();
    }

    public void SetData(eState state)
    {
        _state = state;
        goRetry.Active = false;
        CanLeave = true;
        if (!PopupManager.CheckNetwork())
        {
            Hide();
            return;
        }
        txtReward.Text = $"{CompetitionManager.Prize}";
        foreach (var box in animBoxes) box.Play("PopupLobbyChallenge_Box_Idle", Dice.Float(0, .2f));
        Play(sequence.Begin(within: Life)).RunAlone();
    }

    protected override void OnEnable()
    {
        TimeSystem.Inst.OnQuarterSecond.Add(UpdateTimer, Life);
        Run.OnReset.Add(Leave, Life);
        UpdateTimer();
    }

    void Leave()
    {
        CanLeave = true;
        Hide();
    }

    void UpdateTimer()
    {
        goTime.Active = Run.GetState() == CompetitionManager.eState.IN_PROGRESS && !Run.IsPrizeDue;
        txtTime.Text = goTime.Active ? Run.SecondsLeft.ToLeftTimeStringCommon() : "";
    }

    /// <summary>Not while the prize is on its way: the guide would still be open when the board is gone.</summary>
    void OnClickInfo()
    {
        if (CanLeave || !Run.IsPrizeDue) PopupManager.Show(ePopupType.COMPETITION_GUIDE).RunAlone();
    }

    // ---- what it shows ------------------------------------------------------------------------------------------------

    async Task Play(CancellationToken end)
    {
        (goInfoOn.Active, goInfoOff.Active) = (_state != eState.FAIL, _state == eState.FAIL);
        sea.Rect.AnchoredPosition = new(0, _state == eState.FAIL ? Lifted : 0);
        switch (_state)
        {
            case eState.FAIL:
                foreach (var slot in slotProfiles) slot.Object.Active = false;
                return;
            case eState.START:
                await PopUp(LayOut(Run.CurStep, Run.CurPlayerCount), end);
                return;
            case eState.STEP or eState.REWARD:
                await PlayStep(end);
                break;
            default:
                LayOut(Run.CurStep, Run.CurPlayerCount);
                break;
        }
        if (!Run.IsPrizeDue) return;
        CanLeave = false;
        await Wait.RealSeconds(BeforeClaim, end);
        await DoReward();
    }

    /// <summary>A new run: face after face jumps onto the first box.</summary>
    static async Task PopUp(List<Standing> crowd, CancellationToken end)
    {
        foreach (var one in crowd) one.Face.LocalScale = default;
        foreach (var one in crowd)
        {
            _ = one.Face.ScaleTo(1, .5f).Ease(Ease.OutBack).Real();
            await Wait.RealSeconds(.05f, end);
        }
    }

    void OnValueChangeUpdateText(int value) => txtPlayer.Text = $"{value}/{CompetitionManager.PlayerCount}";

    void UpdateUserCountTween(int before, int after)
    {
        SoundManager.PlaySFX("sfx_warehouse_count");
        float count = before;
        Tween.Value(this, () => count, value => OnValueChangeUpdateText((int)(count = value)), after, CountSeconds).Ease(Ease.InCubic).Real();
    }

    // ---- the prize ----------------------------------------------------------------------------------------------------

    void OnClickRetry()
    {
        goRetry.Active = CanLeave = false;
        DoReward().RunAlone();
    }

    /// <summary>Claims the prize and celebrates it. When that fails the player may try again, now or another day.</summary>
    async Task DoReward()
    {
        if (!await Run.ClearEvent())
        {
            PopupManager.CheckNetwork();
            CanLeave = true;
            goRetry.Active = Run.IsPrizeDue;
            return;
        }
        var winners = Run.GetProfiles(Run.CurStep, Run.CurPlayerCount, true);
        try
        {
            if (await PopupManager.Show<PopupCompetitionReward>() is { } feast)
                feast.SetData((int)CompetitionManager.Share, winners[0], winners[1..]);
            await PopupManager.Closed(ePopupType.COMPETITION_REWARD);
        }
        finally { Leave(); }
    }
}
