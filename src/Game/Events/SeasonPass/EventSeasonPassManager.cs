using Engine;
using Radu.Velmo.V1;
using Vov;
using Zanth.Module;

/// <summary>
/// The season pass: stars of won stages raise a level, and each level pays twice, once to everybody and once to whoever has bought the premium pass.
/// What a season still owes when it ends is paid at once.
/// </summary>
public sealed partial class EventSeasonPassManager() : LadderEventManager<EventSeasonPassManager>("SeasonPassReward"), ILiveEvent
{
    /// <summary>The premium pass in the shop.</summary>
    public const string ShopId = "SHOP_SEASONPASS";

    /// <summary>What the player may claim on the free track; nothing while no season is open.</summary>
    public IReadOnlyList<SeasonPassData> NormalDatas => IsOpened ? Record.Items : [];
    public IReadOnlyList<SeasonPassData> PremiumDatas => IsOpened ? Record.PremiumItems : [];

    public IReadOnlyList<EventMilestoneReward> SpecRewardNormals => Track(0);
    public IReadOnlyList<EventMilestoneReward> SpecRewardPremiums => Track(1);

    public int MaxLevel => NormalDatas.Select(level => level.Spec?.Order ?? 0).DefaultIfEmpty().Max();

    public static bool IsUnlocked => Facade.stage >= (int)SpecCall.Option(eOption.LOCK_SEASONPASS);

    static PlayerSeasonPass Record => PDManager.Data.SeasonPass;

    protected override ILadderRecord Ladder => Record;

    protected override IEnumerable<EventMilestoneReward> Steps => SpecRewardNormals;

    public override eGameEventType GetEventType() => eGameEventType.SEASON_PASS;

    public override bool Initialize()
    {
        ItemSystem.OnPremiumPass.Add(ClaimWelcomeGift);
        return base.Initialize();
    }

    public override void Dispose()
    {
        base.Dispose();
        (IsShowCloseReward, UICurrencyView.GoldKeptBack) = (false, 0); // the next player may be another one
        ItemSystem.OnPremiumPass.Remove(ClaimWelcomeGift);
    }

    public override void InitEvent()
    {
        if (Record.Season != 0 && Record.Season != Season && !Settle())
        {
            TryAgainLater(); // first the old one has to be paid
            return;
        }
        if (SpecRewardNormals.Count == 0 || SpecRewardPremiums.Count == 0)
        {
            Log.Error($"Season {Season} of the season pass has no rewards and stays closed.");
            return;
        }
        base.InitEvent();
        Enter();
        Record.SetSeason(Season);
        Record.TryAddPassData(SpecRewardNormals);
        Record.TryAddPremiumPassData(SpecRewardPremiums);
        UpdateLevel();
        PDManager.SaveImmediately();
        OnEventStart.Dispatch();
    }

    protected override void ReportStart() => ReportProgress(step: 0, prizes: 0);

    IReadOnlyList<EventMilestoneReward> Track(int number) =>
        SpecEvent is { } season && season.MilestoneRewards.Length > number
            ? [.. season.SpecRewards.Where(row => row.GroupId == season.MilestoneRewards[number])] : [];

    // ---- points and levels --------------------------------------------------------------------------------------------

    public void StageCleared(StageResult stage, List<MilestoneItem> points)
    {
        if (!IsOpened || !IsUnlocked) return;
        Facade.LobbyInitStarCount = stage.Stars;
        points.Add(new() { EventType = (uint)GetEventType(), Count = (uint)stage.Stars });
        AddPoint(stage.Stars);
    }

    public void AddPoint(int point)
    {
        Record.AddPoint(point);
        Recount();
        PDManager.SaveImmediately();
        ReportProgress(LevelAt(Record.Point + Record.UnComfirmedPoint), NormalDatas.Count(level => level.CanIconReward));
    }

    /// <summary>The pass has shown all points: now they count.</summary>
    public void ResetUnComfirmedPoint()
    {
        Record.ResetUnComfirmedPoint();
        Recount();
        PDManager.SaveImmediately();
    }

    /// <summary>The lobby's button has shown all points.</summary>
    public void ResetUnComfirmedIconPoint()
    {
        Record.ResetUnComfirmedIconPoint();
        PDManager.SaveImmediately();
        OnPointChanged.Dispatch();
    }

    /// <summary>How far points have come on the way to the next level; at the top, on the way to the chest's next coins.</summary>
    public (int Now, int Of) GetGauge(int points)
    {
        if (Record.Level >= MaxLevel) return (Record.GetChestGauge(), (int)SpecCall.Option(eOption.SEASONPASS_CHEST_UNIT_POINT));
        int start = PointsFor(Record.Level);
        return (points - start, PointsFor(Record.Level + 1) - start);
    }

    int PointsFor(int level) => SpecRewardNormals.FirstOrDefault(row => row.Order == level)?.RequiredPoint ?? 0;

    void ReportProgress(int step, int prizes) =>
        LogManager.SEASON_PASS_PROGRESS(step, (int)TimeLeft.TotalSeconds, Record.IsPremium ? "Express" : "Free", prizes);

    // ---- rewards ------------------------------------------------------------------------------------------------------

    /// <summary>False when there was nothing to claim, or when it failed.</summary>
    public bool ClaimReward(SeasonPassData data) => Claim(data);

    /// <summary>The first reward of the premium pass: whoever buys it gets that at once.</summary>
    public SeasonPassData? WelcomeGift => PremiumDatas.FirstOrDefault(level => level.Spec?.Order == 0);

    void ClaimWelcomeGift()
    {
        if (WelcomeGift is { } gift) ClaimReward(gift);
    }

    // ---- in the lobby -------------------------------------------------------------------------------------------------

    public LobbyStep? News =>
        !IsOpened || !IsUnlocked || Record.IsShowIntro || TutorialManager.Inst.IsInCondition(eTutorialType.SEASON_PASS) ? null : Introduce;

    /// <summary>Whoever wants to see the new season at once may look around there.</summary>
    static async Task Introduce(CancellationToken visit)
    {
        await PopupManager.Show(ePopupType.SEASON_PASS_INTRO);
        await PopupManager.Closed(ePopupType.SEASON_PASS_INTRO, visit);
        await PopupManager.Closed(ePopupType.SEASON_PASS, visit);
    }
}
