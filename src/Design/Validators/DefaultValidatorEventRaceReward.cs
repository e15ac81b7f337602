namespace Brasswick.SpecData.Velmo;

/// <summary>Checks the links of <see cref="EventRaceReward"/> rows.</summary>
public sealed class DefaultValidatorEventRaceReward : IValidator<EventRaceReward>
{
    public bool Validate(EventRaceReward data, ISpecDataManager manager) =>
        manager.ServerItem.Leads(data.ItemId, "EventRaceReward (ItemId)에서 참조하는 ServerItem값이 없습니다 : {0}");
}
