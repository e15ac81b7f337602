/*
 * Keeps the ticket total, the level and the rewards of a season, and hands level and shown points
 * to a gauge that works out the progress inside the level. Changes to points, level or rewards go
 * through Update, which refreshes the gauge before it requests a save; the season and the flags
 * only request the save. The gauge is not stored, so InitData has to fill it from the loaded
 * values.
 */
using MessagePack;

namespace Vov;

/// <summary>The player's ticket event. Tickets count once the lobby has shown them.</summary>
[MessagePackObject(AllowPrivate = true)]
public sealed partial class PlayerMileStone : IPlayerDataBase, ILadderRecord
{
    [IgnoreMember] readonly LadderGauge _gauge = new();

    [Key("_season")] public int Season { get; private set; }
    [Key("_items")] public List<MileStoneData> Items { get; private set; } = [];
    [Key("_level")] public int Level { get; private set; }
    [Key("_point")] public int Earned { get; private set; }
    /// <summary>Tickets that the lobby has not shown yet.</summary>
    [Key("_unclaimedPoint")] public int UnclaimedPoint { get; private set; }
    [Key("_isServerStarted")] public bool IsServerStarted { get; private set; }
    [Key("_isServerEnd")] public bool IsServerEnd { get; private set; }
    [Key("_isShowIntro")] public bool IsShowIntro { get; private set; }

    [IgnoreMember] public IEnumerable<LadderReward> Levels => Items;
    /// <summary>
    /// With 10 earned and 3 not shown yet this is 7, and the gauge is given the 7.
    /// </summary>
    [IgnoreMember] public int Point => Earned - UnclaimedPoint;
    [IgnoreMember] public int MaxLevel => _gauge.MaxLevel;
    /// <summary>Points gained inside the current level.</summary>
    [IgnoreMember] public int TrimedPoint => _gauge.TrimedPoint;
    /// <summary>Points that lead from the current level to the next.</summary>
    [IgnoreMember] public int NeedPoint => _gauge.NeedPoint;

    /// <summary>What was not shown before the program ended counts as shown.</summary>
    public void InitData()
    {
        // This raises Point to Earned, so the gauge is refreshed after it, not before.
        UnclaimedPoint = 0;
        UpdateMetaData();
    }

    public void TryAddMileStoneData(IEnumerable<EventMilestoneReward> rows) { LadderReward.AddMissing(Items, rows); Update(); }

    public void ResetAll()
    {
        (Season, Level, Earned, UnclaimedPoint, Items) = (0, 0, 0, 0, []);
        (IsServerStarted, IsServerEnd, IsShowIntro) = (false, false, false);
        _gauge.Clear();
        Save();
    }

    public void SetSeason(int season) { Season = season; Save(); }
    public void SetLevel(int level) { Level = level; Update(); }

    public void AddPoint(int point)
    {
        // Both grow by the same amount, so Point stays where it is until SubtractUnclaimedPoint
        // lets the tickets count.
        Earned += point;
        UnclaimedPoint += point;
        Update();
    }

    /// <summary>
    /// Replaces the total and caps the unshown part at it, so Point cannot fall below zero: with 8
    /// unshown and 5 earned, both become 5 and Point is 0.
    /// </summary>
    public void CorrectPoints(int earned)
    {
        (Earned, UnclaimedPoint) = (earned, Math.Min(UnclaimedPoint, earned));
        Update();
    }

    public void SubtractUnclaimedPoint(int point) { UnclaimedPoint -= point; Update(); }
    public void SetServerStarted() { IsServerStarted = true; Save(); }
    public void SetServerEnd() { IsServerEnd = true; Save(); }
    public void SetShowIntro() { IsShowIntro = true; Save(); }

    void Update()
    {
        UpdateMetaData();
        Save();
    }

    void UpdateMetaData() => _gauge.Update(Items.Select(item => item.Spec), Level, Point);

    static void Save() => PDManager.RequestSave(eUserData.MileStone);
}
