/*
 * Holds a table of prop shapes and no logic of its own. PropCatalogue joins it to the other
 * shelves when its list is built, and unfolds each row into one PropKind per colour code. Theme,
 * object, colour and size make up the name that saved games use, so a change to any of them in a
 * row changes a key, and so does a changed number. The recipes are only handed over here; they run
 * when PropModel.Of builds a mesh, so reading the table makes no geometry.
 */
using Content.Props.Devices;
using Content.Props.Household;
using Content.Props.Sport;
using Content.Props.Toys;
using static Content.Modelling.ColliderKind;
using static Content.Props.PropPose;
using static Content.Props.PropSize;
using static Content.Props.PropTouch;

namespace Content.Props;

/// <summary>Toys, sport, beauty and devices.</summary>
static class PlayShelf
{
    /// <summary>
    /// The first figure is the theme: 3 toys, 4 sport, 5 beauty, 6 devices. Members must be parted
    /// by exactly one space, because PropShape.Kinds splits there and cuts each member after two
    /// letters: "Rd481" in the Bike row becomes number 481 with the name P3_Bike_Red_L. An unknown
    /// colour code throws while the catalogue is being built, and so stops every prop, not just
    /// this one. Numbers and names must be unique across all shelves, since the lookups keep the
    /// first holder of a key. Rows without an initialiser get mass 1 and the Hard touch.
    /// </summary>
    public static readonly PropShape[] Shapes =
    [
        new(3, "Balloon", M, "Bk472 Bl473 Gn474 Or475 Pk476 Pu477 Rd478 Wh479 Ye480",
            Upright, Hull, Playthings.Balloon) { Mass = .3f, Touch = Soft },
        new(3, "Barbie", L, "Pk566", Upright, Capsule, Figures.Doll) { Touch = Soft },
        new(3, "Bear", L, "Br567", Upright, Hull, Figures.Bear) { Touch = Soft },
        new(3, "Bike", L, "Rd481", Upright, Box, Vehicles.Bike),
        new(3, "Block", S, "Bl482 Gn483 Or484 Pk485 Pu486 Rd487 Ye488", Upright, Box, Playthings.Block),
        new(3, "Bucket", M, "Bl489 Gn490 Pu491 Rd492 Ye493", Upright, Cylinder, Playthings.Bucket),
        new(3, "Capsuletoy", S, "Bl494 Gn495 Rd496 Ye497", Upright, Sphere, Playthings.Capsule),
        new(3, "Chicken", M, "Wh559", Upright, Sphere, Figures.Chicken) { Touch = Soft },
        new(3, "Dice", M, "Wh564", Upright, Box, Playthings.Dice),
        new(3, "Dino", M, "Gn565", Upright, Hull, Figures.Dino),
        new(3, "Giftbox", L, "Bl498 Gn499 Pk500 Pu501 Rd502 Ye503", Upright, Box, Playthings.Giftbox),
        new(3, "Marbles", S, "Bl504", Upright, Sphere, Playthings.Marble),
        new(3, "Mirrorball", L, "Bk560", Upright, Sphere, Playthings.Mirrorball),
        new(3, "Monopoly", M, "Gn561", Upright, Box, Playthings.House),
        new(3, "Origami", S, "Bl505 Gn506 Or507 Pk508 Pu509 Rd510 Wh511 Ye512", Upright, Hull, Figures.Origami) { Touch = Soft },
        new(3, "Rubberball", S, "Pk513", Upright, Sphere, Balls.Rubberball),
        new(3, "Stone", M, "Bk514 Br515 Wh516", Upright, Hull, Playthings.Stone),
        new(3, "Toycar", L, "Or517", Upright, Box, Vehicles.Toycar),
        new(3, "Toytruck", L, "Ye518", Upright, Box, Vehicles.Toytruck),
        new(4, "Baseball", S, "Wh519", Upright, Sphere, Balls.Baseball),
        new(4, "Basketball", L, "Bl520 Or521", Upright, Sphere, Balls.Basketball),
        new(4, "Bowlingball", L, "Bl522 Gn523 Pk524 Rd525", Upright, Sphere, Balls.Bowlingball),
        new(4, "Bowlingpin", M, "Bl526 Gn527 Pk528 Rd529", Upright, Capsule, Gear.Bowlingpin),
        new(4, "Exerciseball", L, "Bk530 Bl531 Gn532 Pk533 Pu534 Rd535 Wh536 Ye537", Upright, Sphere, Balls.Exerciseball) { Touch = Soft },
        new(4, "Hockeypuck", S, "Bk538", Flat, Cylinder, Gear.Hockeypuck),
        new(4, "Medicineball", L, "Bk539", Upright, Sphere, Balls.Medicineball) { Touch = Soft },
        new(4, "Pingpongball", S, "Or540 Pu541 Rd542 Wh543", Upright, Sphere, Balls.Pingpongball),
        new(4, "Skateboard", L, "Bk544", Diagonal, Hull, Vehicles.Skateboard),
        new(4, "Soccorball", M, "Wh568", Upright, Sphere, Balls.SoccerBall),
        new(4, "Tennisball", S, "Gn545", Upright, Sphere, Balls.Tennisball) { Touch = Soft },
        new(4, "Volleyball", L, "Wh546", Upright, Sphere, Balls.Volleyball),
        new(5, "Glove", M, "Pk547", Flat, Hull, Vanity.Glove) { Touch = Soft },
        new(5, "Lipstick", S, "Pu548", Diagonal, Cylinder, Vanity.Lipstick),
        new(5, "Makeupcase", M, "Pu549", Flat, Hull, Vanity.Makeupcase),
        new(6, "Camera", M, "Rd550", Upright, Box, Gadgets.Camera),
        new(6, "Gamepad", M, "Bk571", Flat, Hull, Gadgets.Gamepad),
        new(6, "Headphone", L, "Bk551", Upright, Hull, Gadgets.Headphone),
        new(6, "Macbook", L, "Wh569", Upright, Hull, Gadgets.Laptop),
        new(6, "Microwave", L, "Bl552 Gn553 Or554 Rd555 Wh556 Ye557", Upright, Box, Gadgets.Microwave),
        new(6, "Nintendo", M, "Bk570", Flat, Box, Gadgets.Handheld),
        new(6, "Stopwatch", M, "Bk558", Flat, Cylinder, Gadgets.Stopwatch),
    ];
}
