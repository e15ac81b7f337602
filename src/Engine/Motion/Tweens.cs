namespace Engine;

/// <summary>All running tweens.</summary>
public static class Tweens
{
    static readonly List<Tween?> running = [];

    /// <summary>Stops everything that moves this object, and answers how many that were.</summary>
    public static int StopAll(LiveObject target)
    {
        int stopped = 0;
        foreach (var tween in running)
            if (tween is { IsAlive: true } && tween.Target == target)
            {
                tween.Stop();
                stopped++;
            }
        return stopped;
    }

    internal static void Add(Tween tween) => running.Add(tween);

    /// <summary>Leaves a tween to the sequence that plays it.</summary>
    internal static void Release(Tween tween)
    {
        int at = running.LastIndexOf(tween);
        if (at >= 0) running[at] = null;
    }

    internal static void Advance()
    {
        int count = running.Count, kept = 0;
        for (int i = 0; i < count; i++)
        {
            if (running[i] is not { IsAlive: true } tween) continue;
            try
            {
                // A tween made in this frame shows its start now and moves from the next frame on.
                float passed = tween.Born == Time.Frame ? 0 : tween.IsReal ? Time.RealDelta : Time.Delta;
                tween.Seek(tween.Elapsed + passed);
            }
            catch (Exception error)
            {
                tween.Stop();
                Log.Exception(error, tween.Target);
            }
            if (tween.IsAlive && running[i] == tween) running[kept++] = tween;
        }
        running.RemoveRange(kept, count - kept);
    }

    internal static void Reset() => running.Clear();
}
