using System.Diagnostics;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;
using Brasswick.Analytics;
using Brasswick.Analytics.Feature;
using Brasswick.Auth;
using Brasswick.Iap;
using Engine;

namespace Game.Tests.Analytics;

/// <summary>What reaches the event collector, letter for letter, and what does not.</summary>
public class CollectorTests : EngineTest
{
    const string Secret = "salt-süß";

    static readonly BrasswickAdInfo advert = new(EnumAdType.rewarded, EnumAdMediation.AppLovin, "Netz <1>/ü", "ab12", " ", .01);

    public CollectorTests()
    {
        Preferences.DeleteAll();
        Network.Server = "localhost";
        BwzAuth.Settings = new("app-token", CollectorSecret: Secret);
    }

    static IReadOnlyList<string> Bodies => [.. Recorder.Collector.Reports.Entries.Select(report => report["body"]!)];

    static void Start()
    {
        BwzEvent.AppEventInitialize();
        Recorder.Collector.Reports.Clear();
    }

    /// <summary>What the single records since then were about.</summary>
    static string[] Contents() => [.. Bodies.Select(body => JsonNode.Parse(body)!["data"]!).Select(record => $"{record["event_name"]} {Plain(record["event_params"]!)}")];

    static string Plain(JsonNode node) => node.ToJsonString(new() { Encoder = System.Text.Encodings.Web.JavaScriptEncoder.UnsafeRelaxedJsonEscaping });

    [Fact]
    public void A_record_is_signed_as_it_is_sent()
    {
        Start();
        BwzEvent.SetUID(42);
        BwzEvent.SetCustomFixedValue("server", "WW");
        BwzEvent.SetCustomFixedValue("Stage", 7);
        BwzEvent.SetCustomFixedValue("PLATFORM", "is taken");
        BwzEvent.ReportAdStartThread(advert);
        BwzEvent.ReportCustom("STAGE_END", [new("step", 1), new("Step", 2.5), new("bundle_id", "is taken"), new("Stage", null)]);
        BwzEvent.FlushBuffer();

        string common = $$""" "token":"app-token","device_id":"{{Device.Id}}","custom_user_id":42,"bundle_id":"engine","app_version":"0.0.0","platform":"android" """.Trim();
        string single = $$$"""{"event_params":{"ad_type":"rewarded","mediation":"AppLovin","ad_network":"Netz <1>/ü","ad_unit_id":"ab12","ad_placement":"","revenue":0.01,"store_market":"google","server":"WW","Stage":"7"},"event_name":"ad_start",{{{common}}}}""";
        string custom = $$$"""{"event_name":"STAGE_END",{{{common}}},"event_params":{"store_market":"google","server":"WW","Stage":"","Step":"2.5"}}""";
        Assert.Equal([Signed(single), $"[{Signed(custom)}]"], Bodies);

        static string Signed(string data) =>
            $$"""{"hash":"{{Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(Secret + data)))}}","data":{{data}}}""";
    }

    [Fact]
    public void Each_kind_of_record_has_its_own_content()
    {
        Start();
        Clock.Advance(90);
        Frame();
        Recorder.Collector.Reports.Clear();
        BwzAuth.SetUID(7);
        BwzEvent.ReportProgress(3, true);
        BwzEvent.ReportPlayCount("");
        BwzEvent.ReportPlayCount("all");
        BwzEvent.ReportLoadingProgress(2, 1.5f, 4, 0);
        BwzEvent.ReportGeneratedUID(5);
        BwzEvent.ReportGeneratedServerUID(6, "WW");
        BwzEvent.ReportInAppPurchase("o1", "gold", "EUR", 1234.5, "paper");
        BwzEvent.ReportInAppPurchaseFailed(PurchaseFailureReason.UserCancelled, "gold", "shop", null);
        string market = "\"store_market\":\"google\"}";
        Assert.Equal(
        [
            $$"""user_info {"store_country":"","network_code":0,{{market}}""",
            $$"""progress {"step":3,"init":true,"device_model":"{{Device.Model}}","network_code":0,"is_wifi":true,"total_play_time_sec":90,{{market}}""",
            $$"""play_count {"type":"all",{{market}}""",
            $$"""loading_progress {"device_model":"{{Device.Model}}","network_code":0,"step":2,"success_response_time":"1.5000","success_count":4,"fail_count":0,"is_wifi":true,"uid":7,"app_start_count":1,"device_first_login":true,"locale":"{{Device.Language}}",{{market}}""",
            $$"""generated_user_id {"uid":5,{{market}}""",
            $$"""generated_server_id {"server_uid":6,"server":"WW",{{market}}""",
            $$"""inapp_purchase {"order_id":"o1","product_id":"gold","currency_code":"EUR","currency_price":"1234.5","receipt":"paper",{{market}}""",
            $$"""inapp_purchase_failed {"order_id":"","reason":"UserCancelled","at":"shop","id":"gold",{{market}}""",
        ], Contents());
    }

    [Theory]
    [InlineData(0, "")]
    [InlineData(1, "play_count ad_clicked CUSTOM")]
    [InlineData(2, "play_count ad_clicked")]
    [InlineData(3, "")]
    public void The_collector_says_what_it_wants(int state, string expected)
    {
        Preferences.Set("AnalyticsAppEnabled-1234", state);
        Network.IsCutOff = true; // its settings don't arrive
        Start();
        Network.IsCutOff = false;
        BwzEvent.ReportPlayCount("all");
        BwzEvent.ReportAdClickedThread(advert);
        BwzEvent.ReportCustom("CUSTOM");
        Frame(1.1);
        Assert.Equal(expected, string.Join(' ', Bodies.Select(body => JsonNode.Parse(body)!).Select(body => (body as JsonArray)?[0] ?? body)
            .Select(body => $"{body["data"]!["event_name"]}")));
    }

    [Theory]
    [InlineData("DEU", "DE")]
    [InlineData("zwe", "ZW")]
    [InlineData("XYZ", "")]
    [InlineData(null, "")]
    public void Countries_are_known_by_both_codes(string? three, string two) => Assert.Equal(two, Country.Convert3To2(three));

    [Fact]
    public void Events_wait_for_each_other_but_not_for_long()
    {
        Start();
        for (int i = 0; i < 12; i++) BwzEvent.ReportCustom($"E{i}");
        Assert.Equal([10], Sizes());
        Frame(1.1);
        Frame(1.1);
        Assert.Equal([10, 2], Sizes());
        BwzEvent.ReportCustom("LAST");
        BwzEvent.FlushBuffer();
        Assert.Equal([10, 2, 1], Sizes());

        static int[] Sizes() => [.. Bodies.Select(body => JsonNode.Parse(body)!.AsArray().Count)];
    }

    /// <summary>A collector that refuses every record and wants events one by one.</summary>
    [Theory]
    [InlineData("""{"buffer":1,"try":2}""", 2)]
    [InlineData("""{"buffer":1,"try":"many"}""", 0)]
    public void Batches_are_tried_again_and_settings_are_taken_whole(string settings, int tries)
    {
        const string Records = "/stream.php application/json ";
        using var collector = new WebService((path, _) => (path == "/spec.php" ? 200 : 500, settings));
        BwzAuth.Settings = new("app-token", collector.Address);
        BwzEvent.AppEventInitialize();
        Pass(() => Count(Records + "{") == 2 && Count("""/spec.php application/json {"token":"app-token"}""") == 1);
        BwzEvent.ReportCustom("E");
        Pass(() => Count(Records + "[") == tries);
        Assert.Equal(0, Preferences.Get("AnalyticsDeviceSpecInfo-1234", 0)); // tried again at the next start

        int Count(string start) => collector.Calls.Count(call => call.StartsWith(start));

        void Pass(Func<bool> condition)
        {
            for (var patience = Stopwatch.StartNew(); !condition() && patience.Elapsed.TotalSeconds < 30;)
            {
                Frame(.01);
                Thread.Sleep(2);
            }
            Assert.True(condition());
        }
    }

    [Fact]
    public void Settings_that_can_not_be_read_stop_nobody()
    {
        string file = Path.Combine(AppContext.BaseDirectory, "BrasswickAuth.json");
        File.WriteAllText(file, """{"Token":"app-token",}""");
        try
        {
            BwzAuth.ReloadDomain();
            Assert.Null(BwzAuth.Token);
        }
        finally { File.Delete(file); }
        Assert.Contains("BrasswickAuth.json", $"{Assert.Single(Errors).Context}");
        TakeOut("trailing comma");
    }

    [Fact]
    public void Adverts_report_from_any_thread_and_nothing_gets_lost()
    {
        const int count = 10_000;
        Start();
        for (int i = 0; i < 16; i++) BwzEvent.SetCustomFixedValue($"fixed{i}", i);
        int heard = 0, elsewhere = 0;
        BwzEvent.RequestEventHandler += _ =>
        {
            heard++;
            if (!MainThread.IsCurrent) elsewhere++;
        };
        var reporting = Task.Run(() => Parallel.For(0, count, _ => BwzEvent.ReportAdRevenuePaidThread(advert)));
        for (int i = 0; !reporting.IsCompleted; i++) BwzEvent.SetCustomFixedValue($"fixed{i % 16}", i);
        Frame();

        Assert.Equal((count, 0, count), (heard, elsewhere, Recorder.Collector.Reports.Count));
        Assert.All(Bodies, body =>
        {
            var values = JsonNode.Parse(body)!["data"]!["event_params"]!.AsObject();
            Assert.Equal(16, values.Count(value => value.Key.StartsWith("fixed") && value.Value!.ToString() != ""));
        });
    }
}
