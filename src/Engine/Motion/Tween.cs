using System.Numerics;

namespace Engine;

/// <summary>
/// A value on its way to another. It runs from the moment it is made, in scaled time unless told otherwise; await it, or keep it to stop it.
/// When its target is destroyed it ends without a word.
/// </summary>
public class Tween
{
    readonly Action? begin;
    readonly Action<float>? apply;
    readonly LiveObject? target;
    Func<float, float> ease = Engine.Ease.OutQuad;
    Action? done;
    CancellationToken life;
    float delay;
    bool begun;

    /// <param name="begin">Called when the movement starts, after its delay: the moment to read where things stand.</param>
    /// <param name="apply">Gets the eased share of the way.</param>
    public Tween(LiveObject? target, float seconds, Action? begin, Action<float>? apply)
    {
        (this.target, Length, this.begin, this.apply) = (target, seconds, begin, apply);
        Tweens.Add(this);
    }

    internal LiveObject? Target => target;

    /// <summary>Seconds without the delay.</summary>
    internal virtual float Length { get; }

    internal float Whole => delay + Length;
    internal bool IsReal { get; private set; }
    internal float Elapsed { get; set; }
    internal long Born { get; } = Time.Frame;

    /// <summary>True until the end, a stop, or the end of the target.</summary>
    public bool IsAlive { get; internal set; } = true;

    public Tween Ease(Func<float, float> course) { ease = course; return this; }
    public Tween Delay(float seconds) { delay = seconds; return this; }

    /// <summary>Goes on while the game's time stands still.</summary>
    public Tween Real() { IsReal = true; return this; }

    /// <summary>Ends where it is when a life ends, and so does whoever awaits it.</summary>
    public Tween Until(CancellationToken end) { life = end; return this; }

    public Tween Then(Action callback) { done += callback; return this; }

    /// <summary>Ends where it is; nobody is told.</summary>
    public void Stop() => IsAlive = false;

    /// <summary>Jumps to the end.</summary>
    public void Complete()
    {
        if (IsAlive) Seek(Whole);
    }

    public WaitAwaitable GetAwaiter() => Wait.While(() => IsAlive, life).GetAwaiter();

    /// <summary>Goes to a moment of its course and finishes when that is the end.</summary>
    internal void Seek(float time)
    {
        if (target is { IsGone: true } || life.IsCancellationRequested)
        {
            IsAlive = false;
            return;
        }
        Elapsed = time;
        if (time < delay) return;
        if (!begun)
        {
            begun = true;
            begin?.Invoke();
        }
        Move(MathF.Min(time - delay, Length));
        if (time < Whole || !IsAlive) return;
        IsAlive = false;
        done?.Invoke();
    }

    private protected virtual void Move(float time) => apply?.Invoke(Length <= 0 || time >= Length ? ease(1) : ease(time / Length));

    // ---- any value --------------------------------------------------------------------------------------------------

    public static Tween Value(LiveObject? target, Func<float> get, Action<float> set, float to, float seconds)
    {
        float from = 0;
        return new(target, seconds, () => from = get(), t => set(from + (to - from) * t));
    }

    public static Tween Value(LiveObject? target, Func<Vector2> get, Action<Vector2> set, Vector2 to, float seconds)
    {
        Vector2 from = default;
        return new(target, seconds, () => from = get(), t => set(Vector2.Lerp(from, to, t)));
    }

    public static Tween Value(LiveObject? target, Func<Vector3> get, Action<Vector3> set, Vector3 to, float seconds)
    {
        Vector3 from = default;
        return new(target, seconds, () => from = get(), t => set(Vector3.Lerp(from, to, t)));
    }

    public static Tween Value(LiveObject? target, Func<Colour> get, Action<Colour> set, Colour to, float seconds)
    {
        Colour from = default;
        return new(target, seconds, () => from = get(), t => set(Colour.Lerp(from, to, t)));
    }

    /// <summary>From 0 to 1, for movements that are a formula of their own.</summary>
    public static Tween Share(LiveObject? target, float seconds, Action<float> step) => new(target, seconds, null, step);
}
