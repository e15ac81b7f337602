namespace Brasswick.Iap;

/// <summary>Why nothing was bought: the reasons that a store gives, under its numbers, and three of our own.</summary>
public enum PurchaseFailureReason
{
    PurchasingUnavailable, ExistingPurchasePending, ProductUnavailable, SignatureInvalid, UserCancelled, PaymentDeclined, DuplicateTransaction, Unknown,
    NotInitialize, NotAvailable, OccurException,
}
