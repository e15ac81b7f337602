using Content.Modelling;

namespace Content.Props;

/// <summary>
/// One line on a shelf: an object and the colours it comes in. <paramref name="Members"/> lists them as colour code and number
/// ("Rd84 Gn90"); each becomes a <see cref="PropKind"/> named like <c>P1_Apple_Red_M</c>.
/// </summary>
/// <example>
/// A recipe is one static method that takes the colour and returns a solid. Model every prop as you would look at it: upright, front
/// towards +z, inside -1 to 1. Flat and long things stand upright too (the top of a pencil is up); the catalogue lays them down.
/// <code>
/// new(3, "Duck", M, "Ye133", Upright, Hull, Bathroom.Duck) { Touch = Squeaky },
///
/// public static Solid Duck(PropColour body) =>
///     Egg(.78f, .46f, .58f, body).At(-.08f, -.42f, 0)                // body
///         .Add(Ball(.44f, body).At(.36f, .3f, 0), .14f)              // head, softly joined
///         .Add(Egg(.24f, .07f, .2f, PropColour.Orange).At(.8f, .26f, 0));   // bill
/// </code>
/// The member's colour covers more than half of what is seen from any side; every side tells what it is; nothing is thinner than a
/// twentieth of the prop. Natural tones stand in <see cref="Tones"/>, parts that several props share in <see cref="Parts"/>.
/// Look at the result with <c>tools/sheet props duck.png P1_Duck</c>.
/// </example>
public sealed record PropShape(
    int Theme, string Object, PropSize Size, string Members, PropPose Pose, ColliderKind Collider, Func<PropColour, Solid> Recipe)
{
    public float Mass { get; init; } = 1;
    public PropTouch Touch { get; init; }

    public IEnumerable<PropKind> Kinds => Members.Split(' ').Select(member =>
    {
        var colour = PropColour.Of(member[..2]);
        return new PropKind(int.Parse(member.AsSpan(2)), $"P{Theme}_{Object}_{colour.Name}_{Size}", Object, colour, Size, Pose, Collider,
            () => Recipe(colour))
        { Mass = Mass, Touch = Touch };
    });
}
