using System.Numerics;
using Content.Modelling;
using Content.Props;

namespace Content.Icons;

/// <summary>Pictures of props for goal cards and lists.</summary>
public static class PropIcons
{
    const int Size = 256, Detail = 64;
    const float Yaw = 26, Pitch = 24;

    static readonly Dictionary<int, Art> all = PropCatalogue.All.ToDictionary(kind => kind.Number,
        kind => IconShelf.Baked($"Prop_{kind.Name}", Size, Size, () =>
            IconPainter.Paint([new(Mesher.Build(kind.Recipe(), Detail), Matrix4x4.Identity)], Size, Yaw, Pitch)));

    public static Art Of(int number) => all[number];

    /// <summary>Photographs those that are not on disk yet, so that none of them is late when it is shown.</summary>
    public static Task Prepare(IEnumerable<int> numbers) => Task.WhenAll(
        numbers.Where(_ => Host.HasWindow).Select(number => Task.Run(() => all[number].Draw(.05f).Dispose())));
}
