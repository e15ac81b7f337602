using System.Collections.Concurrent;
using SkiaSharp;

namespace Engine;

/// <summary>A picture that is painted on a worker thread, and shared by all who want the same.</summary>
sealed class Painting
{
    const int KeptFrames = 1200;

    static readonly Dictionary<object, Painting> all = [];
    static Painters painters = new();

    readonly object key;
    long lastUsed;

    Painting(object key) => this.key = key;

    /// <summary>Null until it is ready.</summary>
    public Texture? Texture { get; private set; }

    /// <summary>It will never be ready.</summary>
    public bool HasFailed { get; private set; }

    /// <summary>Whether everything asked for has been painted.</summary>
    public static bool AllReady => !AreAtWork && painters.Finished.IsEmpty;

    /// <summary>Whether anything is still being painted. What is finished is ready with the next frame.</summary>
    public static bool AreAtWork => Volatile.Read(ref painters.AtWork) > 0;

    public static Painting Of(object key, Func<SKBitmap> paint)
    {
        if (all.TryGetValue(key, out var known)) return known;
        var made = all[key] = new(key) { lastUsed = Time.Frame };
        var hired = painters;
        Interlocked.Increment(ref hired.AtWork);
        ThreadPool.UnsafeQueueUserWorkItem(_ =>
        {
            try { hired.Finished.Enqueue((made, paint())); }
            catch (Exception error)
            {
                made.HasFailed = true;
                if (hired == painters) Log.Exception(error, key);
            }
            finally { Interlocked.Decrement(ref hired.AtWork); }
        }, null);
        return made;
    }

    /// <summary>Tells that it is seen in this frame. What nobody sees for a while is forgotten.</summary>
    public Texture? Use()
    {
        lastUsed = Time.Frame;
        return Texture;
    }

    /// <summary>A forgotten one has to be asked for again.</summary>
    public bool IsForgotten { get; private set; }

    internal static void Refresh()
    {
        while (painters.Finished.TryDequeue(out var done))
        {
            using var bitmap = done.Picture;
            using var picture = SKImage.FromBitmap(bitmap);
            if (!done.Painting.IsForgotten) done.Painting.Texture = new(picture);
        }
        if (Time.Frame % 60 != 0) return;
        foreach (var painting in all.Values)
            if (painting.Texture != null && Time.Frame - painting.lastUsed > KeptFrames) painting.Forget();
    }

    /// <summary>Nobody waits any more for those who are still painting.</summary>
    internal static void Reset()
    {
        all.Clear();
        painters = new();
    }

    /// <summary>A forgotten painting's texture goes with the last one who still shows it.</summary>
    void Forget()
    {
        IsForgotten = true;
        all.Remove(key);
    }

    sealed class Painters
    {
        public readonly ConcurrentQueue<(Painting Painting, SKBitmap Picture)> Finished = new();
        public int AtWork;
    }
}
