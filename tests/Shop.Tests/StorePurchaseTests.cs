using Brasswick.Iap;
using Engine;
using Game.Tests.Player;
using KR315.gRPC.Velmo;
using Radu.Velmo.V1;
using Server;

namespace Game.Tests.Shop;

/// <summary>Real money: what was paid arrives once, whatever happens on the way.</summary>
public sealed class StorePurchaseTests : PlayerTest
{
    const string Rpc = "ShopService/PurchaseWithIap";

    new void Enter()
    {
        base.Enter();
        EventScheduleManager.Inst.Initialize();
        OpenStore();
    }

    static TShopInfo Card(string shopId) => Facade.Spec.TShopInfo.GetByShopId(shopId)!;

    static Task<bool> Buy(string shopId) => IAPManager.Inst.Purchase(Card(shopId), "SHOP", "SHOP", "LOBBY/SHOP");

    static (string? Paid, string? Open) Payments => (Dump.Read("store.paid"), Dump.Read("store.open"));

    /// <summary>Reads the result and closes it; answers which of its sides it was.</summary>
    string ReadResult()
    {
        Until(() => PopupManager.GetPopup<PopupPurchaseResult>() is { Object.IsActive: true });
        Frames(30);
        var popup = PopupManager.GetPopup<PopupPurchaseResult>()!;
        string side = popup.goSuccess.Active ? "bought" : popup.goWaiting.Active ? "paid" : "failed";
        popup.Hide();
        Frames(30);
        return side;
    }

    int Granted() => Backend.Log.Records.Count(call => call is { Rpc: Rpc, Code: 200, Repeated: false });

    /// <summary>The moments at which a purchase can be cut off.</summary>
    public enum Step { Paid, Granted, Confirmed }

    [Theory]
    [InlineData(Step.Paid)]
    [InlineData(Step.Granted)]
    [InlineData(Step.Confirmed)]
    public void A_killed_purchase_is_delivered_once_with_all_its_benefits(Step step)
    {
        GrpcManager.Patience = 5; // answers will be lost
        Enter();
        Settle();
        uint gold = Amount(eItem.GOLD);
        foreach (string shopId in (string[])["SHOP_AD_REMOVE", "SHOP_SEASONPASS"])
        {
            int granted = Granted();
            if (step == Step.Paid) Backend.Faults.Add(Rpc, FaultEffect.DropRequest, times: 99);
            if (step == Step.Granted)
                foreach (string rpc in (string[])[Rpc, "InventoryFlowService/List"]) Backend.Faults.Add(rpc, FaultEffect.DropAnswer, times: 99);
            Buy(shopId).RunAlone();
            KillWhen(() => step switch
            {
                Step.Paid => Payments.Open == "1" && Backend.Log.Records.Any(call => call is { Rpc: Rpc, Fault: not null }),
                Step.Granted => Granted() > granted,
                _ => Payments is (not "0", "0") && Granted() > granted,
            });
            Backend.Faults.Clear();
            Enter();
            Until(() => Payments.Open == "0");
            Settle();
            Assert.Equal((granted + 1, 1), (Granted(), Data.Shop.GetPermanentBuyCount(Card(shopId).id)));
        }
        Assert.Equal((gold + 1000, true, true), (Amount(eItem.GOLD), Data.Info.IsAdRemoved, Data.SeasonPass.IsPremium));
        Assert.False(Vov.ShopManager.AblePurchase(Card("SHOP_AD_REMOVE")));
        AssertAgreement();
    }

    [Fact]
    public void Every_purchase_tells_its_buyer_how_it_ended()
    {
        Enter();
        var done = new List<string>();
        IAPManager.Inst.OnProcessDone.Add(() => done.Add("done"));
        bool End(string shopId, string result)
        {
            done.Clear();
            var purchase = Buy(shopId);
            purchase.ContinueWith(_ => done.Add("answer"), TaskContinuationOptions.ExecuteSynchronously);
            Assert.True(LoadingManager.IsLoading);
            Assert.Equal(result, ReadResult());
            Until(() => done.Count == 2);
            Assert.Equal(["answer", "done"], done);
            Assert.False(LoadingManager.IsLoading);
            return AtOnce(purchase);
        }

        uint gold = Amount(eItem.GOLD);
        Store.Purchases.Answer("Cancel", "Decline", "Buy");
        Assert.False(End("SHOP_COIN_1", "failed"));
        Assert.False(End("SHOP_COIN_1", "failed"));
        Assert.Equal((gold, 0), (Amount(eItem.GOLD), Data.Shop.PayCount));
        Recorder.Attribution.Reports.Clear();
        Assert.True(End("SHOP_COIN_1", "bought"));
        Assert.True(End("SHOP_COIN_1", "bought"));
        Assert.Equal(["af_purchase", "af_first_time_purchase", "af_purchase"], Recorder.Attribution.Reports.Entries.Select(report => report.Name));
        Assert.Equal((gold + 2 * ShopReward("SHOP_COIN_1"), 2, 3.98), (Amount(eItem.GOLD), Data.Shop.PayCount, Data.Shop.GetTotalPurchasePrice()));
        Assert.Equal(("2", "0"), Payments);
        AssertAgreement();
    }

    /// <summary>The season pass may have been bought there meanwhile.</summary>
    [Fact]
    public void Nobody_pays_where_he_no_longer_plays()
    {
        Enter();
        Settle();
        GoOnElsewhere();
        Assert.False(Run(Buy("SHOP_SEASONPASS")));
        Assert.Equal(("0", "0"), Payments);
        Assert.True(PopupManager.IsOpened(ePopupType.COMMON));
        Assert.False(LoadingManager.IsLoading);
    }

    [Fact]
    public void A_silent_server_keeps_nobody_from_the_store()
    {
        Enter();
        Settle();
        Backend.Faults.Add("AuthService/Refresh", FaultEffect.DropAnswer);
        Store.Purchases.Answer("Cancel");
        Buy("SHOP_COIN_1").RunAlone();
        Assert.Equal("failed", ReadResult());
        Assert.True(Backend.Faults.IsAnswerWithheld);
    }

    static uint ShopReward(string shopId) => Vov.ShopManager.Inst.GetReward(shopId)[0].Count;

    /// <summary>The server is in no state to deliver; buying again then brings the old payment through instead of taking another.</summary>
    [Fact]
    public void A_payment_that_is_not_delivered_stays_good()
    {
        Enter();
        LogManager.IsFirebaseInitialized = true;
        uint gold = Amount(eItem.GOLD);
        Backend.Faults.Add(Rpc, FaultEffect.Refuse, value: (int)ShopErrorCode.ShopItemNotEnabled);
        var first = Buy("SHOP_COIN_1");
        Assert.Equal(("paid", false), (ReadResult(), Run(first)));
        Assert.Equal((gold, ("1", "1")), (Amount(eItem.GOLD), Payments));

        var second = Buy("SHOP_COIN_1");
        Assert.Equal(("paid", false), (ReadResult(), Run(second)));
        Assert.Equal("bought", ReadResult());
        Assert.Equal("SHOP", Recorder.Analytics.Reports.Entries.Last(report => report.Name == "IN_APP_PURCHASE")["at"]);
        Assert.Equal((gold + ShopReward("SHOP_COIN_1"), ("1", "0")), (Amount(eItem.GOLD), Payments));
        AssertAgreement();
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_loses_the_network_after_paying_can_play_on(bool isLobbyEnteredAgain)
    {
        Enter();
        uint gold = Amount(eItem.GOLD);
        Manager.Deadline = 5;
        Backend.Faults.Add(Rpc, FaultEffect.DropRequest);
        var purchase = Buy("SHOP_COIN_1");
        Until(() => Payments.Open == "1");
        Network.IsCutOff = true;
        Assert.Equal(("paid", false), (ReadResult(), Run(purchase)));
        Assert.False(LoadingManager.IsLoading);
        Network.IsCutOff = false;
        Until(() => Manager.PendingCount == 0);
        if (isLobbyEnteredAgain) Await(IAPManager.Inst.InitializeAsync());
        Assert.Equal("bought", ReadResult());
        Assert.Equal((gold + ShopReward("SHOP_COIN_1"), ("1", "0")), (Amount(eItem.GOLD), Payments));
    }

    /// <summary>Another account, or a server that wants the game to begin anew: the payment must not wait for the next start of the program.</summary>
    [Fact]
    public void A_restart_in_the_middle_of_a_purchase_brings_the_goods_too()
    {
        Enter();
        uint gold = Amount(eItem.GOLD);
        Backend.Faults.Add(Rpc, FaultEffect.DropRequest, times: 99);
        var purchase = Buy("SHOP_COIN_1");
        Until(() => Payments.Open == "1");
        ManagerController.Inst.ClearAll();
        StaticState.Restart();
        Manager.Shutdown(Brasswick.gRPC.GrpcShutdown.Normal);
        Backend.Faults.Clear();
        Enter();
        Assert.Equal("bought", ReadResult());
        Assert.Equal((gold + ShopReward("SHOP_COIN_1"), ("1", "0")), (Amount(eItem.GOLD), Payments));
        Assert.True(purchase.IsCanceled);
        AssertAgreement();
    }

    [Fact]
    public void Without_network_or_store_nothing_is_sold()
    {
        Store.Openings.Answer("Unavailable");
        PersistentRoot.Make();
        Enter();
        Assert.False(AtOnce(Buy("SHOP_COIN_1")));
        Assert.Equal("$ 1.99", IAPManager.Inst.GetLocalizedPrice("shop_coin_1"));
        Store.Openings.Answer();
        Await(IAPManager.Inst.InitializeAsync());
        Assert.Equal("$1.99", IAPManager.Inst.GetLocalizedPrice("shop_coin_1"));
        Network.IsCutOff = true;
        Assert.False(AtOnce(Buy("SHOP_COIN_1")));
        Assert.Equal(("0", false), (Payments.Paid, LoadingManager.IsLoading));
    }

    [Fact]
    public void A_store_that_is_forgotten_ends_the_purchase_and_tells_of_its_payment_later()
    {
        Enter();
        var (store, late) = (new BrasswickIap(), new List<string>());
        (string, string, decimal) Price() => (store.GetPriceString("shop_coin_1"), store.GetCurrencyString("shop_coin_1"), store.GetPrice("shop_coin_1"));
        void Open() => Run(store.Initialize([new("coins", ProductType.Consumable, "shop_coin_1")], payment => late.Add(payment.ProductId)));
        Open();
        Assert.Equal(("$1.99", "USD", 1.99m), Price());
        var purchase = store.Purchase("shop_coin_1");
        store.Reset();
        Assert.Equal(EnumResult.FAIL, Run(purchase).Result);
        Assert.Equal(("", "", 0), Price());
        Until(() => late.Count == 1);
        Open();
        Until(() => late.Count == 2);
    }
}
