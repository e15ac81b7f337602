namespace Brasswick.SpecData.Velmo.Generator;

/// <summary>Marks a class that holds the design tables.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class GeneratorSpecDataManagerAttribute(EnumSpecDataManagerType flag) : Attribute
{
    public EnumSpecDataManagerType Flag { get; } = flag;
}
