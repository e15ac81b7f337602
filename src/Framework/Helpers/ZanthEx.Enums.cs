using System.Collections.Concurrent;

namespace Zanth.Utils;

public static partial class ZanthEx
{
    /// <summary>The member's name, worked out once for each value.</summary>
    public static string ToEnumString<T>(this T value) where T : struct, Enum => GetEnumString(value);

    public static string GetEnumString<T>(T value) where T : struct, Enum => EnumStringCache<T>.GetString(value);

    /// <summary>Reads a member name, several joined by commas, or a number.</summary>
    public static bool TryParseToEnum<T>(this string? value, out T result) where T : struct, Enum => Enum.TryParse(value, out result);

    public static bool TryParseToEnums<T>(this IReadOnlyList<string>? values, out T[]? array) where T : struct, Enum
    {
        array = values is null ? null : new T[values.Count];
        for (var i = 0; i < array?.Length; i++)
            if (!values![i].TryParseToEnum(out array[i]))
                array = null;
        return array is not null;
    }

    public static T Next<T>(this T self) where T : struct, Enum => ToEnum<T>(Math.Min(Count<T>() - 1, Number(self) + 1));
    public static T NextLoop<T>(this T self) where T : struct, Enum => ToEnum<T>((Number(self) + 1) % Count<T>());
    public static T Prev<T>(this T self) where T : struct, Enum => ToEnum<T>(Math.Max(0, Number(self) - 1));
    public static T PrevLoop<T>(this T self) where T : struct, Enum => ToEnum<T>((Number(self) + Count<T>() - 1) % Count<T>());

    public static bool IsFlagSet<T>(this T value, T flag) where T : struct, Enum => (Number(flag) & ~Number(value)) == 0;
    public static T SetFlag<T>(this T value, T flag) where T : struct, Enum => ToEnum<T>(Number(value) | Number(flag));
    public static T ClearFlag<T>(this T value, T flag) where T : struct, Enum => ToEnum<T>(Number(value) & ~Number(flag));
    public static T ToggleFlag<T>(this T value, T flag) where T : struct, Enum => ToEnum<T>(Number(value) ^ Number(flag));

    /// <summary>Signed, also for flags that take all 64 bits.</summary>
    static long Number<T>(T value) where T : struct, Enum =>
        value.GetTypeCode() == TypeCode.UInt64 ? unchecked((long)Convert.ToUInt64(value)) : Convert.ToInt64(value);

    static T ToEnum<T>(long number) where T : struct, Enum => (T)Enum.ToObject(typeof(T), number);
    static int Count<T>() where T : struct, Enum => Enum.GetValues<T>().Length;

    /// <summary>The texts of an enumeration's values. The back end asks for them from its own threads.</summary>
    public static class EnumStringCache<T> where T : struct, Enum
    {
        static readonly ConcurrentDictionary<T, string> Dict = new();

        public static string GetString(T value) => Dict.GetOrAdd(value, static number => number.ToString());
    }
}
