namespace Brasswick.SpecData.Velmo.Generator;

/// <summary>Marks a row type whose rows are also grouped by one field.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class GeneratorSpecDataGroupByFieldNameAttribute(string groupFieldName) : Attribute
{
    public string GroupFieldName { get; } = groupFieldName;
}
