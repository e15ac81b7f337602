using Brasswick.gRPC;
using Design.Rules;
using Radu.Velmo.V1;

namespace KR315.gRPC.Velmo;

/// <summary>The daily gift.</summary>
[GrpcService(typeof(AttendanceService.AttendanceServiceClient))]
public sealed class GrpcAttendanceService : GrpcAttendanceServiceCore
{
    /// <param name="rewardedAt">Now, in Unix seconds.</param>
    public Task<AttendanceRewardResponse> RewardAsync(string rewardId, uint rewardedAt, string at, string atDetail) =>
        Predict(new AttendanceRewardRequest { AttendanceRewardId = rewardId }, RewardAsync, changes =>
        {
            var gift = Facade.Spec.Tables.AttendanceReward[rewardId] ?? throw new InvalidOperationException($"There is no daily gift {rewardId}.");
            changes.Grant((eItem)gift.ItemId, (uint)gift.ItemCount, at, atDetail);
            changes.Grant(eItem.ATTENDANCE_INFO, 1, at, atDetail);
            changes.SetRecord((int)eItem.ATTENDANCE_INFO, new AttendanceRecord { RewardId = rewardId, RewardedAt = rewardedAt });
        });
}
