namespace Brasswick.SpecData.Velmo;

/// <summary>Checks the links of <see cref="ServerShopConsume"/> rows.</summary>
public sealed class DefaultValidatorServerShopConsume : IValidator<ServerShopConsume>
{
    public bool Validate(ServerShopConsume data, ISpecDataManager manager) =>
        manager.ServerItem.Leads(data.ItemId, "ServerShopConsume (ItemId)에서 참조하는 ServerItem값이 없습니다 : {0}");
}
