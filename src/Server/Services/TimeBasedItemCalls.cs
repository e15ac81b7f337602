using Server.Calls;

namespace Server.Services;

/// <summary>Hearts that have come back by themselves.</summary>
sealed class TimeBasedItemCalls : TimeBasedItemService.TimeBasedItemServiceBase
{
    /// <summary>A client whose clock is ahead gets the next heart so many seconds early.</summary>
    const uint Early = 5;

    public override Task<TimeBasedItemSyncResponse> Sync(TimeBasedItemSyncRequest request, ServerCallContext context)
    {
        var call = Call.Of(context);
        var hearts = Due(call, call.Now);
        if (hearts == 0) hearts = Math.Min(1, Due(call, call.Now + Early));
        call.Changes.Grant((int)eItem.HEART, hearts);
        return Task.FromResult(new TimeBasedItemSyncResponse());
    }

    static uint Due(Call call, uint time)
    {
        var heart = call.Record<HeartRecord>(eItem.HEART);
        var interval = (uint)call.Tables.Whole(eOption.HEART_CHARGE_INTERVAL_SEC);
        return HeartRules.Due(call.Count(eItem.HEART), HeartRules.Cap(call.Tables, heart, call.Now), heart.HeartChargeStartedAt, time, interval);
    }
}
