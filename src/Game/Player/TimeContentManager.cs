using Design.Rules;
using Engine;
using KR315.gRPC.Velmo;
using Zanth.Module;
using Zanth.Pattern;

/// <summary>Brings hearts back as their time comes, and knows which boosts run.</summary>
public sealed class TimeContentManager : SingletonBehaviour<TimeContentManager>, IManager
{
    const float CheckInterval = 0.25f;

    static readonly (eTimeBoostType Boost, Func<TimeWindow> Window)[] boosts =
    [
        (eTimeBoostType.INF_HEART, () => InventoryUtils.GetMetaData<HeartRecord>(eItem.HEART).Infinite),
        (eTimeBoostType.INF_BOOST_SIZE, () => InventoryUtils.GetMetaData<BoosterRecord>(eItem.BOOST_SIZEUP).Infinite),
        (eTimeBoostType.INF_BOOST_TIME, () => InventoryUtils.GetMetaData<BoosterRecord>(eItem.BOOST_TIMEUP).Infinite),
        (eTimeBoostType.MULT_MILESTONE, () => InventoryUtils.GetMetaData<TicketRecord>(eItem.MILESTONE_INFO).Doubled),
    ];

    readonly Phase running = new();

    public override bool IsDontDestroy => true;

    public bool IsInitialized { get; private set; }

    /// <summary>The boosts that run.</summary>
    public List<eTimeBoostType> TimeBoostList { get; } = [];

    /// <summary>A boost has begun or ended.</summary>
    public Relay OnTimeBoostChanged { get; } = new();

    static uint Now => (uint)TimeSystem.Inst.CurrentUnixTimestamp;

    /// <summary>The most hearts that come back by themselves.</summary>
    public static uint GetHeartMaxAmount() => HeartRules.Cap(Facade.Spec.Tables, InventoryUtils.GetMetaData<HeartRecord>(eItem.HEART), Now);

    public bool Initialize()
    {
        ManagerController.Inst.Add(this);
        var token = running.Begin();
        EachQuarter(CheckHearts, token).RunAlone();
        EachQuarter(UpdateBoost, token).RunAlone();
        return IsInitialized = true;
    }

    public void Dispose()
    {
        ManagerController.Inst.Remove(this);
        OnTimeBoostChanged.RemoveAll();
        TimeBoostList.Clear();
        running.End();
        IsInitialized = false;
    }

    public bool HasTimeBoost(eTimeBoostType boost) => TimeBoostList.Contains(boost);

    /// <summary>Looks at once which boosts run.</summary>
    public void UpdateBoost()
    {
        foreach (var (boost, window) in boosts)
            if (window() is var time && time.Runs(Now)) Keep(boost, time.End);
            else End(boost);
    }

    /// <summary>Counters read the time left from the player's timed entries.</summary>
    void Keep(eTimeBoostType boost, long end)
    {
        var periodic = PDManager.Data.Periodic;
        if (periodic.GetData((int)boost, ePeriodicKey.TIMEBOOST) is not { } entry)
            periodic.AddData((int)boost, ePeriodicKey.TIMEBOOST, end - Now, autoRemove: false);
        else if (entry.EndTime != end) entry.SetEndTime(end);
        if (TimeBoostList.AddUnique(boost)) OnTimeBoostChanged.Dispatch();
    }

    void End(eTimeBoostType boost)
    {
        PDManager.Data.Periodic.RemoveData((int)boost, ePeriodicKey.TIMEBOOST);
        if (TimeBoostList.Remove(boost)) OnTimeBoostChanged.Dispatch();
    }

    static void CheckHearts()
    {
        // The program was closed in the middle of a stage: first that costs its heart.
        if (PDManager.Data.Stage.IsInPlaying && !Facade.IsGameStart && !SplashManager.IsCheckQuitStageFail) return;
        var due = HeartRules.Due(
            ItemSystem.GetAmount(eItem.HEART), GetHeartMaxAmount(), InventoryUtils.GetMetaData<HeartRecord>(eItem.HEART).HeartChargeStartedAt, Now,
            (uint)SpecCall.Option(eOption.HEART_CHARGE_INTERVAL_SEC));
        if (due > 0) GetBack(due).RunAlone();
    }

    /// <summary>The inventory has the hearts, and the charge its new start, before this returns.</summary>
    static async Task GetBack(uint hearts)
    {
        var response = await GrpcManager.Instance.TimeBasedItem.SyncAsync([(uint)eItem.HEART], [hearts], "HeartRegen", "HeartRegen");
        if (response.IsError) return;
        ItemSystem.CatchInventoryFlowResponse(response.InventoryFlow);
        PDManager.SaveImmediately();
    }

    /// <summary>An error costs one check, not all that would follow.</summary>
    static async Task EachQuarter(Action check, CancellationToken token)
    {
        while (true)
        {
            try { check(); }
            catch (Exception error) { Log.Exception(error); }
            await Wait.RealSeconds(CheckInterval, token);
        }
    }
}
