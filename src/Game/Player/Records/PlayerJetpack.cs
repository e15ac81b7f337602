using Design.Rules;
using MessagePack;

namespace Vov;

/// <summary>The player's jetpack event. It outlives its season until every reward earned in it has been taken.</summary>
[MessagePackObject(AllowPrivate = true)]
public sealed partial class PlayerJetpack : IPlayerDataBase, ILadderRecord
{
    [IgnoreMember] readonly LadderGauge _gauge = new();

    [Key("_season")] public int Season { get; private set; }
    /// <summary>The season that ended while rewards were still open.</summary>
    [Key("_previousSeason")] public int PreviousSeason { get; private set; }
    [Key("_items")] public List<JetpackData> Items { get; private set; } = [];
    [Key("_point")] public int Point { get; private set; }
    /// <summary>Points that have not been shown yet; they count all the same.</summary>
    [Key("_unclaimedPoint")] public int UnclaimedPoint { get; private set; }
    [Key("_level")] public int Level { get; private set; }
    // What the player saw last: the next look starts from there.
    [Key("_lastCheckedLevel")] public int LastCheckedLevel { get; private set; }
    [Key("_lastCheckedPoint")] public int LastCheckedPoint { get; private set; }
    [Key("_lastCheckedTrimedPoint")] public int LastCheckedTrimedPoint { get; private set; }
    [Key("_isServerStarted")] public bool IsServerStarted { get; private set; }
    [Key("_isServerEnd")] public bool IsServerEnd { get; private set; }
    [Key("_isShowIntro")] public bool IsShowIntro { get; private set; }
    [Key("_isShowRedDot")] public bool IsShowRedDot { get; private set; }
    [Key("_isNeedResetEvent")] public bool IsNeedResetEvent { get; private set; }

    [IgnoreMember] int ILadderRecord.Season => IsNeedResetEvent ? PreviousSeason : Season;
    [IgnoreMember] public int Earned => Point;
    [IgnoreMember] public IEnumerable<LadderReward> Levels => Items;
    [IgnoreMember] public int MaxLevel => _gauge.MaxLevel;
    /// <summary>Points gained inside the current level: a failed stage costs them.</summary>
    [IgnoreMember] public int TrimedPoint => _gauge.TrimedPoint;
    /// <summary>Points that lead from the current level to the next.</summary>
    [IgnoreMember] public int NeedPoint => _gauge.NeedPoint;
    [IgnoreMember] public bool IsMaxLevel => Level >= MaxLevel;

    public void InitData()
    {
        UnclaimedPoint = 0;
        UpdateMetaData();
    }

    public void TryAddJetpackData(IEnumerable<EventMilestoneReward> rows)
    {
        LadderReward.AddMissing(Items, rows);
        var before = 0;
        foreach (var item in Items)
        {
            if (item.Spec is not { } row) continue;
            item.NeedPoint = row.RequiredPoint - before;
            before = row.RequiredPoint;
        }
        Update();
    }

    /// <summary>The season is over; levels and points stay until <see cref="Reset"/>.</summary>
    public void ResetAll()
    {
        (IsServerStarted, IsServerEnd) = (false, false);
        if (!IsNeedResetEvent) PreviousSeason = Season;
        IsNeedResetEvent = true;
        Save();
    }

    /// <summary>Nothing is left to take: the next season can begin.</summary>
    public void Reset()
    {
        (Point, UnclaimedPoint, Level) = (0, 0, 0);
        (LastCheckedLevel, LastCheckedPoint, LastCheckedTrimedPoint) = (0, 0, 0);
        (Items, IsNeedResetEvent) = ([], false);
        Save();
    }

    /// <summary>Takes up a season. One that only a wrong clock had ended goes on.</summary>
    public void SetSeason(int season)
    {
        Season = season;
        if (season == PreviousSeason) IsNeedResetEvent = false;
        Update();
    }

    public void SetLevel(int level) { (Level, IsShowRedDot) = (level, true); Update(); }

    /// <summary>The player has seen how things stand.</summary>
    public void SetLastCheckedState()
    {
        if (LastCheckedPoint == Point) return;
        (LastCheckedPoint, LastCheckedLevel, LastCheckedTrimedPoint) = (Point, Level, TrimedPoint);
        Save();
        PDManager.SaveImmediately();
    }

    public void AddPoint(int point)
    {
        Point += point;
        UnclaimedPoint += point;
        Update();
    }

    public void CorrectPoints(int earned)
    {
        (Point, UnclaimedPoint) = (earned, Math.Min(UnclaimedPoint, earned));
        Update();
    }

    public void SubtractPoint(int point)
    {
        Point -= point;
        UnclaimedPoint = 0;
        Update();
    }

    public void SubtractUnclaimedPoint(int point) { UnclaimedPoint -= point; Update(); }
    public void SetServerStarted() { IsServerStarted = true; Save(); }
    public void SetServerEnd() { IsServerEnd = true; Save(); }
    public void SetShowIntro() { IsShowIntro = true; Save(); }
    public void SetShowRedDot(bool isShow) { IsShowRedDot = isShow; Save(); }

    void Update()
    {
        UpdateMetaData();
        Save();
    }

    void UpdateMetaData() =>
        _gauge.Update(Seasons.Ladders(Facade.Spec.Tables, eGameEventType.JETPACK, Season).FirstOrDefault() ?? [], Level, Point);

    static void Save() => PDManager.RequestSave(eUserData.Jetpack);
}
