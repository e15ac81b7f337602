namespace Brasswick.SpecData.Velmo.Generator;

/// <summary>Marks a field that holds a date and time.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class GeneratorDateTimeAttribute(string idName) : Attribute
{
    public string IDName { get; } = idName;
}
