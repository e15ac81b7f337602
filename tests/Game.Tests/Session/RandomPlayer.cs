using KR315.gRPC.Velmo;
using Server.Tests;
using Zanth.Module;

namespace Game.Tests.Session;

/// <summary>Does whatever the game would let a player do, in any order.</summary>
sealed class RandomPlayer(int seed)
{
    const string At = "Test";
    static readonly eItem[] boosters = [eItem.ITEM_SMALLIZE, eItem.ITEM_NAVIGATION, eItem.ITEM_STOPWATCH, eItem.ITEM_SPEEDUP];
    static readonly eItem[] preBoosters = [eItem.BOOST_TIMEUP, eItem.BOOST_SIZEUP];

    static readonly eItem[] gifts =
        [.. TestServer.Tables.ServerItem.All.Where(item => item.MainType is not (eItemMainType.USER_DATA or eItemMainType.INFO)).Select(item => item.Type)];

    static readonly ServerShop[] products =
        [.. TestServer.Tables.ServerShop.All.Where(shop => shop.Consumes.Length > 0 && TestServer.Tables.TShopInfo.GetByShopId(shop.Id)?.period_type == 0)];

    readonly Random dice = new(seed);
    int cleared;

    static GrpcManager Game => GrpcManager.Instance;

    static uint Now => (uint)TimeSystem.Inst.CurrentUnixTimestamp;

    static uint Amount(eItem item) => Brasswick.gRPC.InventoryInMemory.Instance.GetState((int)item)!.Value.Count;

    /// <summary>The next one; the last can be played again and again.</summary>
    int Stage => Math.Min(cleared + 1, TestServer.Tables.StageInfo.All.Count);

    /// <summary>Makes one call. It has succeeded when this returns.</summary>
    public void Act()
    {
        switch (dice.Next(9))
        {
            case 0: Begin(); break;
            case 1: Succeed(Game.MainStage.ClearAsync(cleared = Stage, cleared > 30, false, false, (uint)dice.Next(3) * 5, [], At, At)); break;
            case 2: Succeed(Game.MainStage.FailAsync(cleared >= 2 && Amount(eItem.HEART) > 0 && !HeartsAreInfinite, Stage, At, At)); break;
            case 3 when Amount(eItem.GOLD) >= Amounts.ContinuePrice(TestServer.Tables): Succeed(Game.MainStage.ExtraTryAsync(Stage, At, At)); break;
            case 4 when Pick(boosters) is var booster && Amount(booster) > 0: Succeed(Game.MainStage.UseInGameItemAsync(booster, At, At)); break;
            case 5: Refill(); break;
            case 6: Buy(); break;
            case 7: TakeGift(); break;
            default: Succeed(Game.Cheat.EarnCurrencyAsync(Pick(gifts), (uint)dice.Next(1, 4), At, At)); break;
        }
    }

    void Begin()
    {
        if (Amount(eItem.HEART) > 0) Succeed(Game.MainStage.StartAsync(Stage, [.. preBoosters.Where(item => Amount(item) > 0).Select(item => (uint)item)], At, At));
    }

    static void Refill()
    {
        var heart = InventoryUtils.GetMetaData<HeartRecord>(eItem.HEART);
        var due = HeartRules.Due(
            Amount(eItem.HEART), HeartRules.Cap(TestServer.Tables, heart, Now), heart.HeartChargeStartedAt, Now,
            (uint)TestServer.Tables.Whole(eOption.HEART_CHARGE_INTERVAL_SEC));
        if (due > 0) Succeed(Game.TimeBasedItem.SyncAsync([(uint)eItem.HEART], [due], At, At));
    }

    void Buy()
    {
        var product = Pick(products);
        if (product.ConsumesToData.All(cost => Amount((eItem)cost!.ItemId) >= cost.ItemCount)) Game.Shop.PurchaseAsync(product, At, At);
    }

    void TakeGift()
    {
        if (GameTime.Day(Now) > GameTime.Day(InventoryUtils.GetMetaData<AttendanceRecord>(eItem.ATTENDANCE_INFO).RewardedAt))
            Succeed(Game.Attendance.RewardAsync(Pick([.. TestServer.Tables.AttendanceReward.All]).Id, Now, At, At));
    }

    static bool HeartsAreInfinite => InventoryUtils.GetMetaData<HeartRecord>(eItem.HEART).Infinite.Runs(Now);

    T Pick<T>(T[] things) => things[dice.Next(things.Length)];

    static void Succeed<T>(Task<T> call) where T : Brasswick.gRPC.IGrpcMessageResponse
    {
        Assert.True(call.IsCompletedSuccessfully, call.Exception?.ToString());
        Assert.Equal(200u, call.Result.Status!.Code);
    }
}
