namespace Brasswick.Utility;

/// <summary>The maker's helpers for texts and maps.</summary>
public static class TechUtility
{
    /// <summary>Joins two parts of an address with exactly one slash.</summary>
    public static string CombineUrl(string uri1, string uri2) => $"{uri1.TrimEnd('/')}/{uri2.TrimStart('/')}";

    /// <summary>Cuts out what stands between two marks, the first of each; false and the empty text when they don't frame anything.</summary>
    public static bool TryGetBetweenString(string total, string prev, string next, out string result)
    {
        int from = total.IndexOf(prev, StringComparison.Ordinal), to = total.IndexOf(next, StringComparison.Ordinal);
        var found = from >= 0 && to > from && to >= from + prev.Length;
        result = found ? total[(from + prev.Length)..to] : "";
        return found;
    }

    /// <summary>Turns a map by numbers or names into one by the members they stand for; false at the first that stands for none.</summary>
    public static bool TryConvertToDictionary<KEY, ENUM_TYPE, VALUE>(IReadOnlyDictionary<KEY, VALUE> fromDic, out Dictionary<ENUM_TYPE, VALUE> toDic)
        where KEY : notnull where ENUM_TYPE : struct, Enum
    {
        toDic = [];
        foreach (var (key, value) in fromDic)
            if (Enum.IsDefined(typeof(ENUM_TYPE), key)) toDic.Add(Enum.Parse<ENUM_TYPE>($"{key}"), value);
            else
            {
                Engine.Log.Error(key switch
                {
                    int => $"{key}는 {typeof(ENUM_TYPE).FullName}에 존재하지 않는 index입니다.",
                    string => $"{key}는 {typeof(ENUM_TYPE).FullName}에 존재하지 않는 element입니다.",
                    _ => "key는 int 혹은 string만 지정해주세요",
                });
                return false;
            }
        return true;
    }
}
