using R3;

/// <summary>A sorted collection that tells of its changes.</summary>
public interface IReadOnlyObservableSorted<T> : IReadOnlyCollection<T>
{
    Observable<T> ObserveAdd { get; }
    Observable<T> ObserveRemove { get; }
    Observable<Unit> ObserveReset { get; }
}
