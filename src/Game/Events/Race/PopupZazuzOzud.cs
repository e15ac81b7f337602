using Engine;
using Zanth.Module;
using ZazuzOzud;

public sealed partial class PopupZazuzOzud
{
    const float LookSeconds = .8f;

    /// <summary>When the falling box touches the ground, and when the lid of the standing one begins to move.</summary>
    const float BoxLands = .3f, BoxCreaks = .1f;

    /// <summary>This showing has told the player that another one was first.</summary>
    bool _isFailedInThisSession;

    /// <summary>The season is over: no other race follows.</summary>
    bool _isNeedCheckLastResult;

    static EventRaceManager Race => EventRaceManager.Inst;
    static Vov.PlayerRace Record => PDManager.Data.Race;

    /// <summary>The player is first, and the prize not claimed yet.</summary>
    static bool IsPrizeDue => Race.GetState() == EventRaceManager.eState.IN_PROGRESS && Race.RaceResults is [{ OwnerType: ZazuzOzudOwnerType.Owner }, ..];

    public override void Show()
    {
        base.Show();
        _isFailedInThisSession = false;
        _isNeedCheckLastResult = Race.IsNeedCheckLastResult;
        goHideButton.Active = !(_isNeedCheckLastResult && IsPrizeDue);
        animatorReward.Play("Rest");
        Race.ForgetNews();
        UpdateView();
        OfferPrizeAfterRace().RunAlone();
        TimeSystem.Inst.OnQuarterSecond.Add(UpdateTimer, Life);
    }

    /// <summary>A prize that waits, or is just being opened, lets nobody go.</summary>
    public override void Hide()
    {
        if (!goHideButton.Active) return;
        base.Hide();
        if (_isFailedInThisSession) Invite();
    }

    void UpdateView()
    {
        int tier = Race.Tier;
        rewardView.SetReward(tier);
        foreach (var (i, stage) in goStages.Index()) stage.Active = i + 1 == tier;
        foreach (var name in txtTiers) name.Text = "PopupRace_Stage".Localize(tier);
        foreach (var (i, boxes) in ((List<Widget>[])[goRewardBoxes1, goRewardBoxes2, goRewardBoxes3]).Index())
            foreach (var box in boxes) box.Active = i + 1 == tier;
        txtDesc.Text = "PopupRace_Desc".Localize(Race.MaxLevel);
        SetTrack(Race.Trackers.Count);
        Race.RecordLastViewedRaceTime();
        SoundManager.PlaySFX("sfx_popup_race");
        UpdateTimer();
    }

    void UpdateTimer()
    {
        goTime.Active = Race.IsOpened;
        if (Race.IsOpened) txtTime.Text = Race.TimeLeft.ToLeftTimeStringCommon();
    }

    /// <summary>Drives everybody from where the player has seen them last to where they are now, or were when the race was decided.</summary>
    void SetTrack(int count)
    {
        foreach (var (i, lane) in _raceTracks.Index()) lane.SetEnable(i < count);
        frame.Rect.SizeDelta = new(Wide, High - (Lanes - count) * Content.Scenery.RaceTrack.Height);
        float now = Race.RaceResults is [var first, ..] ? first.ElapsedTime : Race.ElapsedTimeWhenStarted;
        var racers = Race.CalculateSnapshotsForTwoTimes(Math.Min(Race.GetLastViewedRaceTime(), now), now)
            .OrderBy(racer => racer.First.Tracker is ZazuzOzudProgressTrackerAI ai ? ai.PersonaData.EntryDelay : float.MinValue).ToList();
        bool isShared = racers.Count(racer => racer.Second.Rank == 0) > 1;
        foreach (var (lane, racer) in _raceTracks.Zip(racers)) lane.TrackRacer.SetTracker(racer, racer.Second.Rank == 0 && !isShared);

        if (Race.GetState() == EventRaceManager.eState.IN_PROGRESS && Race.RaceResults.Count > 0 && !IsPrizeDue)
        {
            _isFailedInThisSession = true;
            Race.FailEvent().RunAlone();
        }
        if (racers.Find(racer => racer.Index == 0) is not { } own) return;
        Record.SetLastCheckedMyRank(own.Second.Rank + 1);
        PDManager.SaveImmediately();
    }

    /// <summary>Into the next race, while there are any.</summary>
    void Invite()
    {
        if (Race.IsOpened && !_isNeedCheckLastResult && Race.GetState() != EventRaceManager.eState.IN_PROGRESS)
            PopupManager.Show(ePopupType.RACE_INTRO).RunAlone();
    }

    void OnClickInfo() => PopupManager.Show(ePopupType.RACE_GUIDE).RunAlone();
    void OnClickRewardBoxInfo() => EventRaceManager.TellPrize(Race.Tier, rtRewardBoxRoot);

    // ---- the prize ----------------------------------------------------------------------------------------------------

    void OfferPrize(bool isOffered) => (goClaim.Active, txtDesc.Object.Active) = (isOffered, !isOffered);

    /// <summary>The button would tell who has won before the karts do.</summary>
    async Task OfferPrizeAfterRace()
    {
        OfferPrize(false);
        await Wait.While(() => _raceTracks[0].TrackRacer.IsMoving, Life);
        OfferPrize(IsPrizeDue);
        if (goClaim.Active) PopUpPart(goClaim);
    }

    void OnClickRewardStep1() => TakePrize().RunAlone();

    /// <summary>The box comes down and opens, and what is in it flies to its counters.</summary>
    async Task TakePrize()
    {
        if (!IsPrizeDue) return;
        OfferPrize(false);
        goHideButton.Active = false;
        if (!await UICurrencyView.LockFor(Race.ClearEvent))
        {
            OfferPrize(true);
            goHideButton.Active = true;
            return;
        }
        await Play("RewardStep1", "sfx_winning_streak_box_spawn", BoxLands);
        await Play("RewardStep2", "sfx_winning_streak_box_open", BoxCreaks);
        await Wait.RealSeconds(LookSeconds, Life);
        await Deliver();
    }

    async Task Play(string step, string sound, float soundAfter)
    {
        animatorReward.Play(step);
        await Wait.RealSeconds(soundAfter, Life);
        SoundManager.PlaySFX(sound);
        await Wait.While(() => animatorReward.IsPlaying, Life);
    }

    async Task Deliver()
    {
        var prize = new RewardBundle(true);
        foreach (var reward in EventRaceManager.Prize(Race.Tier)) prize.Add((eItem)reward.ItemId, reward.ItemCount);
        SoundManager.PlaySFX("sfx_warehouse_congratulations");
        goHideButton.Active = true;
        Hide();
        await ItemSystem.ShowLobbyDropReward(prize, true);
        Invite();
    }
}
