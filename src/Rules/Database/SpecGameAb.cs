namespace Brasswick.SpecData.Velmo;

/// <summary>The two design documents of an experiment.</summary>
public enum SpecGameAb
{
    SpecA = 0,
    SpecB = 1,
}
