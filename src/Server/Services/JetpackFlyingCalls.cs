using Server.Calls;
using static Radu.Velmo.V1.JetpackFlyingErrorCode;

namespace Server.Services;

/// <summary>A lost stage brings the flight down to the last level reached.</summary>
sealed class JetpackFlyingCalls : JetpackFlyingService.JetpackFlyingServiceBase
{
    public override Task<JetpackFlyingFailResponse> Fail(JetpackFlyingFailRequest request, ServerCallContext context)
    {
        var call = Call.Of(context);
        var season = call.OpenSeason(eGameEventType.JETPACK) ?? throw Refusal.With(JetpackFlyingNotStarted);
        var record = call.SeasonRecord(season.Event, season.Number);
        var levels = Seasons.Ladders(call.Tables, season.Event, season.Number).Take(1).SelectMany(ladder => ladder);
        call.Save(record with
        {
            Points = levels.Select(level => level.RequiredPoint).Where(points => points <= record.Points).DefaultIfEmpty(0).Max(),
        });
        return Task.FromResult(new JetpackFlyingFailResponse());
    }
}
