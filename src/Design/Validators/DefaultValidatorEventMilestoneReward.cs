namespace Brasswick.SpecData.Velmo;

/// <summary>Checks the links of <see cref="EventMilestoneReward"/> rows.</summary>
public sealed class DefaultValidatorEventMilestoneReward : IValidator<EventMilestoneReward>
{
    public bool Validate(EventMilestoneReward data, ISpecDataManager manager) =>
        manager.ServerItem.Leads(data.ItemId, "EventMilestoneReward (ItemId)에서 참조하는 ServerItem값이 없습니다 : {0}");
}
