using Brasswick.Analytics;
using Brasswick.Iap;

// Real money.
public static partial class LogManager
{
    /// <param name="price">In dollars, with two decimals.</param>
    public static void IN_APP_PURCHASE(string price, string at, string at_detail, string at_loc, string shop_id, string order_id) =>
        Report(nameof(IN_APP_PURCHASE), ("price", price), ("at", at), ("at_detail", at_detail), ("at_loc", at_loc), ("shop_id", shop_id),
            ("type", "cash"), ("order_id", order_id));

    public static void inapp_purchase_failed(PurchaseFailureReason reason, string at, string id, string? order_id) =>
        Guard(nameof(inapp_purchase_failed), () =>
        {
            SetCustomFixedValue();
            BwzEvent.ReportInAppPurchaseFailed(reason, id, at, order_id);
        });

    /// <summary>An offer was shown: by the game itself, or because the player asked.</summary>
    public static void IAP_POPUP_OPEN(bool isAuto, string shop_id, bool isBought) =>
        Report(nameof(IAP_POPUP_OPEN), ("reason", isAuto ? "auto" : "click"), ("type", "purchase_pop"), ("id", shop_id), ("shop_id", shop_id),
            ("purchase", isBought ? "1" : "0"));

    public static void PURCHASE_BUTTON_CLICKED(string shop_id, string at_loc, string at_detail) =>
        Report(nameof(PURCHASE_BUTTON_CLICKED), ("shop_id", shop_id), ("at_loc", at_loc), ("at_detail", at_detail));
}
