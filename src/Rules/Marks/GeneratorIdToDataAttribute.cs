namespace Brasswick.SpecData.Velmo.Generator;

/// <summary>Marks a field that holds the key, or a list of keys, of rows of another table.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class GeneratorIdToDataAttribute(string idName, Type targetType) : Attribute
{
    public string IDName { get; } = idName;
    public string TargetType { get; } = targetType.FullName!;
}
