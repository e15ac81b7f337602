namespace Brasswick.SpecData.Velmo;

/// <summary>Design tables that can check their own links.</summary>
public interface ISpecDataManagerValidator : ISpecDataManager
{
    /// <summary>True when every link of every row leads to a row.</summary>
    bool Validate();
}
