using System.Collections;

namespace Brasswick.gRPC;

/// <summary>A sorted set that several threads may use.</summary>
public sealed class ConcurrentSortedSet<T> : ISet<T>, ICollection
{
    readonly SortedSet<T> _set;
    readonly object _lock = new();

    public ConcurrentSortedSet() => _set = [];
    public ConcurrentSortedSet(IComparer<T>? comparer) => _set = new(comparer);
    public ConcurrentSortedSet(IEnumerable<T> items) => _set = new(items);
    public ConcurrentSortedSet(IEnumerable<T> items, IComparer<T>? comparer) => _set = new(items, comparer);

    public int Count => Locked(set => set.Count);
    public bool IsReadOnly => false;
    public bool IsSynchronized => true;
    public object SyncRoot => _lock;

    public void Add(T item) => Locked(set => set.Add(item));
    bool ISet<T>.Add(T item) => Locked(set => set.Add(item));
    public bool Remove(T item) => Locked(set => set.Remove(item));
    public int RemoveAll(IEnumerable<T> items) => Locked(set => items.Count(set.Remove));
    public bool Contains(T item) => Locked(set => set.Contains(item));
    public void Clear() => Locked(set => set.Clear());

    public T[] ToArray() => Locked(set => set.ToArray());
    public T? FirstOrDefault(Func<T, bool> predicate) => Locked(set => set.FirstOrDefault(predicate));
    public void CopyTo(T[] array, int index) => Locked(set => set.CopyTo(array, index));
    public void CopyTo(Array array, int index) => Locked(set => ((ICollection)set).CopyTo(array, index));

    public void CopyTo(ICollection<T> collection)
    {
        foreach (var item in this) collection.Add(item);
    }

    public void ExceptWith(IEnumerable<T> other) => Locked(set => set.ExceptWith(other));
    public void IntersectWith(IEnumerable<T> other) => Locked(set => set.IntersectWith(other));
    public void SymmetricExceptWith(IEnumerable<T> other) => Locked(set => set.SymmetricExceptWith(other));
    public void UnionWith(IEnumerable<T> other) => Locked(set => set.UnionWith(other));
    public bool IsSubsetOf(IEnumerable<T> other) => Locked(set => set.IsSubsetOf(other));
    public bool IsProperSubsetOf(IEnumerable<T> other) => Locked(set => set.IsProperSubsetOf(other));
    public bool IsSupersetOf(IEnumerable<T> other) => Locked(set => set.IsSupersetOf(other));
    public bool IsProperSupersetOf(IEnumerable<T> other) => Locked(set => set.IsProperSupersetOf(other));
    public bool Overlaps(IEnumerable<T> other) => Locked(set => set.Overlaps(other));
    public bool SetEquals(IEnumerable<T> other) => Locked(set => set.SetEquals(other));

    /// <summary>Walks a copy, so that nobody's change disturbs it.</summary>
    public IEnumerator<T> GetEnumerator() => ((IEnumerable<T>)ToArray()).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    void Locked(Action<SortedSet<T>> use)
    {
        lock (_lock) use(_set);
    }

    TResult Locked<TResult>(Func<SortedSet<T>, TResult> use)
    {
        lock (_lock) return use(_set);
    }
}
