namespace Content.Props;

/// <summary>Every prop there is, by number and by name. Both are keys of saved games and of the design tables: never change them.</summary>
public static class PropCatalogue
{
    public static IReadOnlyList<PropKind> All { get; } =
        [.. KitchenShelf.Shapes.Concat(HouseholdShelf.Shapes).Concat(PlayShelf.Shapes).Concat(GlyphShelf.Shapes)
            .SelectMany(shape => shape.Kinds), .. SpecialShelf.Kinds];

    static readonly Dictionary<int, PropKind> byNumber = All.DistinctBy(kind => kind.Number).ToDictionary(kind => kind.Number);
    static readonly Dictionary<string, PropKind> byName = All.DistinctBy(kind => kind.Name).ToDictionary(kind => kind.Name);

    /// <summary>What is wrong with the keys, in sentences for whoever has just added a prop. The build ends with them.</summary>
    public static IEnumerable<string> Clashes(IReadOnlyList<PropKind> kinds) =>
    [
        .. kinds.GroupBy(kind => kind.Name).Where(same => same.Count() > 1).Select(same => $"There are {same.Count()} props with the name {same.Key}."),
        .. kinds.DistinctBy(kind => kind.Name).GroupBy(kind => kind.Number).Where(same => same.Count() > 1)
            .Select(same => $"The number {same.Key} is taken: {string.Join(" and ", same.Select(kind => kind.Name))} have it."),
    ];

    public static PropKind Get(int number) => byNumber[number];
    public static PropKind Get(string name) => byName[name];
    public static PropKind? Find(string name) => byName.GetValueOrDefault(name);
    public static bool Has(int number) => byNumber.ContainsKey(number);
}
