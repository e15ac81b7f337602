using Server.Calls;
using static Radu.Velmo.V1.MainStageErrorCode;

namespace Server.Services;

/// <summary>The points that a cleared stage earns for the live events.</summary>
static class EventPoints
{
    const uint MostStars = 3;
    /// <summary>A boost doubles the tickets of a stage.</summary>
    const uint MostTickets = 8;

    public static void Add(Call call, IReadOnlyCollection<MilestoneItem> points)
    {
        foreach (var items in points.GroupBy(item => (eGameEventType)item.EventType))
        {
            var kind = items.Key;
            var most = kind switch
            {
                eGameEventType.SEASON_PASS => MostStars,
                eGameEventType.MILESTONE => MostTickets,
                eGameEventType.JETPACK => 1u,
                _ => throw Refusal.With(MainStageInvalidMilestoneItemId),
            };
            var count = call.Limit((uint)Math.Min(items.Sum(item => (long)item.Count), uint.MaxValue), most, $"points for {kind}");
            if (call.OpenSeason(kind) is { } season)
            {
                var record = call.SeasonRecord(kind, season.Number);
                call.Save(record with { Points = record.Points + (int)count });
            }
            else
            {
                call.Log.Note($"{count} points for {kind}, which is closed");
            }
        }
    }
}
