namespace Brasswick.SpecData.Velmo.Generator;

/// <summary>Turns exact member names into the values of an enumeration.</summary>
public static class SpecDataEnumHelper
{
    public static TEnum? Parse<TEnum>(string value) where TEnum : struct, Enum =>
        EnumCache<TEnum>.DictEnum.TryGetValue(value, out var found) ? found : null;

    /// <summary>The values of the texts that name a member, in order; the others are left out.</summary>
    public static IEnumerable<TEnum> Parse<TEnum>(IEnumerable<string> values) where TEnum : struct, Enum
    {
        foreach (var value in values)
            if (Parse<TEnum>(value) is { } found)
                yield return found;
    }

    static class EnumCache<TEnum> where TEnum : struct, Enum
    {
        public static readonly Dictionary<string, TEnum> DictEnum =
            Enum.GetValues<TEnum>().ToDictionary(value => value.ToString(), StringComparer.Ordinal);
    }
}
