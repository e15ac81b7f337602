using Server.Calls;
using static Radu.Velmo.V1.MainStageErrorCode;

namespace Server.Services;

/// <summary>The points that a cleared stage earns for the live events.</summary>
internal static class EventPoints
{
    public static void Add(Call call, IReadOnlyCollection<MilestoneItem> points)
    {
        foreach (var item in points)
        {
            // The stars of the stage, its tickets which a boost doubles, and one flight.
            var (least, most) = (eGameEventType)item.EventType switch
            {
                eGameEventType.SEASON_PASS => (0, 3),
                eGameEventType.MILESTONE => (0, 8),
                eGameEventType.JETPACK => (1, 1),
                _ => throw Refusal.With(MainStageInvalidMilestoneItemId),
            };
            Refusal.If(item.Count < least || item.Count > most, MainStageMilestoneItemMaxCountExceeded);
        }
        Refusal.If(points.DistinctBy(item => item.EventType).Count() < points.Count, MainStageMilestoneItemMaxCountExceeded);

        foreach (var item in points)
        {
            var kind = (eGameEventType)item.EventType;
            if (call.OpenSeason(kind) is { } season)
            {
                var record = call.SeasonRecord(kind, season.Number);
                call.Save(record with { Points = record.Points + (int)item.Count });
            }
            else
            {
                call.Log.Note($"{item.Count} points for {kind}, which is closed");
            }
        }
    }
}
