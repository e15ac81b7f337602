using System.Globalization;
using Brasswick.gRPC;
using Brasswick.Iap;
using Engine;
using KR315.gRPC.Velmo;
using Vov;
using Zanth.Pattern;

/// <summary>
/// Sells for real money. The store keeps a payment until the server has delivered the goods and the game has confirmed that; whatever ends the game in
/// between, the payment comes back at the next start and goes the same way again.
/// </summary>
public sealed class IAPManager : Singleton<IAPManager>
{
    const string Loading = "InAppPurchase";

    /// <summary>Seconds that a buyer waits for the goods. After that they come by themselves, and the game goes on.</summary>
    const float Patience = 15;

    /// <summary>Seconds that the server has to say, before the store opens, that the player has gone on elsewhere.</summary>
    const float AnswerPatience = 1;

    /// <summary>Seconds until the server is asked again for what it has not delivered.</summary>
    const float RetryDelay = 10;

    /// <summary>Ends with the soft restart: whoever waits then belongs to a game that is over.</summary>
    static readonly Phase life = new();

    readonly BrasswickIap store = new();

    /// <summary>Orders that the server is being asked about.</summary>
    readonly HashSet<string> underWay = [];

    /// <summary>What arrives later is reported with it.</summary>
    Placement latest = new("", "", "");

    Task? opening;
    bool isLookingAgain;

    static IAPManager() => StaticState.OnReset(() => life.Begin());

    public bool IsInitialized => store.IsInitialized;

    /// <summary>A purchase has ended, well or not, or an earlier one was delivered. The buyer has heard before.</summary>
    public Relay OnProcessDone { get; } = new();

    // ---- the store ----------------------------------------------------------------------------------------------------

    /// <summary>Opens the store, or looks in again: what is paid there and not delivered yet arrives soon after.</summary>
    public Task InitializeAsync() => opening is { IsCompleted: false } ? opening : opening = Open();

    async Task Open()
    {
        PaidBenefits.Restore();
        if (await store.Initialize(Catalogue(), payment => DeliverLate(payment).RunAlone()) is { } failure)
            Log.Info($"The store stays closed: {failure.Message}");
    }

    /// <summary>The server was away or busy. Nobody should have to start the game again to get what is paid.</summary>
    async Task LookAgain()
    {
        if (isLookingAgain) return;
        isLookingAgain = true;
        var token = life.Token;
        try
        {
            await Wait.RealSeconds(RetryDelay, token);
            // A payment may still be on its way there.
            await Wait.Until(() => NetworkUtility.IsConnected() && GrpcManager.Instance.PendingCount == 0, token);
        }
        finally { isLookingAgain = false; }
        await InitializeAsync();
    }

    /// <summary>Whatever is paid with money, each product once. To the store all of it can be bought again: limits are the shop's.</summary>
    static IEnumerable<CatalogueEntry> Catalogue() =>
        from product in Facade.Spec.ServerShop.All
        where product.IsCashCheckRequired && product.ProductId != ""
        group product by product.ProductId into sold
        select new CatalogueEntry(sold.Key, ProductType.Consumable, sold.Key);

    /// <summary>What the store sells under this id; nothing while it is closed.</summary>
    public Product? GetProduct(string productId) => store.GetProduct(productId);

    /// <summary>The price as the store writes it; while it's closed, the one that was planned.</summary>
    public string GetLocalizedPrice(string productId) =>
        GetProduct(productId)?.PriceText is { Length: > 0 } price ? price
        : Facade.Spec.ServerPriceTemplate.Get(productId) is { } planned ? string.Create(CultureInfo.InvariantCulture, $"$ {planned.Price:F2}")
        : "Loading";

    // ---- purchases ----------------------------------------------------------------------------------------------------

    /// <summary>Lets the player buy a card. True once the goods are there; the player has read about every other end.</summary>
    public async Task<bool> Purchase(TShopInfo card, string at, string atLoc, string atDetail)
    {
        latest = new(at, atLoc, atDetail);
        if (card.SpecShop is not { IsCashCheckRequired: true } product) return false;
        if (!PopupManager.CheckNetwork()) return false;
        if (!IsInitialized)
        {
            PopupManager.ShowToast("Store_Closed".Localize()).RunAlone();
            return false;
        }
        var (payment, isDelivered) = await PayAndDeliver(product, latest);
        if (payment == null) return false;
        if (payment.FailReason is { } reason)
            LogManager.inapp_purchase_failed((PurchaseFailureReason)reason.Code, at, card.shop_id, payment.OrderId);
        await Tell(payment, isDelivered);
        TellOthers().RunAlone();
        return isDelivered;
    }

    /// <summary>No payment for a player who has gone on elsewhere: he may have bought the same there, and has just been told.</summary>
    async Task<(PurchaseResult? Payment, bool IsDelivered)> PayAndDeliver(ServerShop product, Placement placement)
    {
        var token = life.Token;
        LoadingManager.AddRequest(Loading, eLoadingType.HARD_BLOCK);
        try
        {
            var isStillHere = GrpcManager.Instance.Auth.RefreshAsync();
            if (await EndsWithin(AnswerPatience, isStillHere, token) && !await isStillHere) return (null, false);
            var payment = await store.Purchase(product.ProductId);
            token.ThrowIfCancellationRequested();
            if (payment.Result == EnumResult.FAIL) return (payment, false);
            PDManager.Data.Shop.SetLastPurchaseIdToShopId(product.ProductId, product.Id);
            PDManager.SaveNow();
            var delivery = Deliver(payment, product.Id, placement);
            if (await EndsWithin(Patience, delivery, token)) return (payment, await delivery);
            TellOnceDelivered(payment, delivery).RunAlone();
            return (payment, false);
        }
        finally { LoadingManager.RemoveRequest(Loading); }
    }

    static async Task<bool> EndsWithin(float seconds, Task work, CancellationToken token)
    {
        double end = Time.Real + seconds;
        await Wait.Until(() => work.IsCompleted || Time.Real >= end, token);
        return work.IsCompleted;
    }

    /// <summary>A payment that nobody waits for: the game had ended before, or the server was away.</summary>
    async Task DeliverLate(PurchaseResult payment)
    {
        if (PDManager.Data.Shop.GetLastPurchaseIdToShopId(payment.ProductId) is { } shopId)
            await TellOnceDelivered(payment, Deliver(payment, shopId, latest));
    }

    async Task TellOnceDelivered(PurchaseResult payment, Task<bool> delivery)
    {
        var token = life.Token;
        if (!await delivery) return;
        await Wait.While(() => Facade.IsGameStart || PopupManager.IsOpened(ePopupType.PURCHASE_RESULT), token);
        await Tell(payment, isDelivered: true);
        OnProcessDone.Dispatch();
    }

    /// <summary>Has the server deliver, and only then tells the store that all is well. False leaves the payment open there.</summary>
    async Task<bool> Deliver(PurchaseResult payment, string shopId, Placement placement)
    {
        if (!underWay.Add(payment.OrderId)) return false;
        var token = life.Token;
        var delivery = Delivery.Missing;
        try { delivery = await ShopManager.Inst.PurchaseWithIapAsync(shopId, payment); }
        catch (Exception error) when (error is not OperationCanceledException) { Log.Exception(error, payment.ProductId); }
        finally { underWay.Remove(payment.OrderId); }
        token.ThrowIfCancellationRequested();
        if (delivery == Delivery.Missing)
        {
            LookAgain().RunAlone();
            return false;
        }
        if (delivery == Delivery.Done) Report(payment, shopId, placement);
        PDManager.SaveNow(); // the store forgets a confirmed payment, and then nothing else tells of it
        store.ConfirmPendingPurchase(payment.ProductId);
        return true;
    }

    /// <summary>Where on the screens a purchase began.</summary>
    sealed record Placement(string At, string AtLoc, string AtDetail);

    static void Report(PurchaseResult payment, string shopId, Placement placement)
    {
        var player = PDManager.Data.Shop;
        AppsflyerManager.SendPurchaseEvent(payment.CurrencyCode, payment.LocalizedPrice, payment.OrderId, payment.Receipt);
        if (player.GetTotalPurchasePrice() == 0)
            AppsflyerManager.SendFirstTimePurchaseEvent(payment.CurrencyCode, payment.LocalizedPrice, payment.OrderId, payment.Receipt);
        var planned = Facade.Spec.ServerPriceTemplate.Get(payment.ProductId);
        if (planned == null) Log.Error($"{payment.ProductId} has been sold without a price in the tables.");
        float price = planned?.Price ?? 0;
        player.AddTotalPurchasePrice(price);
        player.AddPurchaseCount();
        AppEventHelper.SendStateInfoAppEvent();
        LogManager.IN_APP_PURCHASE(
            price.ToString("F2", CultureInfo.InvariantCulture), placement.At, placement.AtDetail, placement.AtLoc, shopId, payment.OrderId);
    }

    // ---- what the player reads ----------------------------------------------------------------------------------------

    /// <summary>Goes on when the player has read how it ended.</summary>
    static async Task Tell(PurchaseResult payment, bool isDelivered)
    {
        bool isPaid = payment.Result == EnumResult.SUCCESS || payment.FailReason?.Code == (int)PurchaseFailureReason.ExistingPurchasePending;
        if (await PopupManager.Show<PopupPurchaseResult>() is { } popup)
            popup.SetData(isPaid ? EnumResult.SUCCESS : EnumResult.FAIL, isDelivered);
        await PopupManager.Closed(ePopupType.PURCHASE_RESULT);
    }

    async Task TellOthers()
    {
        await Wait.NextFrame();
        OnProcessDone.Dispatch();
    }
}
