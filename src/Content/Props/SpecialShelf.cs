/*
 * Writes its kinds out directly instead of unfolding them from shapes, so names and numbers stand
 * here in full; PropCatalogue appends them after the other shelves.
 */
using Content.Props.Special;
using static Content.Modelling.ColliderKind;
using static Content.Props.PropPose;
using static Content.Props.PropSize;

namespace Content.Props;

/// <summary>Boosters and event tickets. They lie on top of the heap and look like no other prop.</summary>
static class SpecialShelf
{
    /// <summary>
    /// A booster's colour is not passed to its recipe: the Red rocket has a white hull.
    /// </summary>
    public static readonly PropKind[] Kinds =
    [
        new(90001, "Booster_Rocket", "Rocket", PropColour.Red, L, Upright, Capsule, Boosters.Rocket),
        new(90002, "Booster_Time", "Sandglass", PropColour.Blue, L, Upright, Cylinder, Boosters.Sandglass),
        new(90003, "Booster_Rocket_AD", "Rocket", PropColour.Yellow, L, Upright, Capsule, Boosters.GoldenRocket),
        Ticket(91001, "Ticket_1", PropColour.Red),
        Ticket(91002, "Ticket_2", PropColour.Green),
        Ticket(91003, "Ticket_3", PropColour.Blue),
        Ticket(91004, "Ticket_4", PropColour.Purple),
    ];

    /// <summary>
    /// A recipe takes no argument, so the lambda carries the ticket's colour along.
    /// </summary>
    static PropKind Ticket(int number, string name, PropColour colour) =>
        new(number, name, "Ticket", colour, M, Flat, Box, () => Boosters.Ticket(colour));
}
