namespace Brasswick.SpecData.Velmo;

/// <summary>Checks the links of <see cref="AttendanceReward"/> rows.</summary>
public sealed class DefaultValidatorAttendanceReward : IValidator<AttendanceReward>
{
    public bool Validate(AttendanceReward data, ISpecDataManager manager) =>
        manager.ServerItem.Leads(data.ItemId, "AttendanceReward (ItemId)에서 참조하는 ServerItem값이 없습니다 : {0}");
}
