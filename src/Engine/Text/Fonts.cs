namespace Engine;

/// <summary>The typefaces in use. Each letter takes the first one that has it.</summary>
public static class Fonts
{
    static readonly Dictionary<int, Font> chosen = [];
    static Font? first;

    /// <summary>One of the typefaces that come with the program.</summary>
    public static Font Load(string name, float scale = 1) => new(Path.Combine(AppPaths.Shipped, "fonts", $"{name}.ttf"), scale);

    public static Font Main { get; } = Load("MPlusRounded");

    /// <summary>Asked in this order for letters that the main typeface lacks. After a change call <see cref="Changed"/>.</summary>
    public static List<Font> Fallbacks { get; } = [Load("Jua", 1.15f), Load("NotoSansKR"), Load("NotoSansTC")];

    /// <summary>A typeface to ask first for the letters that Chinese and Japanese share: both draw many of them differently.</summary>
    public static Font? First
    {
        get => first;
        set
        {
            first = value;
            Changed();
        }
    }

    /// <summary>Counts the changes, so that texts know when to be set anew.</summary>
    internal static int Version { get; private set; }

    public static void Changed()
    {
        Version++;
        chosen.Clear();
    }

    public static Font For(int letter)
    {
        if (chosen.TryGetValue(letter, out var known)) return known;
        var font = first != null && LineBreaks.IsIdeograph(letter) && first.Has(letter) ? first
            : Main.Has(letter) ? Main : Fallbacks.Find(other => other.Has(letter)) ?? Main;
        return chosen[letter] = font;
    }
}
