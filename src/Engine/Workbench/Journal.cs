namespace Engine;

/// <summary>The last things that happened, in order, whatever thread they came from: for tests and tools to read.</summary>
public sealed class Journal<T>(int length)
{
    readonly T[] entries = new T[length];
    long count;

    /// <summary>How many there have been, forgotten ones included.</summary>
    public long Count
    {
        get { lock (entries) return count; }
    }

    public void Add(T entry)
    {
        lock (entries) entries[count++ % length] = entry;
    }

    /// <summary>What is still kept, oldest first.</summary>
    public IReadOnlyList<T> Entries
    {
        get
        {
            lock (entries)
            {
                var kept = new T[Math.Min(count, length)];
                for (int i = 0; i < kept.Length; i++) kept[i] = entries[(count - kept.Length + i) % length];
                return kept;
            }
        }
    }

    public void Clear()
    {
        lock (entries)
        {
            count = 0;
            Array.Clear(entries);
        }
    }
}
