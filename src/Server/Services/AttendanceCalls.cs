using Server.Calls;
using static Radu.Velmo.V1.AttendanceErrorCode;

namespace Server.Services;

/// <summary>The daily gift.</summary>
sealed class AttendanceCalls : AttendanceService.AttendanceServiceBase
{
    public override Task<AttendanceRewardResponse> Reward(AttendanceRewardRequest request, ServerCallContext context)
    {
        var call = Call.Of(context);
        var gift = call.Tables.AttendanceReward[request.AttendanceRewardId] ?? throw Refusal.With(AttendanceInvalidRewardId);
        var last = call.Record<AttendanceRecord>(eItem.ATTENDANCE_INFO);
        Refusal.If(GameTime.Day(call.Later) <= GameTime.Day(last.RewardedAt), AttendanceAlreadyRewarded);
        call.Changes.Grant(gift.ItemId, (uint)gift.ItemCount);
        call.Changes.Grant((int)eItem.ATTENDANCE_INFO, 1);
        call.SetRecord(eItem.ATTENDANCE_INFO, new AttendanceRecord { RewardId = gift.Id, RewardedAt = call.Now });
        return Task.FromResult(new AttendanceRewardResponse());
    }
}
