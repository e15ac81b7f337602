namespace Brasswick.SpecData.Velmo;

/// <summary>A design table, indexed by the key of its rows.</summary>
sealed class SpecTable<T1, T2> : ISpecData<T1, T2> where T1 : notnull where T2 : class
{
    readonly Dictionary<T1, T2> _dict;

    SpecTable(IReadOnlyList<T2> rows, Dictionary<T1, T2> dict) => (All, _dict) = (rows, dict);

    public IReadOnlyList<T2> All { get; }
    public T2? this[T1 id] => Get(id);
    public T2? Get(T1 id) => id is null or "" ? null : _dict.GetValueOrDefault(id);

    /// <summary>Indexes the rows; a key that stands twice is reported with the row's position and left out.</summary>
    public static SpecTable<T1, T2> Create(IReadOnlyList<T2> rows, Func<T2, T1> key, Action<int, string> fault)
    {
        var dict = new Dictionary<T1, T2>(rows.Count);
        for (var i = 0; i < rows.Count; i++)
            if (!dict.TryAdd(key(rows[i]), rows[i]))
                fault(i, $"the key \"{key(rows[i])}\" stands twice");
        return new SpecTable<T1, T2>(rows, dict);
    }
}
