using Brasswick.Analytics.Data;
using Brasswick.Auth;
using Engine;

namespace Brasswick.Analytics.Feature;

/// <summary>The way to the collector. What can't be sent is lost: nobody's play waits for a report.</summary>
static class NetDispatcher
{
    const string RecordsPage = "stream.php", SettingsPage = "spec.php";
    const float RetryDelay = 1;

    /// <summary>Sends a record at once. True when the collector has taken it.</summary>
    public static async Task<bool> Post(ReqBase record) => await RequestPost(RecordsPage, Sign(record), 1) != null;

    /// <summary>Sends a record from whatever thread reports it.</summary>
    public static void PostAsync(ReqBase record) => Send(RecordsPage, Sign(record)).RunAlone();

    /// <summary>Sends signed records together.</summary>
    public static Task PostBatch(IEnumerable<string> records, int maxTryCount) => RequestPost(RecordsPage, $"[{string.Join(',', records)}]", maxTryCount);

    /// <summary>Asks how the collector wants to be told; null when it does not answer.</summary>
    public static Task<string?> AskForSettings() => RequestPost(SettingsPage, BwzEventJson.Write(new { token = BwzAuth.Token }), 1);

    public static string Sign(ReqBase record, IEnumerable<KeyValuePair<string, string>>? customParams = null) =>
        Crypto.GetCryptoJson(BwzEventJson.ConvertJson(record, customParams));

    /// <summary>The collector's answer; null without a network, or when all tries have failed.</summary>
    static async Task<string?> RequestPost(string page, string text, int maxTryCount)
    {
        if (!Engine.Network.IsReachable) return null;
        for (int tries = 0; tries < maxTryCount; tries++)
        {
            if (tries > 0) await Wait.RealSeconds(RetryDelay);
            if (await Send(page, text) is { Succeeded: true } answer) return answer.Text;
        }
        return null;
    }

    /// <summary>A build that names no collector keeps its reports on this machine.</summary>
    static Task<WebAnswer> Send(string page, string text)
    {
        if (BwzAuth.Settings.Collector is { Length: > 0 } address) return Web.Post(address + page, text);
        Recorder.Collector.Send(page, [new("body", text)]);
        return Task.FromResult(new WebAnswer(true, 200, "{}"u8.ToArray()));
    }
}
