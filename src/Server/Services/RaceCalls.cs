using System.Security.Cryptography;
using Server.Calls;
using static Radu.Velmo.V1.RaceErrorCode;

namespace Server.Services;

/// <summary>A race through the next stages against simulated opponents; the game runs it, the server starts and pays it.</summary>
sealed class RaceCalls : RaceService.RaceServiceBase
{
    const uint HighestTier = 2;
    /// <summary>The game adds the number of an opponent to the seed.</summary>
    const int HighestSeed = int.MaxValue - 100;

    /// <summary>The stages to win.</summary>
    public static int Levels(RaceRecord race) => Amounts.RaceLevels((int)race.Stage + 1);

    public override Task<RaceStartResponse> Start(RaceStartRequest request, ServerCallContext context)
    {
        var call = Call.Of(context);
        var season = call.OpenSeason(eGameEventType.RACE) ?? throw Refusal.With(RaceNotAvailable);
        var tier = Math.Min(call.SeasonRecord(season.Event, season.Number).RacesWon, HighestTier);
        var personas = Opponents.DrawPersonas(call.Tables, tier);
        call.Take(eItem.RACE_INFO, call.Count(eItem.RACE_INFO));
        call.SetRecord(eItem.RACE_INFO, new RaceRecord
        {
            StartedAt = call.Now,
            IsInProgress = true,
            Stage = tier,
            PersonaIds = personas,
            ProfileSources = Opponents.Draw(call.Tables, personas.Count, withPictures: false),
            Seed = RandomNumberGenerator.GetInt32(HighestSeed),
            SeasonId = (uint)season.Number,
        });
        return Task.FromResult(new RaceStartResponse());
    }

    public override Task<RaceFailResponse> Fail(RaceFailRequest request, ServerCallContext context)
    {
        var call = Call.Of(context);
        var race = call.Record<RaceRecord>(eItem.RACE_INFO);
        Refusal.If(race.StartedAt == 0, RaceNotStarted);
        call.SetRecord(eItem.RACE_INFO, race with { FailedAt = call.Now, IsInProgress = false });
        return Task.FromResult(new RaceFailResponse());
    }

    public override Task<RaceClearResponse> Clear(RaceClearRequest request, ServerCallContext context)
    {
        var call = Call.Of(context);
        var race = call.Record<RaceRecord>(eItem.RACE_INFO);
        Refusal.If(race.ClearedAt != 0, RaceAlreadyCleared);
        Refusal.If(!race.IsInProgress, RaceNotStarted);
        Refusal.If(call.Count(eItem.RACE_INFO) < Levels(race), RaceInvalidWinCount);
        // The game keeps a prize for whoever stays away for long.
        Refusal.If(Seasons.Get(call.Tables, eGameEventType.RACE, (int)race.SeasonId) is null, RaceIsExpired);

        foreach (var reward in call.Tables.EventRaceReward.GetByStage((int)race.Stage)) call.Changes.Grant(reward.ItemId, (uint)reward.ItemCount);
        var record = call.SeasonRecord(eGameEventType.RACE, (int)race.SeasonId);
        call.Save(record with { RacesWon = Math.Max(record.RacesWon, race.Stage + 1) });
        call.SetRecord(eItem.RACE_INFO, race with { ClearedAt = call.Now, IsInProgress = false });
        return Task.FromResult(new RaceClearResponse());
    }
}
