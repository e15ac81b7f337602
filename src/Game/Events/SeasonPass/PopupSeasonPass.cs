using Engine;
using Vov;
using Zanth.Module;

public sealed partial class PopupSeasonPass
{
    readonly List<SlotSeasonPass> _listCell = [];

    static PopupSeasonPass() => StaticState.OnReset(() => IsSequencePlaying = false);

    /// <summary>New points are being shown; until they are, nothing can be claimed.</summary>
    public static bool IsSequencePlaying { get; private set; }

    /// <summary>One for each level, from 0.</summary>
    public IReadOnlyList<SlotSeasonPass> ListCell => _listCell;
    public Widget TrSliderRoot => trSliderRoot;

    /// <summary>The level that the list was last moved to.</summary>
    public int CurSnappedIdx { get; private set; }

    static EventSeasonPassManager Pass => EventSeasonPassManager.Inst;
    static PlayerSeasonPass Record => PDManager.Data.SeasonPass;

    public override void Show()
    {
        base.Show();
        if (!Pass.IsOpened)
        {
            Hide();
            return;
        }
        InitData();
        UpdateView();
        if (!IsSequencePlaying) ShowNewPoints().RunAlone();
    }

    public override void Hide()
    {
        base.Hide();
        SoundManager.StopSFX("sfx_seasonpass_seq");
    }

    protected override void OnEnable()
    {
        EventSeasonPassManager.OnEventStart.Add(Hide, Life);
        EventSeasonPassManager.OnEventEnd.Add(Hide, Life);
        Pass.OnPointChanged.Add(Refresh, Life);
        Pass.OnClaimReward.Add(Refresh, Life);
        TimeSystem.Inst.OnQuarterSecond.Add(UpdateTimer, Life);
    }

    void OnClickInfo() => PopupManager.Show(ePopupType.SEASON_PASS_GUIDE).RunAlone();
    void OnClickPremiumBuy() => PopupManager.Show(ePopupType.SEASON_PASS_BUY).RunAlone();

    // ---- what it shows ------------------------------------------------------------------------------------------------

    /// <summary>A slot for each level, the chest below them.</summary>
    void InitData()
    {
        while (_listCell.Count <= Pass.MaxLevel)
        {
            trCellRoot.Add(SlotSeasonPass.Build(out var slot));
            _listCell.Add(slot);
        }
        foreach (var (level, slot) in _listCell.Index()) slot.Object.Active = level <= Pass.MaxLevel;
        slotChest.Transform.MoveToFront();
        trCellRoot.Rect.ForceLayoutRebuildChild();
    }

    void Refresh()
    {
        if (Pass.IsOpened && !IsSequencePlaying) UpdateView();
    }

    void UpdateView()
    {
        goPremiumBuy.Active = slotTop.goPremiumLock.Active = !Record.IsPremium;
        goPremiumOwned.Active = Record.IsPremium;
        txtLevel.Text = $"{Math.Min(Record.Level + 1, Pass.MaxLevel)}";
        var (now, of) = Pass.GetGauge(Record.Point);
        sliderLevel.SetValue(now, of);
        slotChest.UpdateView();
        foreach (var (level, slot) in _listCell.Index()) slot.SetData(level);
        UpdateTimer();
    }

    void UpdateTimer()
    {
        if (Pass.IsOpened) txtTime.Text = Pass.TimeLeft.ToLeftTimeStringCommon();
    }

    /// <summary>Brings a level to the middle of the list.</summary>
    /// <param name="forceIdx">-1 for the first one with something to claim; without any the list stays.</param>
    public async Task SnapFocus(bool isImmediate, int forceIdx)
    {
        await Wait.NextFrame(Life);
        int level = forceIdx >= 0 ? forceIdx : FirstClaimable();
        if (level < 0) return;
        CurSnappedIdx = level;
        await scrollRect.ScrollToCeneter((UIRect)_listCell[level].Transform, isTween: !isImmediate);
    }

    static int FirstClaimable() =>
        (Pass.NormalDatas.FirstOrDefault(reward => reward.CanReward)
            ?? (Record.IsPremium ? Pass.PremiumDatas.FirstOrDefault(reward => reward.CanReward) : null))?.Spec?.Order ?? -1;

    // ---- new points ---------------------------------------------------------------------------------------------------

    /// <summary>Points earned since the last look count now. When they raise the level, the player sees the way up.</summary>
    async Task ShowNewPoints()
    {
        int before = Record.Level, after = Pass.LevelAt(Record.Point + Record.UnComfirmedPoint);
        if (after != before && after + 1 < Pass.MaxLevel)
        {
            await ClimbTo(after);
            return;
        }
        if (Record.UnComfirmedPoint > 0) Pass.ResetUnComfirmedPoint();
        await SnapFocus(isImmediate: true, -1);
    }

    /// <summary>The padlock bursts, the list glides up, the next padlock snaps shut. Whoever closes the pass meanwhile has the points all the same.</summary>
    async Task ClimbTo(int level)
    {
        IsSequencePlaying = true;
        try
        {
            using var hold = ScreenLockManager.Hold("SeasonPass");
            int locked = Record.Level + 1, next = level + 1;
            SnapFocus(isImmediate: true, locked).RunAlone();
            SoundManager.PlaySFX("sfx_seasonpass_seq");
            await Wait.RealSeconds(.5f, Life);
            _listCell[locked].PlayAnimationUnlock();
            await Wait.RealSeconds(1, Life);
            SnapFocus(isImmediate: false, next).RunAlone();
            await Wait.RealSeconds(1, Life);
            _listCell[next].PlayAnimationLock();
            foreach (var slot in _listCell) slot.SetBgTween(level);
            await Wait.RealSeconds(.5f, Life);
        }
        finally
        {
            IsSequencePlaying = false;
            Pass.ResetUnComfirmedPoint();
        }
        _ = trSliderRoot.Transform.TweenBounceObject(1.2f, .2f);
    }
}
