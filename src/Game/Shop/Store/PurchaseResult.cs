namespace Brasswick.Iap;

/// <summary>How a purchase has ended: with a payment, or with a reason.</summary>
/// <param name="Receipt">The store's proof, for the server.</param>
/// <param name="OrderId">Empty when the receipt can't be read.</param>
public sealed record PurchaseResult(
    EnumResult Result, string ProductId, string Receipt = "", string OrderId = "", string CurrencyCode = "", decimal LocalizedPrice = 0,
    FailReason? FailReason = null);

/// <param name="Code">A <see cref="PurchaseFailureReason"/>, or when the store didn't open, its own number.</param>
public sealed record FailReason(int Code, string Message);
