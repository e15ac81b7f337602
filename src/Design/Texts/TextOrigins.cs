using System.Runtime.CompilerServices;
using Engine;

/// <summary>
/// Remembers which key each text came from. So every label follows the player's language, whoever wrote it and however: no screen has to listen.
/// </summary>
static class TextOrigins
{
    /// <param name="Marked">The colour of the marked parts; none leaves the marks alone.</param>
    sealed record Origin(string Key, object?[] Args, Colour? Marked);

    /// <summary>By the text itself, not by what it says: two keys may have the same words. What nobody shows any longer is forgotten.</summary>
    static readonly ConditionalWeakTable<string, Origin> origins = [];

    public static string Note(string text, string key, ReadOnlySpan<object?> args = default, Colour? marked = null)
    {
        if (!origins.TryGetValue(text, out _)) origins.Add(text, new(key, args.ToArray(), marked));
        return text;
    }

    /// <summary>Says everything again that stands in any scene, hidden things included.</summary>
    public static void RenewAll()
    {
        foreach (var label in Scenes.FindAll<Label>(includeInactive: true)) label.Text = Renew(label.Text);
    }

    static string Renew(string text)
    {
        if (!origins.TryGetValue(text, out var origin)) return text;
        var args = Array.ConvertAll(origin.Args, arg => arg is string word ? Renew(word) : arg);
        return origin.Marked is { } colour ? origin.Key.LocalizeColor(colour, args) : origin.Key.Localize(args);
    }
}
