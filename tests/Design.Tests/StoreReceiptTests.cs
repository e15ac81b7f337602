using System.Text.Json;
using Design.Rules;

/// <summary>Receipts that only the store can write.</summary>
public class StoreReceiptTests
{
    [Fact]
    public void A_receipt_holds_for_its_key_and_to_the_last_sign()
    {
        byte[] key = [1, 2, 3];
        var receipt = new StoreReceipt("order \"7\"", "shop_coin_1", 1_740_000_000, "token");
        var text = receipt.Sign(key);
        Assert.Equal(receipt, StoreReceipt.Read(text, key));
        Assert.Null(StoreReceipt.Read(text, [1, 2]));
        Assert.Null(StoreReceipt.Read(text.Replace("shop_coin_1", "shop_coin_6"), key));
        foreach (var broken in new[] { "", "null", "[]", "{}", """{"Store":"GooglePlay","Payload":"null"}""" }) Assert.Null(StoreReceipt.Read(broken, key));

        // The game finds the order's number by itself.
        var payload = JsonDocument.Parse(JsonDocument.Parse(text).RootElement.GetProperty("Payload").GetString()!).RootElement;
        Assert.Equal(receipt.OrderId, JsonDocument.Parse(payload.GetProperty("json").GetString()!).RootElement.GetProperty("orderId").GetString());
    }
}
