using Brasswick.gRPC;
using Design.Rules;
using Engine;
using KR315.gRPC.Velmo;
using Radu.Velmo.V1;
using Zanth.Module;
using Zanth.Pattern;

/// <summary>
/// What the player has of each item, and who wants to know when that changes. Calls have changed the inventory already when they hand
/// their flow over; here follows what it means for the game.
/// </summary>
public sealed partial class ItemSystem : Singleton<ItemSystem>, IManager
{
    /// <summary>Who wants to know of an item, and the amount that they were told last.</summary>
    static readonly Dictionary<eItem, (Relay Listeners, uint Told)> _dicListeners = [];

    static ItemSystem()
    {
        StaticState.OnReset(Forget);
        StaticState.OnReset(() => showings = 0, outlivesRestart: true); // a soft restart ends each of them, and that counts down
    }

    /// <summary>The premium pass of the running season has been bought.</summary>
    public static Relay OnPremiumPass { get; } = new();

    public bool IsInitialized { get; private set; }

    public bool Initialize()
    {
        ManagerController.Inst.Add(this);
        return IsInitialized = true;
    }

    public void Dispose()
    {
        ManagerController.Inst.Remove(this);
        Forget();
        IsInitialized = false;
    }

    /// <summary>Whoever waits or listens belongs to a game that has ended.</summary>
    static void Forget()
    {
        game.Begin();
        GoHome = null;
        _dicListeners.Clear();
        OnPremiumPass.RemoveAll();
    }

    // ---- amounts --------------------------------------------------------------------------------------------------------

    /// <summary>How many the player has; 0 of what isn't counted, such as boxes and boosts.</summary>
    public static uint GetAmount(eItem type) => GetAmount(Facade.Spec.ServerItem.Get(type));

    public static uint GetAmount(ServerItem? item) =>
        IsCounted(item) && InventoryInMemory.Instance.TryGetInventoryData((uint)item.ItemId, out var row) ? row.Count : 0;

    public static bool CanUse(eItem type, uint count) => CanUse(Facade.Spec.ServerItem.Get(type), count);

    public static bool CanUse(ServerItem? item, uint count) => IsCounted(item) && GetAmount(item) >= count;

    static bool IsCounted([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] ServerItem? item) =>
        item?.MainType is eItemMainType.CURRENCY or eItemMainType.INFO;

    // ---- listeners ------------------------------------------------------------------------------------------------------

    /// <summary>Tells of every change of an item's amount until the life ends.</summary>
    public static void AddListener(eItem type, Action listener, CancellationToken life = default)
    {
        if (!IsCounted(Facade.Spec.ServerItem.Get(type))) return;
        _dicListeners.TryAdd(type, (new(), GetAmount(type)));
        _dicListeners[type].Listeners.Add(listener, life);
        InventoryInMemory.Instance.Changed.Add(TellCorrections);
    }

    public static void RemoveListener(eItem type, Action listener) => _dicListeners.GetValueOrDefault(type).Listeners?.Remove(listener);

    static void Tell(eItem type)
    {
        if (!_dicListeners.TryGetValue(type, out var known)) return;
        _dicListeners[type] = known with { Told = GetAmount(type) };
        known.Listeners.Dispatch();
    }

    /// <summary>Amounts also change without a flow that the game hears of: when the server refuses a call, or knows better.</summary>
    static void TellCorrections()
    {
        foreach (var (type, (_, told)) in _dicListeners.ToArray())
            if (told != GetAmount(type)) Tell(type);
    }

    // ---- flows ----------------------------------------------------------------------------------------------------------

    /// <summary>Follows up a call that has been answered. False when it has failed; then the player reads why.</summary>
    public static bool CatchResponse(IGrpcMessageResponse response)
    {
        if (response.IsError)
        {
            TellFailure(response.Status?.Code ?? 0).RunAlone();
            return false;
        }
        if (response.InventoryFlow is { } flow) CatchInventoryFlowResponse(flow);
        return true;
    }

    /// <summary>A server that refuses has its reason. Everything else lies on the way to it.</summary>
    static Task TellFailure(uint code) => GrpcManager.Instance.ResponseStatusCode is var refusals && refusals.Contains(code)
        ? PopupManager.ShowNotice(refusals.GetMessageKey(code).Localize())
        : PopupManager.TellLostCall((int)code);

    /// <summary>Follows up what a call has done to the inventory.</summary>
    public static void CatchInventoryFlowResponse(BaseInventoryFlowData flow)
    {
        foreach (var reward in flow.Rewards) OnAdd((eItem)reward.ItemId);
        foreach (var consume in flow.Consumes)
            if (consume.ChangeCount > 0) Tell((eItem)consume.ItemId);
        foreach (var change in flow.Changes)
            if (change.ItemId == (uint)eItem.HEART) FillHearts();
    }

    static void OnAdd(eItem type)
    {
        switch (Facade.Spec.ServerItem.Get(type)?.MainType)
        {
            case eItemMainType.BUNDLE:
                foreach (var content in Facade.Spec.ItemBundle.GetByBundleId((int)type)) OnAdd((eItem)content.ItemId);
                break;
            case eItemMainType.BENEFIT:
                OnBenefit(type);
                break;
        }
        Tell(type);
    }

    static void OnBenefit(eItem type)
    {
        if (type == eItem.BENEFIT_AD_REMOVE) PDManager.Data.Info.SetAdRemoved();
        if (type != eItem.BENEFIT_SEASONPASS || !PDManager.Data.EventSchedule.IsInProgress(eGameEventType.SEASON_PASS)) return;
        PDManager.Data.SeasonPass.SetPremium();
        OnPremiumPass.Dispatch();
    }

    /// <summary>While hearts are endless, the stock is kept full.</summary>
    static void FillHearts()
    {
        if (!InventoryUtils.GetMetaData<HeartRecord>(eItem.HEART).Infinite.Runs((uint)TimeSystem.Inst.CurrentUnixTimestamp)) return;
        var missing = (long)TimeContentManager.GetHeartMaxAmount() - GetAmount(eItem.HEART);
        if (missing > 0 && Facade.Spec.ServerShop.Get($"HEART_FREE_{missing}") is { } gift) Take(gift).RunAlone();

        static async Task Take(ServerShop gift)
        {
            var response = await GrpcManager.Instance.Shop.PurchaseAsync(gift, "HEART_AUTO_FILL", "HEART_AUTO_FILL");
            if (!response.IsError) CatchInventoryFlowResponse(response.InventoryFlow);
        }
    }

    // ---- what a reward looks like -----------------------------------------------------------------------------------------

    /// <summary>A reward as it is shown: boosts of one kind as so many of the shortest.</summary>
    public static RewardBundle AmountRewardBundle(RewardBundle bundle)
    {
        var shown = new RewardBundle(true);
        foreach (var reward in bundle.rewards)
            if (reward.Spec is not { MainType: eItemMainType.BUFF_INF or eItemMainType.BUFF_MULT } boost) shown.Add(reward.Type, reward.Amount);
            else if (Facade.Spec.ServerItem.Get(ShortestBoost((eItem)boost.target_id)) is { arg_a: > 0 } unit) shown.Add(unit.Type, boost.arg_a / unit.arg_a);
        return shown;
    }

    static eItem ShortestBoost(eItem target) => target switch
    {
        eItem.HEART => eItem.BUFF_INF_HEART_00_15,
        eItem.BOOST_TIMEUP => eItem.BUFF_INF_BOOST_TIME_00_15,
        eItem.BOOST_SIZEUP => eItem.BUFF_INF_BOOST_SIZE_00_15,
        eItem.MILESTONE_INFO => eItem.BUFF_MULT_MILESTONE_00_15,
        _ => eItem.NONE,
    };
}
