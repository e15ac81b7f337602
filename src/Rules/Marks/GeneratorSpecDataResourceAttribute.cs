namespace Brasswick.SpecData.Velmo.Generator;

/// <summary>Marks the reader of the shipped design database.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class GeneratorSpecDataResourceAttribute(bool enableSpecGameAb) : Attribute
{
    public bool EnableSpecGameAb { get; } = enableSpecGameAb;
}
