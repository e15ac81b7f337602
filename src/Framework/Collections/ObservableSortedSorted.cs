using System.Collections;
using R3;

/// <summary>A sorted set that tells of what comes, of what goes, and of being emptied.</summary>
public sealed class ObservableSortedSorted<T>(IComparer<T>? comparer = null) : IReadOnlyObservableSorted<T>, IDisposable
{
    readonly SortedSet<T> _set = new(comparer);
    readonly Subject<T> _onAdd = new(), _onRemove = new();
    readonly Subject<Unit> _onReset = new();

    public Observable<T> ObserveAdd => _onAdd;
    public Observable<T> ObserveRemove => _onRemove;
    public Observable<Unit> ObserveReset => _onReset;

    public int Count => _set.Count;

    /// <summary>False when an equal item is there already.</summary>
    public bool Add(T item)
    {
        if (!_set.Add(item)) return false;
        _onAdd.OnNext(item);
        return true;
    }

    public bool Remove(T item)
    {
        if (!_set.Remove(item)) return false;
        _onRemove.OnNext(item);
        return true;
    }

    public void Clear()
    {
        if (_set.Count == 0) return;
        _set.Clear();
        _onReset.OnNext(Unit.Default);
    }

    public bool Contains(T item) => _set.Contains(item);

    public void Dispose()
    {
        _onAdd.Dispose();
        _onRemove.Dispose();
        _onReset.Dispose();
    }

    public IEnumerator<T> GetEnumerator() => _set.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
