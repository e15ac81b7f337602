using Engine;

/// <summary>A spare list for the length of a scope: <c>using (ReusableList&lt;Prop&gt;.Spawn(out var near)) …</c>.</summary>
public readonly struct ReusableList<T>(List<T>? value) : IDisposable
{
    public readonly List<T>? Value = value;

    public static ReusableList<T> Spawn() => new(Temporary.List<T>());

    public static ReusableList<T> Spawn(out List<T> value) => new(value = Temporary.List<T>());

    /// <summary>Takes the list back, emptied. Once only.</summary>
    public void Dispose()
    {
        if (Value != null) Temporary.Return(Value);
    }
}
