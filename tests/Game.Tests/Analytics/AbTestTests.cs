using System.Diagnostics;
using Brasswick.AbTest;
using Brasswick.Analytics;
using Brasswick.Auth;
using Engine;

namespace Game.Tests.Analytics;

/// <summary>A player gets into an experiment, also one that begins with an event.</summary>
public class AbTestTests : EngineTest
{
    [Fact]
    public void The_service_may_wait_for_an_event_before_it_puts_a_player_into_a_group()
    {
        using var service = new WebService((path, body) => (200,
            path.EndsWith("callback") ? "{}"
            : body.Contains("\"uid\":8") ? """{"data":{"status":"none"}}"""
            : body.Contains("\"watched_event\":\"STAGE_END\"") ? """{"data":{"status":"assigned","abtest_id":5,"abtest_group":"B","abtest_parameters":{"hearts":6},"callback_done":0}}"""
            : """{"data":{"status":"watch_event","watch_events":["STAGE_END"]}}"""));
        Preferences.DeleteAll();
        BwzAuth.Settings = new("app-token", AbTest: service.Address);
        BwzEvent.AppEventInitialize();
        AbTest.Start();
        List<int?> groups = [];
        AbTest.OnAbTest += segment => groups.Add(segment?.AbtestParameters!["hearts"].GetInt32());

        BwzAuth.SetUID(7);
        Pass(() =>
        {
            BwzEvent.ReportCustom("STAGE_END");
            return AbTest.AssignedSegmentData != null;
        });
        Assert.Equal((5, "B"), (AbTest.AssignedSegmentData!.AbtestId, AbTest.AssignedSegmentData.AbtestGroup));
        Assert.Equal(["abtest_id=5", "abtest_group=B"], BwzEvent.InternalValues.All.Select(value => $"{value.Key}={value.Value}"));
        Pass(() => service.Calls.Contains("""/api/abtest/segment/callback application/json {"uid":7,"abtest_id":5}"""));

        BwzAuth.SetUID(8); // somebody else starts anew
        Assert.Null(AbTest.AssignedSegmentData);
        Assert.Empty(BwzEvent.InternalValues.All);
        Assert.Equal([null, 6, null], groups);
    }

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
