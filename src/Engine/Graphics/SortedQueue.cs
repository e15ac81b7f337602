namespace Engine;

/// <summary>Puts things in their drawing order without making garbage: by order, from far to near, and otherwise as they were added.</summary>
sealed class SortedQueue<T> where T : class
{
    readonly record struct Key(int Order, float Distance, int Turn) : IComparable<Key>
    {
        public int CompareTo(Key other)
        {
            int result = Order.CompareTo(other.Order);
            if (result == 0) result = other.Distance.CompareTo(Distance);
            return result != 0 ? result : Turn.CompareTo(other.Turn);
        }
    }

    Key[] keys = new Key[64];
    T[] things = new T[64];
    int count;

    public bool IsEmpty => count == 0;

    public void Clear()
    {
        Array.Clear(things, 0, count);
        count = 0;
    }

    public void Add(T thing, int order, float distance)
    {
        if (count == things.Length)
        {
            Array.Resize(ref things, count * 2);
            Array.Resize(ref keys, count * 2);
        }
        keys[count] = new(order, distance, count);
        things[count++] = thing;
    }

    public ReadOnlySpan<T> InOrder()
    {
        Array.Sort(keys, things, 0, count);
        return things.AsSpan(0, count);
    }
}
