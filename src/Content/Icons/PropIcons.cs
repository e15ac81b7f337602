using Content.Props;

namespace Content.Icons;

/// <summary>Pictures of props for goal cards and lists.</summary>
public static class PropIcons
{
    const int Size = 256;
    const float Yaw = 26, Pitch = 24;

    static readonly Dictionary<int, Art> all = PropCatalogue.All.ToDictionary(kind => kind.Number,
        kind => IconShelf.Baked($"Prop_{kind.Name}", Size, Size, () => IconPainter.Paint(kind.Recipe(), Size, Yaw, Pitch)));

    public static Art Of(int number) => all[number];
}
