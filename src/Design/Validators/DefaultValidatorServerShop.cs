namespace Brasswick.SpecData.Velmo;

/// <summary>Checks the links of <see cref="ServerShop"/> rows.</summary>
public sealed class DefaultValidatorServerShop : IValidator<ServerShop>
{
    public bool Validate(ServerShop data, ISpecDataManager manager) =>
        manager.ServerPriceTemplate.Leads(data.ProductId, "ServerShop (ProductId)에서 참조하는 ServerPriceTemplate값이 없습니다 : ")
        & manager.ServerShopConsume.Leads(data.Consumes, "ServerShop (Consumes)에서 참조하는 ServerShopConsume값이 없습니다 : ")
        & manager.ServerShopReward.Leads(data.Rewards, "ServerShop (Rewards)에서 참조하는 ServerShopReward값이 없습니다 : ");
}
