using Server.Calls;
using static Radu.Velmo.V1.SeasonPassErrorCode;

namespace Server.Services;

/// <summary>The last payment of a season pass.</summary>
sealed class SeasonPassCalls : SeasonPassService.SeasonPassServiceBase
{
    public override Task<SeasonPassRewardFinalBonusResponse> RewardFinalBonus(SeasonPassRewardFinalBonusRequest request, ServerCallContext context)
    {
        var call = Call.Of(context);
        var number = (int)Math.Min(request.SeasonId, int.MaxValue);
        var season = request.EventType == (uint)eGameEventType.SEASON_PASS ? Seasons.Get(call.Tables, eGameEventType.SEASON_PASS, number) : null;
        Refusal.If(season is null, SeasonPassInfomationNotExist);
        Refusal.If(call.Later <= season!.End, SeasonPassEventIsInProgress);
        var record = call.SeasonRecord(eGameEventType.SEASON_PASS, number);
        Refusal.If(record.Settled, SeasonPassFinalBonusAlreadyRewarded);
        // A season that the player has missed owes nothing, not even the reward that needs no points.
        if (record.Entered)
        {
            var bonus = SeasonPassRules.FinalBonus(call.Tables, number, record.Points, record.Premium, record.Claimed);
            SeasonPassRules.Settle(call.Changes, call.Tables, bonus, record.Premium);
            // The clock may have been wrong. Then the season goes on one day, and nothing of this is paid again.
            var paid = SeasonPassRules.Owed(call.Tables, number, record.Points, record.Premium, record.Claimed).Select(row => row.Id);
            record = record with
            {
                Claimed = record.Claimed.Union(paid).ToHashSet(),
                Points = record.Premium ? Math.Min(record.Points, SeasonPassRules.LastLevel(call.Tables, number)) : record.Points,
            };
        }
        call.Save(record with { Settled = true });
        return Task.FromResult(new SeasonPassRewardFinalBonusResponse());
    }
}
