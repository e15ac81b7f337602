using System.Globalization;
using Brasswick.Analytics.Data;
using Brasswick.Analytics.Feature;
using Brasswick.Analytics.Util;
using Brasswick.Auth;
using Brasswick.Iap;
using Engine;

namespace Brasswick.Analytics;

// What can be reported. Before the client is ready, or when the collector does not want it, a report is dropped.
public static partial class BwzEvent
{
    /// <summary>An event of the game. It waits for others, and they go together.</summary>
    public static void ReportCustom(string eventName, IEnumerable<KeyValuePair<string, object?>>? customParams = null)
    {
        if (!Initialized || !HasState(EnumEventState.Operation)) return;
        var record = new ReqCustom(eventName);
        BufferDispatcher.Add(NetDispatcher.Sign(record, DictParamHelper.Assign(customParams)));
        RequestEventHandler?.Invoke(record);
    }

    public static void ReportProgress(int step, bool isFirstPlay) => Report(EnumEventState.EndOperation, () => new ReqProgress(step, isFirstPlay));

    public static void ReportPlayCount(string? type)
    {
        if (!string.IsNullOrEmpty(type)) Report(EnumEventState.EndOperation, () => new ReqPlayCount(type));
    }

    /// <summary>Only the first start of a version on a device tells how long it took.</summary>
    public static void ReportLoadingProgress(int step, float cumulativeSuccessResponseTime, int cumulativeSuccessCount, int cumulativeFailCount)
    {
        if (!UIDManager.IsDeviceVersionFirstByDeviceUniqueIdentifier) return;
        Report(EnumEventState.Operation, () => new ReqLoadingProgress(
            Device.Model, 0, step, cumulativeSuccessResponseTime.ToString("F4", CultureInfo.InvariantCulture), cumulativeSuccessCount,
            cumulativeFailCount, Engine.Network.IsLocalLink, BwzAuth.UID, AppStartCount, UIDManager.IsDeviceFirstLogin, $"{Device.Language}"));
    }

    public static void ReportGeneratedUID(long uid) => Report(EnumEventState.EndOperation, () => new ReqGeneratedUID(uid));

    public static void ReportGeneratedServerUID(long server_uid, string server) =>
        Report(EnumEventState.EndOperation, () => new ReqGeneratedServerUID(server_uid, server));

    public static void ReportInAppPurchase(string order_id, string product_id, string currency_code, double currency_price, string receipt) =>
        Report(EnumEventState.EndOperation, () => new ReqInappPurchase(
            order_id, product_id, currency_code, currency_price.ToString(CultureInfo.InvariantCulture), receipt));

    public static void ReportInAppPurchaseFailed(PurchaseFailureReason reason, string item_id, string at, string? order_id) =>
        Report(EnumEventState.EndOperation, () => new ReqInappPurchaseFailed(order_id ?? "", $"{reason}", at, item_id));

    // From any thread.

    public static void ReportAdStartThread(BrasswickAdInfo adInfo) => ReportAd("ad_start", adInfo);
    public static void ReportAdClickedThread(BrasswickAdInfo adInfo) => ReportAd("ad_clicked", adInfo);
    public static void ReportAdRewardThread(BrasswickAdInfo adInfo) => ReportAd("ad_reward", adInfo);
    public static void ReportAdRevenuePaidThread(BrasswickAdInfo adInfo) => ReportAd("ad_revenue_paid", adInfo);

    static void ReportAd(string name, BrasswickAdInfo adInfo)
    {
        if (!Initialized || !HasState(EnumEventState.EndOperation)) return;
        var record = new ReqAd(name, adInfo);
        NetDispatcher.PostAsync(record);
        MainThread.Post(() => RequestEventHandler?.Invoke(record));
    }

    static void Report(EnumEventState kind, Func<ReqBase> make)
    {
        if (!Initialized || !HasState(kind)) return;
        var record = make();
        NetDispatcher.Post(record).RunAlone();
        RequestEventHandler?.Invoke(record);
    }
}
