using System.Text.Json.Nodes;
using Brasswick.Analytics;
using Engine;

namespace Dunnick.HoleBattle;

/// <summary>What the event collector hears of a battle.</summary>
public sealed class ReportTests : BattleTest
{
    [Fact]
    public void The_end_of_a_battle_says_all_that_the_end_of_a_match_stage_does()
    {
        BwzEvent.AppEventInitialize();
        Play(1);
        Battle.SendAppEventStageEnd("fail", eFailType.TIMEOUT);
        AppEventHelper.SendAppEventStageEndForceQuit(); // of a match stage
        BwzEvent.FlushBuffer();
        string[][] said =
        [
            .. JsonNode.Parse(Recorder.Collector.Reports.Entries[^1]["body"]!)!.AsArray().TakeLast(2)
                .Select(report => report!["data"]!["event_params"]!.AsObject().Select(value => value.Key).ToArray()),
        ];
        Assert.Empty(said[1].Except(said[0]));
    }
}
