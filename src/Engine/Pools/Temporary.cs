namespace Engine;

/// <summary>Lists and maps for a moment's use, from any thread; give them back when done. For arrays there is <see cref="System.Buffers.ArrayPool{T}"/>.</summary>
public static class Temporary
{
    public static List<T> List<T>() => Idle<List<T>>.Take();
    public static Dictionary<TKey, TValue> Map<TKey, TValue>() where TKey : notnull => Idle<Dictionary<TKey, TValue>>.Take();

    public static void Return<T>(List<T> list)
    {
        list.Clear();
        Idle<List<T>>.Return(list);
    }

    public static void Return<TKey, TValue>(Dictionary<TKey, TValue> map) where TKey : notnull
    {
        map.Clear();
        Idle<Dictionary<TKey, TValue>>.Return(map);
    }

    static class Idle<T> where T : class, new()
    {
        static readonly Stack<T> all = [];

        public static T Take()
        {
            lock (all) return all.TryPop(out var used) ? used : new();
        }

        public static void Return(T used)
        {
            lock (all) all.Push(used);
        }
    }
}
