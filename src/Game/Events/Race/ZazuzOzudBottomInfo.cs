using Engine;

public sealed partial class ZazuzOzudBottomInfo
{
    static EventRaceManager Race => EventRaceManager.Inst;

    /// <summary>Whoever plays the stage that opens the race sees it only afterwards.</summary>
    static bool IsUnlocked => Race.IsUnlocked && (!Facade.IsGameStart || Facade.stage > (int)SpecCall.Option(eOption.LOCK_RACE));

    protected override void OnEnable()
    {
        Race.OnStartRace.Add(Init, Life);
        Init();
    }

    void Init()
    {
        bool isRunning = Race.GetState() == EventRaceManager.eState.IN_PROGRESS;
        goRoot.Active = Race.IsOpened && IsUnlocked && (isRunning ? Race.RaceResults.Count == 0 : isJoinable);
        (goProgress.Active, goJoin.Active) = (isRunning, !isRunning);
        if (goRoot.Active && isRunning) SetTrack();
    }

    void SetTrack()
    {
        var standing = Race.CalculateRankedSnapshotsForTime(Race.ElapsedTimeWhenStarted);
        foreach (var (i, track) in tracks.Index())
        {
            track.Object.Active = i < standing.Count;
            if (i < standing.Count) track.SetTracker(standing[i].Tracker, standing[i].Level, Race.MaxLevel);
        }
    }

    void OnClickJoin() => Race.Join().RunAlone();
}
