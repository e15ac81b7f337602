using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Design.Rules;

/// <summary>The proof of a purchase that the simulated store hands out and the server checks. Both know the key.</summary>
public sealed record StoreReceipt(string OrderId, string ProductId, uint PurchaseTime, string PurchaseToken)
{
    const string Store = "GooglePlay";
    const string Package = "tidyheap";

    /// <summary>The receipt as the store's text.</summary>
    public string Sign(ReadOnlySpan<byte> key)
    {
        var order = JsonSerializer.Serialize(new Order(OrderId, Package, ProductId, PurchaseTime, 0, PurchaseToken));
        var payload = JsonSerializer.Serialize(new SignedOrder(order, Convert.ToHexStringLower(Signature(order, key))));
        return JsonSerializer.Serialize(new Envelope(Store, OrderId, payload));
    }

    /// <summary>Reads a text; nothing when it is no receipt or another key has signed it.</summary>
    public static StoreReceipt? Read(string text, ReadOnlySpan<byte> key)
    {
        try
        {
            if (JsonSerializer.Deserialize<Envelope>(text) is not { Store: Store, Payload: { } payload }) return null;
            if (JsonSerializer.Deserialize<SignedOrder>(payload) is not { json: { } json, signature: { } signature }) return null;
            if (!CryptographicOperations.FixedTimeEquals(Convert.FromHexString(signature), Signature(json, key))) return null;
            return JsonSerializer.Deserialize<Order>(json) is { purchaseState: 0 } order
                ? new StoreReceipt(order.orderId, order.productId, order.purchaseTime, order.purchaseToken)
                : null;
        }
        catch (Exception error) when (error is JsonException or FormatException) { return null; }
    }

    static byte[] Signature(string order, ReadOnlySpan<byte> key) => HMACSHA256.HashData(key, Encoding.UTF8.GetBytes(order));

    sealed record Envelope(string Store, string TransactionID, string Payload);

    sealed record SignedOrder(string json, string signature);

    sealed record Order(string orderId, string packageName, string productId, uint purchaseTime, int purchaseState, string purchaseToken);
}
