using Design.Rules;
using MessagePack;

namespace Vov;

/// <summary>The player's season pass. Points count once the player has seen them: the pass and its lobby button each show them in their own time.</summary>
[MessagePackObject(AllowPrivate = true)]
public sealed partial class PlayerSeasonPass : IPlayerDataBase, ILadderRecord
{
    [Key("_season")] public int Season { get; private set; }
    [Key("_items")] public List<SeasonPassData> Items { get; private set; } = [];
    [Key("_premiumItems")] public List<SeasonPassData> PremiumItems { get; private set; } = [];
    [Key("_isPremium")] int Premium { get; set; }
    [Key("_level")] public int Level { get; private set; }
    [Key("_point")] public int Earned { get; private set; }
    /// <summary>Points that the pass has not shown yet.</summary>
    [Key("_unComfirmedPoint")] public int UnComfirmedPoint { get; private set; }
    /// <summary>Points that the lobby's button has not shown yet.</summary>
    [Key("_unComfirmedIconPoint")] public int UnComfirmedIconPoint { get; private set; }
    [Key("_isServerStarted")] public bool IsServerStarted { get; private set; }
    [Key("_isServerEnd")] public bool IsServerEnd { get; private set; }
    [Key("_isShowIntro")] public bool IsShowIntro { get; private set; }

    [IgnoreMember] public IEnumerable<LadderReward> Levels => Items.Concat(PremiumItems);
    [IgnoreMember] public bool IsPremium => Premium == 1;
    [IgnoreMember] public int Point => Earned - UnComfirmedPoint;
    [IgnoreMember] public int IconPoint => Earned - UnComfirmedIconPoint;

    /// <summary>Points of the last free level; what is earned beyond them fills the chest.</summary>
    [IgnoreMember] public int MaxPoint => Items.Select(item => item.Spec?.RequiredPoint ?? 0).DefaultIfEmpty().Max();

    public void TryAddPassData(IEnumerable<EventMilestoneReward> rows) { LadderReward.AddMissing(Items, rows); Save(); }

    public void TryAddPremiumPassData(IEnumerable<EventMilestoneReward> rows)
    {
        LadderReward.AddMissing(PremiumItems, rows);
        Save();
    }

    public void ResetAll()
    {
        (Season, Premium, Level, Earned, UnComfirmedPoint, UnComfirmedIconPoint) = (0, 0, 0, 0, 0, 0);
        (IsServerStarted, IsServerEnd, IsShowIntro) = (false, false, false);
        (Items, PremiumItems) = ([], []);
        Save();
    }

    public void SetSeason(int season) { Season = season; Save(); }
    public void SetLevel(int level) { Level = level; Save(); }

    public void AddPoint(int point)
    {
        Earned += point;
        UnComfirmedPoint += point;
        UnComfirmedIconPoint += point;
        Save();
    }

    public void CorrectPoints(int earned)
    {
        Earned = earned;
        (UnComfirmedPoint, UnComfirmedIconPoint) = (Math.Min(UnComfirmedPoint, earned), Math.Min(UnComfirmedIconPoint, earned));
        Save();
    }

    /// <summary>The pass has shown all points. What it has shown, the button need not show.</summary>
    public void ResetUnComfirmedPoint() { (UnComfirmedPoint, UnComfirmedIconPoint) = (0, 0); Save(); }
    public void ResetUnComfirmedIconPoint() { UnComfirmedIconPoint = 0; Save(); }
    public void SetPremium() { Premium = 1; Save(); }
    public void SetServerStarted() { IsServerStarted = true; Save(); }
    public void SetServerEnd() { IsServerEnd = true; Save(); }
    public void SetShowIntro() { IsShowIntro = true; Save(); }

    /// <summary>Points towards the chest's next gold.</summary>
    public int GetChestGauge() =>
        Point > MaxPoint && ChestUnit > 0 ? (Point - MaxPoint) % ChestUnit : 0;

    /// <summary>Gold in the chest.</summary>
    public int GetChestGold() => (int)SeasonPassRules.ChestGold(
        Point, MaxPoint, ChestUnit, (int)SpecCall.Option(eOption.SEASONPASS_CHEST_EXCHANGE), (int)SpecCall.Option(eOption.SEASONPASS_CHEST_GOLD_MAX));

    static int ChestUnit => (int)SpecCall.Option(eOption.SEASONPASS_CHEST_UNIT_POINT);

    static void Save() => PDManager.RequestSave(eUserData.SeasonPass);
}
