namespace Brasswick.SpecData.Velmo.Generator;

/// <summary>Marks a field that names a member of an enumeration.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class GeneratorIdToEnumAttribute(string idName, Type enumType) : Attribute
{
    public string IDName { get; } = idName;
    public string EnumType { get; } = enumType.FullName!;
}
