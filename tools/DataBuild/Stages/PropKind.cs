namespace DataBuild.Stages;

/// <summary>A kind of prop taken apart: an object in one colour and size.</summary>
public sealed record PropKind(PropType Type, string Object, string Color, char Size)
{
    static readonly HashSet<(string, string)> nearColors =
    [
        ("Red", "Orange"), ("Red", "Pink"), ("Orange", "Yellow"), ("Orange", "Brown"),
        ("Blue", "Purple"), ("Pink", "Purple"), ("Black", "Brown"),
        // Only for players with red or green blindness:
        ("Green", "Red"), ("Green", "Orange"), ("Green", "Pink"), ("Brown", "Red"), ("Pink", "White"), ("Pink", "Black"),
    ];

    /// <summary>Every kind that can lie in a stage.</summary>
    public static IReadOnlyList<PropKind> All { get; } =
        [.. Enum.GetValues<PropType>().Where(type => type.ToString()[0] == 'P' && type != PropType.P9999_Error).Select(Parse)];

    /// <summary>Letters and digits, of which a stage bears only a few.</summary>
    public bool IsGlyph => IsGlyphObject(Object);

    public static bool IsGlyphObject(string item) => item.StartsWith("P1_Alphabet_") || item.StartsWith("P1_Number_");

    /// <summary>Whether two colours are hard to tell apart, or the same.</summary>
    public bool LooksLike(PropKind other) =>
        Color == other.Color || nearColors.Contains((Color, other.Color)) || nearColors.Contains((other.Color, Color));

    static PropKind Parse(PropType type)
    {
        var parts = type.ToString().Split('_');
        return new PropKind(type, string.Join('_', parts[..^2]), parts[^2], parts[^1][0]);
    }
}
