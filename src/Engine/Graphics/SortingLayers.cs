namespace Engine;

/// <summary>Named levels of drawing, each above those that came up before it. Within one the order counts.</summary>
public static class SortingLayers
{
    static readonly List<string> names = ["Default"];

    public static int Number(string name)
    {
        int at = names.IndexOf(name);
        if (at >= 0) return at;
        names.Add(name);
        return names.Count - 1;
    }

    public static string Name(int number) => names[number];
}
