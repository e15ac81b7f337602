using Dunnick.Common;
using Engine;

/// <summary>Where those land in the water who fall from one crate: they take turns, in an order that is drawn anew each time.</summary>
public sealed class FallTargets
{
    int index = -1;

    public required List<Widget> targets { get; init; }

    public void Shuffle()
    {
        new Random(Dice.NextSeed()).Shuffle(targets);
        index = -1;
    }

    /// <summary>Nothing where nobody can fall.</summary>
    public Widget? GetTarget() => targets.Count == 0 ? null : targets[index = (index + 1) % targets.Count];
}
