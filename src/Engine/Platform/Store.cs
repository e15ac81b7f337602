using System.Security.Cryptography;
using System.Text.Json.Nodes;

namespace Engine;

/// <summary>A store that takes no money. Otherwise it behaves like a real one: what was paid stays open, also over a crash, until it is confirmed.</summary>
public static class Store
{
    const string Buy = "Buy", Decline = "Decline", Cancel = "Cancel", Ready = "Ready";

    static readonly JsonFile<StoreBook> book = new("store.json");
    static readonly string[] openingFailures = ["Unavailable", "NoProducts", "UnknownProgram"];
    static IStoreListener? listener;

    /// <summary>How purchases end: Buy, Decline, Cancel, or a <see cref="PurchaseFailure"/>.</summary>
    public static StandIn Purchases { get; } = new([Buy, Decline, Cancel, .. Enum.GetNames<PurchaseFailure>()]);

    /// <summary>How openings end: Ready, Unavailable, NoProducts or UnknownProgram.</summary>
    public static StandIn Openings { get; } = new([Ready, .. openingFailures]);

    /// <summary>Without one there is nothing to buy.</summary>
    public static Merchant? Merchant { get; set; }

    /// <summary>The game's own sheet in place of the plain window; answers whether the player pays.</summary>
    public static Func<Product, Task<bool>>? Sheet { get; set; }

    public static IReadOnlyList<Product> Products { get; private set; } = [];

    static Store() => StaticState.OnReset(() => (listener, Merchant, Products) = (null, null, []), outlivesRestart: true);

    /// <summary>Starts selling, and tells about payments that are still open.</summary>
    public static void Open(IEnumerable<CatalogueEntry> catalogue, IStoreListener hearer)
    {
        var entries = catalogue.ToArray();
        listener = hearer;
        Run().RunAlone();

        async Task Run()
        {
            await Wait.NextFrame();
            int failure = Merchant == null ? 0 : Array.IndexOf(openingFailures, Openings.Next());
            if (failure >= 0)
            {
                hearer.OpeningFailed(failure, Merchant == null ? "The store has no merchant." : null);
                return;
            }
            Products = [.. entries.Select(entry => new Product(entry, Merchant!.Price(entry.StoreId)))];
            hearer.Opened(Products);
            foreach (var order in book.Value.Open.ToArray())
                if (Products.FirstOrDefault(product => product.StoreId == order.StoreId) is { } product) Tell(product, order);
        }
    }

    /// <summary>Asks the player to pay.</summary>
    public static void Purchase(Product product)
    {
        Run().RunAlone();

        async Task Run()
        {
            string answer = !product.IsAvailable ? nameof(PurchaseFailure.ProductUnavailable)
                : IsOpen(product) ? nameof(PurchaseFailure.ExistingPurchasePending)
                : await Ask(product);
            await Wait.NextFrame();
            if (answer != Buy || IsOpen(product))
            {
                Fail(answer switch
                {
                    Buy => PurchaseFailure.ExistingPurchasePending,
                    Decline => PurchaseFailure.PaymentDeclined,
                    Cancel => PurchaseFailure.UserCancelled,
                    _ => Enum.Parse<PurchaseFailure>(answer),
                });
                return;
            }
            var order = new StoreOrder($"ORDER-{RandomNumberGenerator.GetHexString(16)}", product.StoreId,
                (uint)(Time.Clock.UtcMilliseconds / 1000), RandomNumberGenerator.GetHexString(32, lowercase: true));
            book.Value.Enter(order);
            if (book.Save()) Tell(product, order);
            else
            {
                book.Value.Strike(order);
                Fail(PurchaseFailure.Unknown, "The payment could not be written down.");
            }
        }

        void Fail(PurchaseFailure reason, string? message = null) => listener?.Failed(product, reason, message);
    }

    /// <summary>Settles the open payment of a product.</summary>
    public static void Confirm(Product product)
    {
        product.Receipt = null;
        if (book.Value.Open.RemoveAll(order => order.StoreId == product.StoreId) > 0) book.Save();
    }

    /// <summary>How many payments there have ever been, and how many are still open.</summary>
    internal static JsonObject Describe() => new() { ["paid"] = book.Value.Paid, ["open"] = book.Value.Open.Count };

    static Task<string> Ask(Product product) => Sheet is { } sheet
        ? Purchases.Ask(async () => await sheet(product) ? Buy : Cancel, otherwise: Buy)
        : Purchases.Ask("Test store", $"{product.StoreId}\n{product.PriceText}\nNo real money is taken.", Buy, Decline, Cancel);

    static bool IsOpen(Product product) => book.Value.Open.Exists(order => order.StoreId == product.StoreId);

    static void Tell(Product product, StoreOrder order)
    {
        product.Receipt = Merchant!.Receipt(order);
        if (listener?.Bought(product) == true) Confirm(product);
    }
}
