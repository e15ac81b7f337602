namespace Brasswick.SpecData.Velmo;

/// <summary>The server environment that a data set belongs to.</summary>
public enum SpecEnvironment
{
    Dev = 0,
    Prod = 1,
}
