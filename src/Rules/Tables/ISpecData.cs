namespace Brasswick.SpecData.Velmo;

/// <summary>One design table: its rows in document order, and each by its key.</summary>
public interface ISpecData<T1, T2> where T1 : notnull where T2 : class
{
    IReadOnlyList<T2> All { get; }
    T2? Get(T1 id);
    T2? this[T1 id] { get; }
}
