using Engine;
using Zanth.Utils;

/// <summary>Keys of the asset catalogue for things that are named by a member of an enumeration.</summary>
public static class AddressableKeyMapping
{
    public static string ParseToPropAddress(PropType type) => $"Props/{type.ToEnumString()}{TemplateAttribute.Suffix}";
}
