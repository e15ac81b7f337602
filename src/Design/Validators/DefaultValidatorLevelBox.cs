namespace Brasswick.SpecData.Velmo;

/// <summary>Checks the links of <see cref="LevelBox"/> rows.</summary>
public sealed class DefaultValidatorLevelBox : IValidator<LevelBox>
{
    public bool Validate(LevelBox data, ISpecDataManager manager) =>
        manager.ServerShop.Leads(data.ItemId, "LevelBox (ItemId)에서 참조하는 ServerShop값이 없습니다 : ");
}
