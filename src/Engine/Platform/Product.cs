namespace Engine;

public enum ProductType { Consumable, NonConsumable, Subscription }

/// <summary>What the program wants to sell: an id of its own and the one the store knows it by.</summary>
public readonly record struct CatalogueEntry(string Id, ProductType Type, string StoreId);

/// <summary>What the store has on offer.</summary>
public sealed class Product(CatalogueEntry entry, decimal? price)
{
    public string Id => entry.Id;
    public ProductType Type => entry.Type;
    public string StoreId => entry.StoreId;

    /// <summary>The store lists what it has no price for, but does not sell it.</summary>
    public bool IsAvailable => price != null;

    public decimal Price => price ?? 0;
    public string Currency => "USD";
    public string PriceText => price is { } known ? string.Create(System.Globalization.CultureInfo.InvariantCulture, $"${known:0.00}") : "";

    /// <summary>Proof of the payment that is still open; null when there is none.</summary>
    public string? Receipt { get; internal set; }
}
