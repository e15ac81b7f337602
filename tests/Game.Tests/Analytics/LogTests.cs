using System.Text.Json.Nodes;
using Brasswick.Analytics;
using Engine;
using Game.Tests.Player;
using KR315.gRPC.Velmo;

namespace Game.Tests.Analytics;

/// <summary>What the game says about its players.</summary>
public class LogTests : PlayerTest
{
    [Fact]
    public void Every_report_says_how_the_player_stands()
    {
        BwzEvent.AppEventInitialize();
        LogManager.LOGIN();
        Enter();
        Data.Shop.AddTotalPurchasePrice(1234.5f);
        (Facade.IsGameStart, Facade.stage) = (true, 3);
        Clock.Advance(1.1); // sends what has gathered so far
        Frame();
        Recorder.Collector.Reports.Clear();
        LogManager.ISSUE_CHECK("Test");
        BwzEvent.FlushBuffer();

        var report = JsonNode.Parse(Recorder.Collector.Reports.Entries[^1]["body"]!)![0]!["data"]!;
        var said = report["event_params"]!.AsObject();
        Assert.Equal(
            "store_market user_id player_id server pay_count pay_amount ad_count total_play_time total_session_count daily_visit_count best_stage "
            + "current_stage time_stamp_day current_spec_id ab_test_tag current_coin current_heart type",
            string.Join(' ', said.Select(value => value.Key)));
        Assert.Equal(
            $"ISSUE_CHECK {GrpcManager.Uid} {GrpcManager.Uid} WW 1,234.50 1 3 {Amount(eItem.GOLD)}",
            $"{report["event_name"]} {said["user_id"]} {said["player_id"]} {said["server"]} {said["pay_amount"]} {said["best_stage"]} {said["current_stage"]} {said["current_coin"]}");
    }

    [Fact]
    public void Campaigns_hear_of_an_installation_once()
    {
        Recorder.Attribution.Reports.Clear();
        AppsflyerManager.AppsflyerInit();
        AppsflyerManager.AppsflyerInit();
        Assert.Equal(["af_install", "af_login", "af_login"], Recorder.Attribution.Reports.Entries.Select(report => report.Name));
    }
}
