using System.Globalization;
using Server.Calls;
using Server.State;
using static Radu.Velmo.V1.ShopErrorCode;

namespace Server.Services;

/// <summary>Sells products for items, for nothing, and for money paid to a store.</summary>
sealed class ShopCalls(ReceiptKey key) : ShopService.ShopServiceBase
{
    const uint OnlyStore = 1;
    /// <summary>So near to a season's start or end it is unclear for which season a pass is meant.</summary>
    const uint SeasonEdge = 5;
    const int LongestPage = 50;
    const string Cash = "cash";
    const string Item = "item";

    public override Task<ShopPurchaseResponse> Purchase(ShopPurchaseRequest request, ServerCallContext context)
    {
        var call = Call.Of(context);
        var product = call.Tables.ServerShop[request.Id] ?? throw Refusal.With(ShopItemNotFound);
        Refusal.If(product.IsCashCheckRequired, ShopRequiredCashCheck);
        var costs = product.ConsumesToData.OfType<ServerShopConsume>().ToList();
        Refusal.If(costs.Exists(cost => call.Count((eItem)cost.ItemId) < cost.ItemCount), ShopCanNotConsume);
        Refusal.If(!PurchaseLimits.Allow(call, product), ShopItemNotEnabled);
        foreach (var cost in costs) call.Changes.Take(cost.ItemId, (uint)cost.ItemCount);
        if (!PurchaseLimits.IsRefill(call, product)) Note(call, product);
        Deliver(call, product);
        return Task.FromResult(new ShopPurchaseResponse());
    }

    public override Task<ShopPurchaseWithIapResponse> PurchaseWithIap(ShopPurchaseWithIapRequest request, ServerCallContext context)
    {
        var call = Call.Of(context);
        var product = call.Tables.ServerShop[request.Id] ?? throw Refusal.With(ShopItemNotFound);
        Refusal.If(!product.IsCashCheckRequired || request.Store != OnlyStore, ShopIapInvalidError);
        var receipt = StoreReceipt.Read(request.Receipt, key.Bytes);
        Refusal.If(receipt is null || receipt.ProductId != product.ProductId, ShopIapInvalidError);
        Refusal.If(request.OrderId.Length == 0 || request.OrderId != receipt!.OrderId, ShopInvalidOrderId);
        var owner = Purchases.OwnerOf(call.Database, request.OrderId);
        Refusal.If(owner == call.Player.Uid, ShopDuplicateOrderId);
        Refusal.If(owner != 0, ShopInvalidOrderId);
        call.Log.Note($"Paid {request.CurrencyPrice} {request.CurrencyCode}");

        if (product.RewardsToData.Any(reward => reward?.ItemId == (int)eItem.BENEFIT_SEASONPASS)) OpenPass(call);
        Note(call, product, request.OrderId);
        Deliver(call, product);
        return Task.FromResult(new ShopPurchaseWithIapResponse
        {
            Data = new IapVerifyResult { OrderId = request.OrderId, ProductId = product.ProductId, IsTest = true },
        });
    }

    public override Task<ShopListPurchaseHistoryResponse> ListPurchaseHistory(ShopListPurchaseHistoryRequest request, ServerCallContext context)
    {
        var call = Call.Of(context);
        var player = call.Player;
        Refusal.If(request.HasPlayerId && request.PlayerId.Length > 0 && request.PlayerId != player.Id, VelmoResponseStatus.UserError);
        var limit = Cursor.Limit(request.Cursor, LongestPage);
        var page = new Purchases(call.Database, player.Uid).List(
            Cursor.Before(request.Cursor), request.ShopId is { Length: > 0 } shop ? shop : null,
            request.ShopType switch { Cash => true, Item => false, _ => null }, limit + 1);
        return Task.FromResult(new ShopListPurchaseHistoryResponse
        {
            Meta = Cursor.Close(page, limit, entry => entry.Number.ToString(CultureInfo.InvariantCulture)),
            ItemList =
            {
                page.Select(entry => new ShopPurchaseHistoryItem
                {
                    Id = entry.Id, PlayerId = player.Id, ShopId = entry.Shop, ShopType = entry.Cash ? Cash : Item,
                }),
            },
        });
    }

    static void Note(Call call, ServerShop product, string? storeOrder = null) =>
        new Purchases(call.Database, call.Player.Uid).Add(call.Ids.Next(), product.Id, call.Now, storeOrder);

    static void Deliver(Call call, ServerShop product)
    {
        foreach (var reward in product.RewardsToData.OfType<ServerShopReward>()) call.Changes.Grant(reward.ItemId, (uint)reward.ItemCount);
    }

    // A refused payment stays open at the store and comes again, so the pass is not lost.
    static void OpenPass(Call call)
    {
        var season = Seasons.Open(call.Tables, eGameEventType.SEASON_PASS, call.Now);
        Refusal.If(season is null || call.Now < season.Start + SeasonEdge || call.Now > season.End - SeasonEdge, ShopItemNotEnabled);
        call.Save(call.SeasonRecord(eGameEventType.SEASON_PASS, season!.Number) with { Premium = true });
    }
}
