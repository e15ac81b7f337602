namespace Brasswick.SpecData.Velmo;

/// <summary>Checks the links of <see cref="ServerShopReward"/> rows.</summary>
public sealed class DefaultValidatorServerShopReward : IValidator<ServerShopReward>
{
    public bool Validate(ServerShopReward data, ISpecDataManager manager) =>
        manager.ServerItem.Leads(data.ItemId, "ServerShopReward (ItemId)에서 참조하는 ServerItem값이 없습니다 : {0}");
}
