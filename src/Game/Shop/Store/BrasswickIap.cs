using System.Text.Json;
using System.Text.Json.Nodes;
using Engine;
using static Brasswick.Iap.PurchaseFailureReason;

namespace Brasswick.Iap;

/// <summary>
/// Buys at the store, one purchase at a time. What was paid stays open there until <see cref="ConfirmPendingPurchase"/>; payments that nobody waits
/// for, such as those of earlier runs, are handed over as they come.
/// </summary>
public sealed class BrasswickIap : IStoreListener
{
    IReadOnlyList<Product>? products;
    TaskCompletionSource<FailReason?>? opening;
    (string ProductId, TaskCompletionSource<PurchaseResult> End)? buying;
    Action<PurchaseResult>? pending;

    public bool IsInitialized => products != null;

    /// <summary>Opens the store; null when that has worked. Payments that are still open are told anew each time.</summary>
    public async Task<FailReason?> Initialize(IEnumerable<CatalogueEntry> items, Action<PurchaseResult> onPendingPurchase)
    {
        if (opening != null) throw new InvalidOperationException("초기화가 진행중입니다.");
        pending = onPendingPurchase;
        opening = new();
        Store.Open(items, this);
        try { return await opening.Task; }
        finally { opening = null; }
    }

    /// <summary>Lets the player pay. The payment stays open.</summary>
    public async Task<PurchaseResult> Purchase(string productId)
    {
        if (products == null) return await Refuse(NotInitialize, "Not initialized.");
        if (GetProduct(productId) is not { IsAvailable: true } product)
            return await Refuse(NotAvailable, "Not purchasing product, either is not found or is not available for purchase");
        var end = new TaskCompletionSource<PurchaseResult>();
        buying = (productId, end);
        try { Store.Purchase(product); }
        catch (Exception error)
        {
            buying = null; // what is paid later must find its way past this purchase
            return await Refuse(OccurException, $"Exception during purchase. error message - {error.Message}");
        }
        return await end.Task;

        async Task<PurchaseResult> Refuse(PurchaseFailureReason reason, string message)
        {
            Log.Error($"productId - {productId} FAIL. {message}");
            await Wait.NextFrame();
            return Failure(productId, reason, message);
        }
    }

    /// <summary>Tells the store that the goods have arrived.</summary>
    public void ConfirmPendingPurchase(string productId)
    {
        if (GetProduct(productId) is { } product) Store.Confirm(product);
    }

    /// <summary>Forgets the store until it is opened again. A purchase under way ends here; if it is still paid, that is told as a late payment.</summary>
    public void Reset()
    {
        products = null;
        if (buying is { } purchase) End(Failure(purchase.ProductId, NotInitialize, "The store has been closed."));
    }

    // ---- what it sells ------------------------------------------------------------------------------------------------

    public Product? GetProduct(string productId) => products?.FirstOrDefault(product => product.StoreId == productId);

    /// <summary>As the store writes it; empty for what it doesn't have.</summary>
    public string GetPriceString(string productId) => GetProduct(productId)?.PriceText ?? "";

    public string GetCurrencyString(string productId) => GetProduct(productId)?.Currency ?? "";

    public decimal GetPrice(string productId) => GetProduct(productId)?.Price ?? 0;

    /// <exception cref="ArgumentException">The store doesn't have it.</exception>
    public ProductType GetProductType(string productId) =>
        GetProduct(productId)?.Type ?? throw new ArgumentException($"{productId}에 해당하는 상품 정보가 없습니다.");

    // ---- what the store tells -----------------------------------------------------------------------------------------

    void IStoreListener.Opened(IReadOnlyList<Product> found)
    {
        products = found;
        opening?.TrySetResult(null);
    }

    void IStoreListener.OpeningFailed(int reason, string? message) => opening?.TrySetResult(new(reason, message ?? $"Reason {reason}"));

    bool IStoreListener.Bought(Product product)
    {
        var payment = Payment(product);
        if (!End(payment)) pending?.Invoke(payment);
        return false;
    }

    void IStoreListener.Failed(Product product, PurchaseFailure reason, string? message)
    {
        // The player has paid before and never got the goods: that payment counts.
        if (reason == PurchaseFailure.ExistingPurchasePending && product.Receipt != null) pending?.Invoke(Payment(product));
        End(Failure(product.StoreId, (PurchaseFailureReason)reason, message ?? $"{reason}"));
    }

    /// <summary>False when nobody waits for this product.</summary>
    bool End(PurchaseResult result)
    {
        if (buying is not { } purchase || purchase.ProductId != result.ProductId) return false;
        buying = null;
        return purchase.End.TrySetResult(result);
    }

    static PurchaseResult Payment(Product product) =>
        new(EnumResult.SUCCESS, product.StoreId, product.Receipt!, OrderIdIn(product.Receipt!), product.Currency, product.Price);

    static PurchaseResult Failure(string productId, PurchaseFailureReason reason, string message) =>
        new(EnumResult.FAIL, productId, FailReason: new((int)reason, message));

    /// <summary>The order stands in a text within a text within the receipt.</summary>
    static string OrderIdIn(string receipt)
    {
        try
        {
            var payload = JsonNode.Parse(receipt)?["Payload"]?.GetValue<string>() ?? "{}";
            var order = JsonNode.Parse(payload)?["json"]?.GetValue<string>() ?? "{}";
            return JsonNode.Parse(order)?["orderId"]?.GetValue<string>() ?? "";
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException)
        {
            Log.Exception(error, "This receipt can't be read");
            return "";
        }
    }
}
