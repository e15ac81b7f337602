namespace Engine;

/// <summary>Named levels of drawing, each above the one before. Within one the order counts.</summary>
public static class SortingLayers
{
    static readonly List<string> names = ["Default"];

    /// <summary>Puts the levels in this order; names that come up later lie above them.</summary>
    public static void Define(params ReadOnlySpan<string> lowestFirst)
    {
        names.Clear();
        names.AddRange(lowestFirst);
    }

    public static int Number(string name)
    {
        int at = names.IndexOf(name);
        if (at >= 0) return at;
        names.Add(name);
        return names.Count - 1;
    }

    public static string Name(int number) => names[number];
}
