using System.Globalization;

/// <summary>Turns text keys into texts of the player's language.</summary>
public static class LocalizeExtension
{
    /// <summary>The text of a key; the key itself when there is none.</summary>
    public static string Localize(this string key) =>
        SpecDataManager.Inst.GetLocalizeText(key).Replace("\\n", "\n") is { Length: > 0 } text ? text : key;

    /// <summary>The text of a key with its placeholders filled in.</summary>
    public static string Localize(this string key, params ReadOnlySpan<object?> args) =>
        string.Format(CultureInfo.InvariantCulture, key.Localize(), args);
}
