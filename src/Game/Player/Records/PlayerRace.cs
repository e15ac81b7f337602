using Design.Rules;
using MessagePack;
using Zanth.Module;
using ZazuzOzud;

namespace Vov;

/// <summary>The player's race. The opponents' runs are not kept: they follow from who they are and from the seed.</summary>
[MessagePackObject(AllowPrivate = true)]
public sealed partial class PlayerRace : IPlayerDataBase
{
    [Key("_season")] public int Season { get; private set; }
    [Key("_startedAt")] public int StartedAt { get; private set; }
    [Key("_failedAt")] public int FailedAt { get; private set; }
    [Key("_clearedAt")] public int ClearedAt { get; private set; }
    [Key("_isInProgress")] public bool IsInProgress { get; private set; }
    /// <summary>The tier of the race, counted from 1.</summary>
    [Key("_stage")] public int Stage { get; private set; }
    [Key("_personaIds")] List<int> Personas { get; set; } = [];
    /// <summary>The opponents' profiles, in the order of their personas.</summary>
    [Key("_profileInfos")] public List<RaceProfileInfo> profileInfos { get; private set; } = [];
    [Key("_seed")] public int Seed { get; private set; }
    /// <summary>The tier won last in this season.</summary>
    [Key("_clearedStage")] public int ClearedStage { get; private set; }
    /// <summary>The season has ended since the race began.</summary>
    [Key("_isNeedResetEvent")] public bool IsNeedResetEvent { get; private set; }
    [Key("_isServerStarted")] public bool IsServerStarted { get; private set; }
    [Key("_isServerEnd")] public bool IsServerEnd { get; private set; }
    [Key("_isShowGuide")] public bool IsShowGuide { get; private set; }
    /// <summary>How many seconds into the race the player looked at it last.</summary>
    [Key("_lastViewedRaceTime")] public float LastViewedRaceTime { get; private set; }
    [Key("_startLevel")] int StoredStartLevel { get; set; }
    [Key("_playerLevelRecords"), MessagePackFormatter(typeof(PlayerLevelRecordsFormatter))] List<PlayerLevelRecord> Levels { get; set; } = [];
    [Key("_lastCheckedMyRank")] public int LastCheckedMyRank { get; private set; }
    [Key("_isShowRedDot")] public bool IsShowRedDot { get; private set; }

    [IgnoreMember] public IReadOnlyList<int> PersonaIds => Personas;
    [IgnoreMember] public IReadOnlyList<PlayerLevelRecord> PlayerLevelRecords => Levels;
    [IgnoreMember] public int StartLevel => Math.Max(1, StoredStartLevel);

    static int Now => (int)TimeSystem.Inst.CurrentUnixTimestamp;

    /// <summary>A race that began in a year which a wrong clock has shown would stand still until then.</summary>
    public void InitData()
    {
        if (!GameTime.IsAhead(StartedAt, Now)) return;
        StartedAt = Now;
        Save();
    }

    /// <summary>Starts the race that the server has drawn up.</summary>
    public void SetStart(RaceRecord race)
    {
        (StartedAt, FailedAt, ClearedAt) = (Now, (int)race.FailedAt, (int)race.ClearedAt);
        (IsInProgress, Stage, Seed) = (race.IsInProgress, (int)race.Stage + 1, race.Seed);
        Personas = [.. race.PersonaIds.Select(id => (int)id)];
        profileInfos = [.. race.ProfileSources.Select(profile => new RaceProfileInfo
        {
            FrameId = (int)profile.FrameIndex, ProfileId = (int)profile.ProfileIndex, NickName = profile.Nickname, SourceId = profile.SourceId,
        })];
        (Levels, LastViewedRaceTime, IsNeedResetEvent) = ([], 0, false);
        Save();
    }

    public void SetFail() { (FailedAt, IsInProgress, IsShowRedDot) = (Now, false, true); Save(); }

    public void SetClear()
    {
        (ClearedAt, IsInProgress, IsShowRedDot) = (Now, false, true);
        // A race that outlived its season wins no tier of the next one.
        if (!IsNeedResetEvent) ClearedStage = Stage;
        Save();
    }

    /// <summary>The season is over.</summary>
    public void Reset()
    {
        (IsServerStarted, IsServerEnd, ClearedStage, LastCheckedMyRank, IsNeedResetEvent) = (false, false, 0, 0, true);
        Save();
    }

    public void SetSeason(int season) { Season = season; Save(); }
    public void SetServerStarted() { IsServerStarted = true; Save(); }
    public void SetServerEnd() { IsServerEnd = true; Save(); }
    public void SetShowGuide() { IsShowGuide = true; Save(); }

    /// <summary>Notes when a level was reached, in seconds since the start. The first time counts.</summary>
    public void AddLevelRecord(int level, float elapsedTime)
    {
        if (Levels.Exists(record => record.Level == level)) return;
        Levels.Add(new PlayerLevelRecord { Level = level, ElapsedTime = elapsedTime });
        Save();
    }

    public void UpdateLastViewedProgressTime(float raceTime) { LastViewedRaceTime = raceTime; Save(); }
    public void SetLastCheckedMyRank(int rank) { LastCheckedMyRank = rank; Save(); }
    public void SetShowRedDot(bool isShow) { IsShowRedDot = isShow; Save(); }

    static void Save() => PDManager.RequestSave(eUserData.Race);
}
