using System.Numerics;
using Engine;

/// <summary>Movements that the game uses again and again.</summary>
public static class TweenExtensions
{
    /// <summary>Swells once and ends at its own size, also when it is called again on the way.</summary>
    public static Sequence TweenBounceObject(this Transform tr, float value = 1.25f, float duration = .15f) =>
        OnClock(new Sequence(tr)
            .Append(tr.ScaleTo(value, duration).Ease(Ease.InCubic))
            .Append(tr.ScaleTo(1, duration).Ease(Ease.OutCubic)), real: true);

    /// <summary>The small answer of something that was chosen.</summary>
    public static void Hop(this Transform tr)
    {
        tr.Stop();
        tr.TweenBounceObject(1.08f, .09f);
    }

    /// <summary>
    /// Hops to a place in the world and ends exactly there. Each hop rises above the higher of its two ends, by less from one to the next.
    /// </summary>
    public static Sequence Jump(
        this Transform target, Vector3 endValue, float jumpPower, int numJumps, float duration, bool useUnscaledTime = false) =>
        Hop(target, () => target.Position, at => target.Position = at, Ease.OutCubic, Ease.InCubic,
            endValue, jumpPower, numJumps, duration, useUnscaledTime);

    /// <summary>Like <see cref="Jump"/>, but rounder and to a place below its parent.</summary>
    public static Sequence JumpLocal(
        this Transform target, Vector3 endValue, float jumpPower, int numJumps, float duration, bool useUnscaledTime = false) =>
        Hop(target, () => target.LocalPosition, at => target.LocalPosition = at, Ease.OutQuad, Ease.InQuad,
            endValue, jumpPower, numJumps, duration, useUnscaledTime);

    /// <summary>Stops everything that moves this object, and answers how many that were.</summary>
    public static int Stop(this LiveObject? onTarget) => onTarget is null ? 0 : Tweens.StopAll(onTarget);

    static Sequence Hop(Transform target, Func<Vector3> get, Action<Vector3> set, Func<float, float> up, Func<float, float> down,
        Vector3 end, float power, int hops, float duration, bool real)
    {
        var start = get();
        float step = (end.Y - start.Y) / hops, half = duration / (2 * hops);
        var vertical = new Sequence(target);
        for (var i = 0; i < hops; i++)
        {
            float from = start.Y + step * i, to = i == hops - 1 ? end.Y : start.Y + step * (i + 1);
            vertical.Append(Along(1, MathF.Max(from, to) + power / (i + 1), half).Ease(up)).Append(Along(1, to, half).Ease(down));
        }
        var whole = new Sequence(target).Insert(0, vertical);
        foreach (var axis in (ReadOnlySpan<int>)[0, 2])
            if (!Same(start[axis], end[axis])) whole.Insert(0, Along(axis, end[axis], duration).Ease(Ease.Linear));
        return OnClock(whole, real);

        Tween Along(int axis, float to, float seconds) => Tween.Value(target, () => get()[axis], value =>
        {
            var at = get();
            at[axis] = value;
            set(at);
        }, to, seconds);
    }

    static bool Same(float a, float b) => MathF.Abs(a - b) < MathF.Max(1e-6f * MathF.Max(MathF.Abs(a), MathF.Abs(b)), 8 * float.Epsilon);

    static Sequence OnClock(Sequence sequence, bool real)
    {
        if (real) sequence.Real();
        return sequence;
    }
}
