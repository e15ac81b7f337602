namespace Brasswick.SpecData.Velmo.Generator;

/// <summary>How a holder of the design tables reads the document, and whether it checks the links.</summary>
[Flags]
public enum EnumSpecDataManagerType
{
    JSON_ENGINE = 1,
    JSON_LIBRARY = 2,
    VALIDATOR = 4,
}
