using Engine;
using Zanth.Utils;
using ZazuzOzud;

// Who races, where everybody is, and who is home first. All of it follows from the record and the time, so nothing is kept.
public sealed partial class EventRaceManager
{
    const float Never = float.PositiveInfinity;

    /// <summary>By their index: the opponents, and the player as 0.</summary>
    public Dictionary<int, ZazuzOzudProgressTracker> Trackers { get; } = [];

    /// <summary>Everybody's place at the moment in which the race was decided, the first on top; empty while it runs.</summary>
    public List<ZazuzOzudSnapshot> RaceResults { get; } = [];

    /// <summary>How many seconds into the race an opponent is home; infinity when none ever will be.</summary>
    public float FastestAiFinishTime { get; private set; } = Never;

    ZazuzOzudProgressTracker? fastestAi;

    float OwnFinishTime => PlayerLevelRecords.FirstOrDefault(record => record.Level >= MaxLevel)?.ElapsedTime ?? Never;

    void InitTrackers()
    {
        Trackers.Clear();
        for (int i = 0; i < Record.PersonaIds.Count; i++) AddAiTracker(i);
        if (Trackers.Count > 0) Trackers.Add(0, new ZazuzOzudProgressTrackerPlayer { Tier = Tier, PlayerRaceData = Record });
        CalculateFastestAiFinishTime();
    }

    void AddAiTracker(int place)
    {
        int id = Record.PersonaIds[place];
        if (Facade.Spec.EventZazuzOzudPersona.Get(id) is not { } persona || place >= Record.profileInfos.Count)
        {
            Log.Error($"The race goes on without opponent {place + 1}: nobody knows persona {id}, or the opponent's profile.");
            return;
        }
        Trackers.Add(place + 1, new ZazuzOzudProgressTrackerAI(Record.profileInfos[place])
        {
            Tier = Tier, Index = place + 1, PersonaData = persona.ConvertToPersonaData(Tier, Record.Seed + place),
        });
    }

    /// <summary>Some opponents answer to the player's levels, so each of these may change who is fastest.</summary>
    void CalculateFastestAiFinishTime()
    {
        var opponents = Trackers.Values.OfType<ZazuzOzudProgressTrackerAI>().ToList();
        var fastest = FastestTimeFinder.FindFastest([.. opponents.Select(ai => CreateAiCalculationInput(ai, 0))], Tier);
        FastestAiFinishTime = fastest.Success ? fastest.TimeToReachTarget : Never;
        fastestAi = opponents.Find(ai => ai.PersonaData == fastest.Winner?.Input.PersonaData);
    }

    CalculationInput CreateAiCalculationInput(ZazuzOzudProgressTrackerAI ai, float elapsedTime) =>
        CalculationInput.Create(ai.PersonaData, elapsedTime, PlayerLevelRecords, Tier, StartLevel, ai.Index);

    // ---- places -------------------------------------------------------------------------------------------------------

    public ZazuzOzudSnapshot CreateSnapshotForTracker(ZazuzOzudProgressTracker tracker, float elapsedTime) => new(elapsedTime, tracker switch
    {
        ZazuzOzudProgressTrackerPlayer player => ZazuzOzudProgressCalculator.CalculatePlayer(player.PlayerRaceData.PlayerLevelRecords, elapsedTime),
        ZazuzOzudProgressTrackerAI ai => ZazuzOzudProgressCalculator.Calculate(CreateAiCalculationInput(ai, elapsedTime)),
        _ => throw new InvalidOperationException($"Unknown tracker type: {tracker.GetType().Name}"),
    }, tracker);

    /// <summary>Fills the list with everybody's place at a time, the first on top.</summary>
    public void GetRankedSnapshots(float elapsedTime, List<ZazuzOzudSnapshot> results)
    {
        results.Clear();
        foreach (var tracker in Trackers.Values) results.Add(CreateSnapshotForTracker(tracker, elapsedTime));
        var winner = FirstHome(elapsedTime)?.Racer;
        results.Sort((one, other) =>
            one.Tracker == winner ? -1 : other.Tracker == winner ? 1
            : one.Level != other.Level ? other.Level.CompareTo(one.Level) : one.Index.CompareTo(other.Index));
        for (int i = 1; i < results.Count; i++)
        {
            var before = results[i - 1];
            bool shares = results[i].Level == before.Level && before.Tracker != winner;
            results[i] = results[i] with { Rank = shares ? before.Rank : i };
        }
    }

    public IReadOnlyList<ZazuzOzudSnapshot> CalculateRankedSnapshotsForTime(float elapsedTime)
    {
        var results = new List<ZazuzOzudSnapshot>();
        GetRankedSnapshots(elapsedTime, results);
        return results;
    }

    /// <summary>Everybody at two times, in the order of their indices.</summary>
    public IReadOnlyList<ZazuzOzudComparisonData> CalculateSnapshotsForTwoTimes(float elapsedTime1, float elapsedTime2) =>
    [
        .. CalculateRankedSnapshotsForTime(elapsedTime1).OrderBy(racer => racer.Index)
            .Zip(CalculateRankedSnapshotsForTime(elapsedTime2).OrderBy(racer => racer.Index), (first, second) => new ZazuzOzudComparisonData(first, second)),
    ];

    // ---- the end ------------------------------------------------------------------------------------------------------

    /// <summary>Who has won the race by this time, and when; nobody while it runs. On equal times it is the player.</summary>
    (ZazuzOzudProgressTracker Racer, float Time)? FirstHome(float elapsedTime)
    {
        float own = OwnFinishTime;
        if (Trackers.Count == 0 || Math.Min(own, FastestAiFinishTime) > elapsedTime) return null;
        return own <= FastestAiFinishTime ? (Trackers[0], own) : (fastestAi!, FastestAiFinishTime);
    }

    /// <summary>Nobody gets home after the season's end, which the game may have slept through.</summary>
    float LastMoment =>
        IsOpened ? Math.Min(ElapsedTimeWhenStarted, DelayedEventEndDateTime.ToUnixTimestamp() - Record.StartedAt) : ElapsedTimeWhenStarted;

    /// <summary>The first one home ends the race, also while the game is closed. What the player wins later doesn't change it.</summary>
    void CheckAndFinalizeRaceResult()
    {
        if (!Record.IsInProgress || RaceResults.Count > 0 || FirstHome(LastMoment) is not { } winner) return;
        GetRankedSnapshots(winner.Time, RaceResults);
        Record.SetShowRedDot(true);
        PDManager.SaveImmediately();
    }
}
