using Design.Rules;
using Engine;
using KR315.gRPC.Velmo;

// The end of a season: everything reached and not yet claimed is paid, and shown when the lobby has room for it.
public sealed partial class EventSeasonPassManager
{
    const string FinalOccasion = "SeasonPassFinalReward";
    const int PlainFrame = 2001;

    /// <summary>An ended season has paid, and the player has not been told yet.</summary>
    public bool IsShowCloseReward { get; private set; }

    /// <summary>Gold from the season's chest.</summary>
    public int CloseChestGold { get; private set; }

    /// <summary>What the levels have paid.</summary>
    public RewardBundle CloseRewardBundle { get; private set; } = new(true);

    public LobbyStep? Farewell => IsShowCloseReward && IsUnlocked ? SayGoodbye : null;

    public override void ResetEvent(int season)
    {
        base.ResetEvent(season);
        Settle();
        OnEventEnd.Dispatch();
    }

    /// <summary>
    /// Pays what the record's season still owes, and clears the record. False when that fails: then it stays as it is for the next attempt, and no
    /// other season can begin.
    /// </summary>
    bool Settle()
    {
        if (Record is { Season: not 0, IsServerEnd: false } && IsUnlocked && !IsYetToCome && !PayFinalBonus()) return false;
        TakeBackFrame();
        if (Facade.Spec.TShopInfo.GetByShopId(ShopId) is { } card) PDManager.Data.Shop.ResetInstantBuyCount(card.id);
        Record.ResetAll();
        PDManager.SaveImmediately();
        return true;
    }

    bool PayFinalBonus()
    {
        Record.ResetUnComfirmedPoint(); // nobody will look at them any more
        uint chestGold = Record.IsPremium ? (uint)Record.GetChestGold() : 0;
        var claimed = Record.Items.Concat(Record.PremiumItems).Where(level => level.IsRewarded).Select(level => level.Id).ToHashSet();
        var bonus = SeasonPassRules.FinalBonus(Facade.Spec.Tables, Record.Season, Record.Point, Record.IsPremium, claimed);
        long before = ItemSystem.GetAmount(eItem.GOLD);
        if (!TryPay(() => GrpcManager.Instance.SeasonPass.RewardFinalBonus(
            GetEventType(), Record.Season, Record.IsPremium, bonus, FinalOccasion, FinalOccasion)))
            return false;
        Record.SetServerEnd();
        UICurrencyView.GoldKeptBack += ItemSystem.GetAmount(eItem.GOLD) - before;
        Remember(bonus, chestGold);
        return true;
    }

    /// <summary>Keeps what was paid until the lobby shows it. The counters stand still until then.</summary>
    void Remember(IReadOnlyList<ItemCount> bonus, uint chestGold)
    {
        (IsShowCloseReward, CloseChestGold, CloseRewardBundle) = (true, (int)chestGold, new(true));
        foreach (var (item, count) in bonus) CloseRewardBundle.Add((eItem)item, count);
        CloseRewardBundle.Use(eItem.GOLD, chestGold); // the chest has a showing of its own
        if (bonus.Count > 0) UICurrencyView.Lock();
    }

    /// <summary>The season's frame goes with the season.</summary>
    static void TakeBackFrame()
    {
        var player = PDManager.Data.Info;
        if (player.FrameId != Facade.SEASONPASS_FRAME_ID) return;
        player.SetFrameId(PlainFrame);
        player.SyncServerProfileIdx().RunAlone();
    }

    // ---- what the player sees of it -----------------------------------------------------------------------------------

    internal Task SayGoodbye(CancellationToken visit)
    {
        IsShowCloseReward = false;
        return SayGoodbye(CloseChestGold, CloseRewardBundle, visit);
    }

    /// <summary>The season is over; its chest; its rewards, which fly home. What there is none of is left out.</summary>
    internal static async Task SayGoodbye(int chestGold, RewardBundle rewards, CancellationToken visit)
    {
        try
        {
            await ShowAlone<PopupSeasonPassClose>(close => close.SetData(pays: chestGold > 0 || !rewards.Empty), visit);
            if (chestGold > 0)
                await ShowAlone<PopupSeasonPassChestReward>(chest => chest.SetData(chestGold), visit);
            if (rewards.Empty) return;
            await ShowAlone<PopupSeasonPassCloseReward>(popup => popup.SetData(rewards), visit);
            UICurrencyView.Lock(); // other rewards may have freed the counters
            UICurrencyView.GoldKeptBack = 0;
            await ItemSystem.ShowLobbyDropReward(rewards, isChangeTab: true);
        }
        finally
        {
            UICurrencyView.GoldKeptBack = 0;
            UICurrencyView.Unlock();
        }
    }

    static async Task ShowAlone<T>(Action<T> fill, CancellationToken visit) where T : PopupBase
    {
        if (await PopupManager.Show<T>() is { } popup) fill(popup);
        await PopupManager.Closed(PopupManager.TypeOf<T>(), visit);
    }
}
