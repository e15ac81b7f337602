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

    public int Count => Read(set => set.Count);
    public bool IsReadOnly => false;
    public bool IsSynchronized => true;
    public object SyncRoot => _lock;

    public void Add(T item) => Read(set => set.Add(item));
    bool ISet<T>.Add(T item) => Read(set => set.Add(item));
    public bool Remove(T item) => Read(set => set.Remove(item));
    public int RemoveAll(IEnumerable<T> items) => Read(set => items.Count(set.Remove));
    public bool Contains(T item) => Read(set => set.Contains(item));
    public void Clear() => Write(set => set.Clear());

    public T[] ToArray() => Read(set => set.ToArray());
    public T? FirstOrDefault(Func<T, bool> predicate) => Read(set => set.FirstOrDefault(predicate));
    public void CopyTo(T[] array, int index) => Write(set => set.CopyTo(array, index));
    public void CopyTo(Array array, int index) => Write(set => ((ICollection)set).CopyTo(array, index));
    public void CopyTo(List<T> list) => Write(list.AddRange);

    public void CopyTo(ICollection<T> collection) => Write(set =>
    {
        foreach (var item in set) collection.Add(item);
    });

    public void ExceptWith(IEnumerable<T> other) => Write(set => set.ExceptWith(other));
    public void IntersectWith(IEnumerable<T> other) => Write(set => set.IntersectWith(other));
    public void SymmetricExceptWith(IEnumerable<T> other) => Write(set => set.SymmetricExceptWith(other));
    public void UnionWith(IEnumerable<T> other) => Write(set => set.UnionWith(other));
    public bool IsSubsetOf(IEnumerable<T> other) => Read(set => set.IsSubsetOf(other));
    public bool IsProperSubsetOf(IEnumerable<T> other) => Read(set => set.IsProperSubsetOf(other));
    public bool IsSupersetOf(IEnumerable<T> other) => Read(set => set.IsSupersetOf(other));
    public bool IsProperSupersetOf(IEnumerable<T> other) => Read(set => set.IsProperSupersetOf(other));
    public bool Overlaps(IEnumerable<T> other) => Read(set => set.Overlaps(other));
    public bool SetEquals(IEnumerable<T> other) => Read(set => set.SetEquals(other));

    /// <summary>Walks a copy, so that nobody's change disturbs it.</summary>
    public IEnumerator<T> GetEnumerator() => ((IEnumerable<T>)ToArray()).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    TResult Read<TResult>(Func<SortedSet<T>, TResult> read)
    {
        lock (_lock) return read(_set);
    }

    void Write(Action<SortedSet<T>> write)
    {
        lock (_lock) write(_set);
    }
}
