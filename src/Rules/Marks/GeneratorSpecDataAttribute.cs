namespace Brasswick.SpecData.Velmo.Generator;

/// <summary>Marks a row type of the design document.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class GeneratorSpecDataAttribute : Attribute;
