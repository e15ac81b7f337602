using Content.Interface;
using Engine;
using Vov;
using Zanth.Module;

public sealed partial class UILobbyMileStone
{
    const float GaugeSeconds = .8f, Rest = .2f, RewardSize = .5f, RewardSeconds = 2, Change = .6f, TicketSeconds = 8;

    /// <summary>Levels just reached. The reward of the first keeps its place until the gauge is full.</summary>
    readonly Queue<MileStoneData> _reached = [];

    /// <summary>Rewards that are just leaving their place.</summary>
    int _leaving;

    static EventMileStoneManager Hunt => EventMileStoneManager.Inst;
    static PlayerMileStone Record => PDManager.Data.MileStone;

    static bool IsAtTop => Record.Level >= Hunt.MaxLevel;

    protected override void OnEnable()
    {
        EventMileStoneManager.OnEventStart.Add(CheckEvent, Life);
        EventMileStoneManager.OnEventEnd.Add(CheckEvent, Life);
        Hunt.OnPointChanged.Add(UpdateView, Life);
        Hunt.OnClaimReward.Add(UpdateView, Life);
        TimeSystem.Inst.OnQuarterSecond.Add(UpdateTimer, Life);
        sliderGauge.OnFilled.Add(RewardSequence, Life);
        sliderGauge.SetTween(false);
        _leaving = 0;
        CheckEvent();
    }

    void CheckEvent()
    {
        goRoot.Active = Hunt.IsOpened && EventMileStoneManager.IsUnlocked;
        UpdateView();
    }

    void UpdateView()
    {
        if (!Hunt.IsOpened) return;
        TicketArt.ShowProgress(sliderGauge);
        TicketArt.ShowOnly(goTickets);
        if (_leaving == 0) ShowReward(_reached.TryPeek(out var won) ? TicketArt.RewardOf(won) : TicketArt.NextReward);
        UpdateTimer();
    }

    /// <param name="reward">Nothing after the last one.</param>
    void ShowReward(RewardData? reward)
    {
        cellReward.Active = reward != null;
        if (reward == null) return;
        imgReward.Picture.Art = ArtCatalogue.Find(reward.Spec?.icon ?? "");
        txtReward.Text = RewardCellExtensions.AmountText(reward);
        imgReward.Rect.AnchoredPosition = new(0, txtReward.Text.Length > 0 ? 8 : 0); // makes room for the amount
    }

    void UpdateTimer()
    {
        if (Hunt.IsOpened) txtTime.Text = Hunt.TimeLeft.ToLeftTimeStringCommon();
    }

    void OnClick()
    {
        if (Record.IsShowIntro) PopupManager.Show(ePopupType.MILESTONE).RunAlone();
        else PopupMileStoneIntro.Guide(Life).RunAlone();
    }

    // ---- new tickets --------------------------------------------------------------------------------------------------

    public override bool IsNeedSequence() => Record.UnclaimedPoint > 0 && EventMileStoneManager.IsUnlocked;

    /// <summary>The tickets fly in and count from then on; the gauge runs through every level that they reach, and each hands out its reward.</summary>
    public override async Task ShowRewardSequence(CancellationToken visit)
    {
        if (!IsNeedSequence()) return;
        await FlyTickets(visit);
        float before = sliderGauge.Slider.Share;
        int level = Record.Level;
        Hunt.SubtractUnclaimedPoint(Record.UnclaimedPoint);
        Claim(Record.Items.Where(item => item.Spec?.Order > level && item.Spec.Order <= Record.Level));
        float rest = _reached.Count > 0 ? SoftDropFeedBack.Seen : Rest; // nothing opens over what the player has won
        UpdateView();
        SoundManager.PlayLobbySFX("sfx_popup_attendance_slot");
        try
        {
            if (!IsAtTop || _reached.Count > 0) // else it is full already
            {
                sliderGauge.SetValue(before, 1);
                sliderGauge.SetTween(true);
                sliderGauge.SetValue(Record.TrimedPoint, Record.NeedPoint, fillCount: _reached.Count);
            }
            await Wait.RealSeconds(GaugeSeconds, visit);
        }
        finally
        {
            sliderGauge.SetTween(false);
            _reached.Clear();
            UICurrencyView.Unlock();
            UpdateView();
        }
        await Wait.RealSeconds(rest, visit);
    }

    async Task FlyTickets(CancellationToken visit)
    {
        if (UIFxManager.Spawn(ePoolUi.DroppedItem_Milestone, TicketSeconds)?.Object.Get<DroppedItemMileStone>() is not { } tickets) return;
        tickets.Init(
            trIconRoot.Transform, TicketArt.Names[Hunt.TicketKind], Record.UnclaimedPoint, TimeContentManager.Inst.HasTimeBoost(eTimeBoostType.MULT_MILESTONE));
        SoundManager.PlayLobbySFX("sfx_get_special_prop");
        try { await Wait.Until(() => tickets.IsDone, visit); }
        finally { UIFxManager.Despawn(tickets.Transform); }
    }

    void Claim(IEnumerable<MileStoneData> levels)
    {
        foreach (var level in levels.ToArray())
        {
            UICurrencyView.Lock(); // until the gauge has come so far
            Hunt.ClaimReward(level);
            _reached.Enqueue(level);
        }
    }

    /// <summary>The gauge is full once more. After the last level it stays so.</summary>
    void RewardSequence()
    {
        if (_reached.TryDequeue(out var level)) HandOut(level).RunAlone();
        if (IsAtTop && _reached.Count == 0) sliderGauge.SetMax();
        UICurrencyView.Unlock();
    }

    /// <summary>The reward leaves its place, and the next one takes it.</summary>
    async Task HandOut(MileStoneData level)
    {
        _leaving++;
        var reward = TicketArt.RewardOf(level);
        ShowReward(reward);
        if (UIFxManager.Spawn(ePoolUi.SoftDropFeedBack, RewardSeconds) is { } drop)
        {
            drop.Position = cellReward.Transform.Position;
            drop.Object.Get<SoftDropFeedBack>()!.SetData(reward, RewardSize);
        }
        animator.Play("Out");
        FeedBackManager.HapticLobbyClick();
        await Wait.RealSeconds(Change, Life);
        if (--_leaving > 0) return;
        UpdateView();
        animator.Play("In");
    }
}
