using Engine;
using Zanth.Module;

public sealed partial class ZazuzOzudTrack
{
    const float DriveSeconds = 1;
    const int ThumbsUpRest = 4, ThumbsUpChance = 5;

    ZazuzOzudComparisonData? _data;
    bool _isFirstRank;
    long _lastThumbsUpTime;
    readonly Phase drive = new();

    static EventRaceManager Race => EventRaceManager.Inst;

    /// <summary>The kart has not yet come to where its racer is.</summary>
    public bool IsMoving { get; private set; }

    protected override void OnEnable()
    {
        TimeSystem.Inst.OnSecond.Add(CheckEntry, Life);
        sliderTrack.Changed.Add(Follow, Life);
    }

    /// <summary>Shows a racer where he was when the player last looked, and drives him to where he is now.</summary>
    public void SetTracker(ZazuzOzudComparisonData data, bool isFirstRank)
    {
        (_data, _isFirstRank) = (data, isFirstRank);
        var (before, now, finish) = (data.First.Level, data.Second.Level, Race.MaxLevel);
        foreach (var name in txtNames) name.Text = data.First.Tracker.ProfileData.NickName ?? "";
        data.First.Tracker.ProfileData.ShowIn(profileView);
        racer.Wear(data.First.Tracker.ProfileData.ProfileId);
        goLevel.Active = before > 0 || now > 0;
        txtLevel.Text = $"{before}";
        goRewardBox.Active = isFirstRank && before >= finish;
        sliderTrack.Max = finish;
        sliderTrack.Value = before;
        Follow(before);

        var token = drive.Begin(within: Life);
        IsMoving = before != now;
        (IsMoving ? Move(now, token) : PlayIdleAnimation(token)).RunAlone();
        CheckEntry();
    }

    /// <summary>An opponent is on the road from his start on.</summary>
    void CheckEntry()
    {
        if (_data != null) goRoot.Active = _data.First.Tracker is not ZazuzOzudProgressTrackerAI ai || Race.ElapsedTimeWhenStarted > ai.PersonaData.EntryDelay;
    }

    async Task Move(int level, CancellationToken end)
    {
        await Play("Start", end);
        spine.Play("Move");
        await sliderTrack.SlideTo(level, DriveSeconds).Ease(Ease.InOutSine).Real().Until(end);
        IsMoving = false;
        if (_isFirstRank && level >= Race.MaxLevel) Celebrate();
        await Play("Stop", end);
        await PlayIdleAnimation(end);
    }

    void Celebrate()
    {
        goRewardBox.Active = true;
        animWinner.SetTrigger("Win");
        SoundManager.PlaySFX("sfx_popup_race");
        SoundManager.PlaySFX("sfx_obj_clear");
    }

    /// <summary>The kart and its number go along with the slider.</summary>
    void Follow(float level)
    {
        Place(level / sliderTrack.Max);
        txtLevel.Text = $"{MathF.Round(level)}";
    }

    /// <summary>Now and then the leader hops for joy.</summary>
    async Task PlayIdleAnimation(CancellationToken end)
    {
        while (true)
        {
            long now = TimeSystem.Inst.CurrentUnixTimestamp;
            bool isHappy = _isFirstRank && now > _lastThumbsUpTime + ThumbsUpRest && Dice.Int(0, ThumbsUpChance) == 0;
            if (isHappy) _lastThumbsUpTime = now;
            await Play(isHappy ? "Idle_2" : "Idle", end);
        }
    }

    async Task Play(string pose, CancellationToken end)
    {
        spine.Play(pose);
        await Wait.While(() => spine.IsPlaying, end);
    }
}
