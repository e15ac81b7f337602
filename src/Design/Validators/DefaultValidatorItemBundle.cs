namespace Brasswick.SpecData.Velmo;

/// <summary>Checks the links of <see cref="ItemBundle"/> rows.</summary>
public sealed class DefaultValidatorItemBundle : IValidator<ItemBundle>
{
    public bool Validate(ItemBundle data, ISpecDataManager manager) =>
        manager.ServerItem.Leads(data.BundleId, "ItemBundle (BundleId)에서 참조하는 ServerItem값이 없습니다 : {0}")
        & manager.ServerItem.Leads(data.ItemId, "ItemBundle (ItemId)에서 참조하는 ServerItem값이 없습니다 : {0}");
}
