using System.Globalization;
using Engine;

/// <summary>Turns text keys into texts of the player's language.</summary>
public static class LocalizeExtension
{
    /// <summary>The text of a key; the key itself when there is none.</summary>
    public static string Localize(this string key) =>
        SpecDataManager.Inst.GetLocalizeText(key).Replace("\\n", "\n") is { Length: > 0 } text ? TextOrigins.Note(text, key) : key;

    /// <summary>The text of a key with its placeholders filled in.</summary>
    public static string Localize(this string key, params ReadOnlySpan<object?> args) => args.IsEmpty
        ? key.Localize()
        : TextOrigins.Note(string.Format(CultureInfo.InvariantCulture, key.Localize(), args), key, args);

    /// <summary>The text of a key, with a colour for its marked parts.</summary>
    public static string LocalizeColor(this string key, Colour colour, params ReadOnlySpan<object?> args) =>
        TextOrigins.Note(key.Localize(args).InsertColor(colour), key, args, colour);

    /// <summary>Shows a text and keeps it in the player's language for as long as the label is shown.</summary>
    public static void TextLocalize(this Label? txt, string key, params object?[] args) => Bind(txt, key, null, args);

    /// <summary>Keeps a text on a label, with a colour for its marked parts.</summary>
    public static void TextLocalizeColor(this Label? txt, string key, Colour customColor, params object?[] args) => Bind(txt, key, customColor, args);

    static void Bind(Label? txt, string key, Colour? color, object?[] args)
    {
        if (!txt)
        {
            Log.Error("TextLocalize:: txt is null.");
            return;
        }
        if (string.IsNullOrEmpty(key))
        {
            txt.Text = "";
            LanguageManager.Inst.RemoveTextLocalizeInfo(txt);
            return;
        }
        var binding = new LanguageManager.TextLocalizeInfo(txt, key, color, args);
        LanguageManager.Inst.AddTextLocalizeInfo(binding);
        if (txt.Get<TextLocalizeInfoConditioner>() is null) txt.Object.Add<TextLocalizeInfoConditioner>();
        binding.LocalizeInfo();
    }
}
