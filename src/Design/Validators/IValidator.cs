namespace Brasswick.SpecData.Velmo;

/// <summary>Checks the links of a row to other tables.</summary>
public interface IValidator<in T> where T : ISheetData
{
    /// <summary>False when a link leads nowhere; each is logged.</summary>
    bool Validate(T data, ISpecDataManager manager);
}
