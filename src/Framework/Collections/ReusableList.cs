/// <summary>A spare list for the length of a scope: <c>using (ReusableList&lt;Prop&gt;.Spawn(out var near)) …</c>. Main thread only.</summary>
public readonly struct ReusableList<T>(List<T>? value) : IDisposable
{
    static readonly Stack<List<T>> Stack = [];

    public readonly List<T>? Value = value;

    public static ReusableList<T> Spawn() => new(Stack.TryPop(out var spare) ? spare : []);

    public static ReusableList<T> Spawn(out List<T> value)
    {
        var spawned = Spawn();
        value = spawned.Value!;
        return spawned;
    }

    /// <summary>Takes the list back, emptied. Once only.</summary>
    public void Dispose()
    {
        if (Value is null) return;
        Value.Clear();
        Stack.Push(Value);
    }
}
