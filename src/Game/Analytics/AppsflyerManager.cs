using System.Globalization;
using Engine;

/// <summary>Tells the campaigns which of their players come, stay, pay and watch.</summary>
public static class AppsflyerManager
{
    const string Installed = "af_install";

    /// <summary>A start of the game, and the first one of all.</summary>
    public static void AppsflyerInit()
    {
        if (!Preferences.Has(Installed))
        {
            Preferences.Set(Installed, 1);
            Send(Installed);
        }
        Send("af_login");
    }

    /// <param name="price">In the currency of the store.</param>
    public static void SendPurchaseEvent(string currency, decimal price, string orderId, string receipt) =>
        SendPurchase("af_purchase", currency, price, orderId, receipt);

    /// <inheritdoc cref="SendPurchaseEvent"/>
    public static void SendFirstTimePurchaseEvent(string currency, decimal price, string orderId, string receipt) =>
        SendPurchase("af_first_time_purchase", currency, price, orderId, receipt);

    public static void SendStoreOpenEvent() => Send("bw_open_store");

    /// <summary>A player has come back so many days after the first start.</summary>
    public static void SendRetentionEvent(int day) => Send($"bw_retention_d{day}");

    /// <summary>A player tries this stage for the first time.</summary>
    public static void SendStageStartEvent(int stage) => Send($"bw_stage_start_{stage}");

    /// <summary>Somebody has paid for an advert being seen.</summary>
    /// <param name="adType">"rewarded" or "interstitial".</param>
    public static void SendAdViewEvent(string adType, string networkName, string currencyCode, double revenue) =>
        Send("af_ad_view", ("af_adrev_ad_type", adType), ("af_adrev_network_name", networkName), ("af_currency", currencyCode),
            ("af_revenue", Text(revenue)));

    /// <summary>A player has tapped an advert or seen it; the campaigns count several steps for either.</summary>
    /// <param name="steps">Such as "rv_requested".</param>
    public static void SendAdEvents(string adType, string networkName, params ReadOnlySpan<string> steps)
    {
        foreach (string step in steps) Send($"bw_ad_{step}", ("ad_type", adType), ("ad_rev_network_name", networkName));
    }

    static void SendPurchase(string name, string currency, decimal price, string orderId, string receipt) =>
        Send(name, ("af_currency", currency), ("af_revenue", Text(price)), ("af_quantity", "1"), ("af_order_id", orderId), ("af_receipt_id", receipt));

    static void Send(string name, params IEnumerable<(string Key, string Value)> values) =>
        Recorder.Attribution.Send(name, values.Select(value => KeyValuePair.Create(value.Key, (object?)value.Value)));

    static string Text(IFormattable number) => number.ToString(null, CultureInfo.InvariantCulture);
}
