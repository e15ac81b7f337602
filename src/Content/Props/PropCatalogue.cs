namespace Content.Props;

/// <summary>Every prop there is, by number and by name. Both are keys of saved games and of the design tables: never change them.</summary>
public static class PropCatalogue
{
    public static IReadOnlyList<PropKind> All { get; } =
        [.. KitchenShelf.Shapes.Concat(HouseholdShelf.Shapes).Concat(PlayShelf.Shapes).Concat(GlyphShelf.Shapes)
            .SelectMany(shape => shape.Kinds), .. SpecialShelf.Kinds];

    static readonly Dictionary<int, PropKind> byNumber = All.ToDictionary(kind => kind.Number);
    static readonly Dictionary<string, PropKind> byName = All.ToDictionary(kind => kind.Name);

    public static PropKind Get(int number) => byNumber[number];
    public static PropKind Get(string name) => byName[name];
    public static PropKind? Find(string name) => byName.GetValueOrDefault(name);
    public static bool Has(int number) => byNumber.ContainsKey(number);
}
