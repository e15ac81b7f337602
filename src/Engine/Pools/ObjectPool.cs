namespace Engine;

/// <summary>Keeps things that come and go often, to use them again. What has been destroyed meanwhile is passed over.</summary>
/// <param name="taken">Told with each thing that is handed out.</param>
/// <param name="returned">Told with each thing that comes back.</param>
/// <param name="destroyed">Told with each thing that is given up.</param>
public sealed class ObjectPool<T>(
    Func<T> create, Action<T>? taken = null, Action<T>? returned = null, Action<T>? destroyed = null, int mostIdle = 10_000) where T : class
{
    readonly Stack<T> idle = new(10);
    readonly HashSet<T> known = new(10, ReferenceEqualityComparer.Instance);

    /// <summary>How many wait to be used.</summary>
    public int Idle => idle.Count;

    public T Take()
    {
        while (idle.TryPop(out var used))
        {
            known.Remove(used);
            if (used is LiveObject { IsGone: true }) continue;
            taken?.Invoke(used);
            return used;
        }
        var made = create();
        taken?.Invoke(made);
        return made;
    }

    public void Return(T used)
    {
        if (known.Contains(used)) throw new InvalidOperationException($"{used} is in the pool already.");
        returned?.Invoke(used);
        if (idle.Count >= mostIdle)
        {
            destroyed?.Invoke(used);
            return;
        }
        known.Add(used);
        idle.Push(used);
    }

    /// <summary>Gives up everything that waits.</summary>
    public void Clear()
    {
        known.Clear();
        while (idle.TryPop(out var used))
            if (used is not LiveObject { IsGone: true }) destroyed?.Invoke(used);
    }
}
