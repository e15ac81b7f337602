namespace Engine;

/// <summary>Why nothing was bought. The numbers are those that stores give.</summary>
public enum PurchaseFailure
{
    PurchasingUnavailable, ExistingPurchasePending, ProductUnavailable, SignatureInvalid, UserCancelled, PaymentDeclined, DuplicateTransaction, Unknown,
}
