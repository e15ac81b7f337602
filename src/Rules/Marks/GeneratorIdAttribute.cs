namespace Brasswick.SpecData.Velmo.Generator;

/// <summary>Marks the key field of a row type.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class GeneratorIdAttribute(string idName, Type idType) : Attribute
{
    public string IDName { get; } = idName;
    public string IDType { get; } = idType.FullName!;
}
