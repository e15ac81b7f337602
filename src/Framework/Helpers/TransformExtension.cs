using System.Globalization;
using System.Text.RegularExpressions;
using Engine;

/// <summary>Searches and order in a tree of objects.</summary>
public static partial class TransformExtension
{
    /// <summary>The child of this name or path, or else the first one found below the children, one branch after the other.</summary>
    public static Transform? FindChildByRecursive(this Transform aParent, string aName)
    {
        if (aParent.Find(aName) is { } direct) return direct;
        foreach (var child in aParent.Children)
            if (child.FindChildByRecursive(aName) is { } deeper) return deeper;
        return null;
    }

    public static List<Transform> GetAllChild(this Transform tr) => [.. tr.Children];

    /// <summary>All descendants: each child is followed by what lies below it.</summary>
    public static List<Transform> GetAllChildRecursive(this Transform tr)
    {
        List<Transform> children = [];
        tr.GetAllChildRecursive(children);
        return children;
    }

    public static void GetAllChildRecursive(this Transform parent, List<Transform> children)
    {
        foreach (var child in parent.Children)
        {
            children.Add(child);
            child.GetAllChildRecursive(children);
        }
    }

    /// <summary>Sorts the children by name, numbers by their value.</summary>
    public static void UpdateSiblingOrder(this Transform tr)
    {
        var sorted = tr.GetAllChild();
        sorted.Sort(CompareNaturally);
        for (var i = 0; i < sorted.Count; i++) sorted[i].SiblingIndex = i;
    }

    public static int CompareNaturally(Transform a, Transform b) => NaturalCompare(a.Object.Name, b.Object.Name);

    /// <summary>Compares texts without regard to case, and the numbers in them by value: "Star 9" comes before "star 10".</summary>
    public static int NaturalCompare(string a, string b)
    {
        var (left, right) = (Pieces().Matches(a), Pieces().Matches(b));
        for (var i = 0; i < Math.Min(left.Count, right.Count); i++)
        {
            var order = IsNumber(left[i], out var x) && IsNumber(right[i], out var y)
                ? x.CompareTo(y)
                : string.Compare(left[i].Value, right[i].Value, StringComparison.OrdinalIgnoreCase);
            if (order != 0) return order;
        }
        return left.Count.CompareTo(right.Count);

        static bool IsNumber(Match piece, out int number) => int.TryParse(piece.Value, NumberStyles.None, CultureInfo.InvariantCulture, out number);
    }

    public static T? FindClosestParentWithComponent<T>(this Transform tr, bool includeSelf) where T : class => tr.Object.GetAbove<T>(includeSelf);

    [GeneratedRegex(@"\d+|\D+")]
    private static partial Regex Pieces();
}
