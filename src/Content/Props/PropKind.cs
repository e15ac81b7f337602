using Content.Modelling;

namespace Content.Props;

/// <summary>One prop type: its fixed name and number, and all that is needed to make it.</summary>
public sealed record PropKind(
    int Number, string Name, string Object, PropColour Colour, PropSize Size, PropPose Pose, ColliderKind Collider, Func<Solid> Recipe)
{
    public float Mass { get; init; } = 1;
    public PropTouch Touch { get; init; }
}
