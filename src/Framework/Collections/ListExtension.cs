using Engine;

/// <summary>Small operations on lists, and shuffles.</summary>
public static class ListExtension
{
    /// <summary>False when the list had the element already.</summary>
    public static bool AddUnique<T>(this IList<T> list, T element)
    {
        if (list.Contains(element)) return false;
        list.Add(element);
        return true;
    }

    public static bool TryRemove<T>(this IList<T> list, T element) => list.Remove(element);

    /// <summary>Takes out the first of each.</summary>
    public static bool RemoveRange<T>(this IList<T> list, IList<T> listElement)
    {
        foreach (var element in listElement) list.Remove(element);
        return true;
    }

    /// <summary>The element behind this one; the first one for a stranger, nothing behind the last.</summary>
    public static T? GetNext<T>(this IList<T>? list, T element) => list is null ? default : list.ElementAtOrDefault(list.IndexOf(element) + 1);

    /// <summary>The element in front of this one; nothing for the first or a stranger.</summary>
    public static T? GetPrev<T>(this IList<T>? list, T element) => list is null ? default : list.ElementAtOrDefault(list.IndexOf(element) - 1);

    /// <param name="prefix">Stands between the elements.</param>
    public static string MakeListString<T>(this IList<T> inputs, string prefix) => string.Join(prefix, inputs);

    public static IEnumerable<T> Shuffle<T>(this IEnumerable<T> source) => source.ShuffleSeed(Dice.NextSeed());

    /// <summary>The same seed gives the same order on every machine.</summary>
    public static IEnumerable<T> ShuffleSeed<T>(this IEnumerable<T> source, int seed) => source.Shuffle(new Random(seed));

    /// <summary>Draws one element after the other, as they are asked for. Going through it again gives another order.</summary>
    public static IEnumerable<T> Shuffle<T>(this IEnumerable<T> source, Random rng)
    {
        ArgumentNullException.ThrowIfNull(source);
        ArgumentNullException.ThrowIfNull(rng);
        return ShuffleIterator(source, rng);
    }

    static IEnumerable<T> ShuffleIterator<T>(IEnumerable<T> source, Random rng)
    {
        var left = source.ToList();
        for (var i = 0; i < left.Count; i++)
        {
            var drawn = rng.Next(i, left.Count);
            yield return left[drawn];
            left[drawn] = left[i];
        }
    }
}
