namespace Brasswick.Analytics.Util;

/// <summary>
/// Values that go along with every record. The main thread changes them; other threads read the list as it is at that moment, always a whole one.
/// </summary>
sealed class FixedValues
{
    volatile KeyValuePair<string, string>[] values = [];

    public IReadOnlyList<KeyValuePair<string, string>> All => values;

    public void Set(string key, object? value)
    {
        if (DictParamHelper.IgnoreEventName(key)) return;
        string text = DictParamHelper.ObjectToString(value);
        int place = Find(key);
        if (place < 0) values = [.. values, new(key, text)];
        else if (values[place].Value != text)
        {
            KeyValuePair<string, string>[] changed = [.. values];
            changed[place] = new(changed[place].Key, text);
            values = changed;
        }
    }

    public void Remove(string key)
    {
        if (Find(key) is var place and >= 0) values = [.. values[..place], .. values[(place + 1)..]];
    }

    public void Clear() => values = [];

    int Find(string key) => Array.FindIndex(values, value => value.Key.Equals(key, StringComparison.OrdinalIgnoreCase));
}
