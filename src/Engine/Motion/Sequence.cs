namespace Engine;

/// <summary>Tweens, pauses and calls on one time line. A sequence is a tween itself, so sequences nest.</summary>
public sealed class Sequence(LiveObject? target = null) : Tween(target, 0, null, null)
{
    readonly List<(float Start, Tween Part)> parts = [];
    float end, lastStart;

    internal override float Length => end;

    /// <summary>After everything so far.</summary>
    public Sequence Append(Tween part) => Insert(end, part);

    /// <summary>Together with the part added last.</summary>
    public Sequence Join(Tween part) => Insert(lastStart, part);

    public Sequence Insert(float start, Tween part)
    {
        Tweens.Release(part);
        parts.Add((start, part));
        lastStart = start;
        end = MathF.Max(end, start + part.Whole);
        return this;
    }

    public Sequence Pause(float seconds)
    {
        end += seconds;
        return this;
    }

    public Sequence Call(Action callback) => Append(new Tween(null, 0, null, null).Then(callback));

    private protected override void Move(float time)
    {
        for (int i = 0; i < parts.Count && IsAlive; i++)
        {
            var (start, part) = parts[i];
            if (!part.IsAlive || time < start) continue;
            // Rounding may leave a part a hair before its end when the sequence has ended.
            part.Seek(time >= start + part.Whole ? part.Whole : MathF.Min(time - start, part.Whole));
        }
    }
}
