namespace Engine;

/// <summary>Hears what the store has to say; on the main thread, never within a call to the store.</summary>
public interface IStoreListener
{
    void Opened(IReadOnlyList<Product> products);

    /// <param name="reason">0 no purchases on this machine, 1 nothing to sell, 2 the program is unknown.</param>
    void OpeningFailed(int reason, string? message);

    /// <summary>A payment has gone through, now or in an earlier run.</summary>
    /// <returns>True when that settles it. Otherwise it stays open, and is told again after the next opening, until it is confirmed.</returns>
    bool Bought(Product product);

    void Failed(Product product, PurchaseFailure reason, string? message);
}
