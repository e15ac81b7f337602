/*
 * Builds bags and cases as solids from a main colour, with the trim derived from it or swapped
 * where a given colour needs another tone. Each method makes the body first, then adds handles,
 * pockets and fittings at fixed places on it, so resizing a body means moving its fittings too.
 * Parts in pairs are modelled once and doubled with Mirror for left and right or MirrorDepth for
 * front and back. The methods share no state and can be called in any order.
 */
using Content.Modelling;
using static Content.Modelling.Forms;
using static Content.Props.Parts;
using static Content.Props.Tones;

namespace Content.Props.Household;

/// <summary>What things are carried in.</summary>
static class Luggage
{
    public static Solid Backpack(PropColour colour)
    {
        var (cloth, trim) = (Paint.Satin(colour), Paint.Satin(colour.Darker));
        // The zip follows Y = .26 + .1 * cos(2 * X), which is .36 in the middle and about .3 at X
        // = .6. The test on p.Z keeps it on the front half.
        return Slab(Smooth(Points(-.62f, -.9f, 0, -.94f, .62f, -.9f, .68f, -.2f, .6f, .5f, 0, .84f, -.6f, .5f, -.68f, -.2f)), .4f, .2f,
            cloth)
            .Add(Block(.48f, .34f, .2f, .13f, trim).At(0, -.44f, .42f))                       // front pocket
            .Add(Block(.5f, .1f, .22f, .08f, Paint.Satin(colour.Lighter)).At(0, -.18f, .44f)) // its flap
            .Add(Drum(.09f, .04f, .03f, Brass).Turn(90, 0, 0).At(0, -.24f, .67f))
            .Coat(White, p => p.Z > .05f && MathF.Abs(p.Y - .26f - .1f * MathF.Cos(p.X * 2)) < .045f)   // zip
            .Add(Wire(.08f, trim, V(-.2f, .72f, 0), V(-.17f, .98f, 0), V(.17f, .98f, 0), V(.2f, .72f, 0)))
            .Add(Wire(.12f, trim, V(.34f, .56f, -.3f), V(.42f, .2f, -.56f), V(.42f, -.3f, -.56f), V(.42f, -.76f, -.32f)).Mirror())
            .Add(Block(.1f, .26f, .22f, .07f, trim).At(.66f, -.5f, 0).Mirror());
    }

    public static Solid Tote(PropColour colour)
    {
        var (cloth, trim) = (Paint.Satin(colour), Paint.Satin(colour == PropColour.White ? 0xC98F55 : colour.Darker));
        // The cutter reaches up to .7, well past the rim at .34, so the bag is open at the top,
        // while its lower end at -.7 leaves a floor above -.94. The band at the foot covers
        // everything below -.8, except on a white bag, where it stops at -.9 and the very bottom
        // stays white.
        return Slab(Points(-.62f, -.94f, .62f, -.94f, .88f, .34f, -.88f, .34f), .4f, .12f, cloth)
            .Cut(Slab(Points(-.5f, -.7f, .5f, -.7f, .78f, .7f, -.78f, .7f), .29f, .05f, trim), .04f)
            .Add(Wire(.085f, trim, V(-.44f, -.1f, .4f), V(-.44f, .4f, .38f), V(-.3f, .86f, .34f), V(0, 1, .32f), V(.3f, .86f, .34f),
                V(.44f, .4f, .38f), V(.44f, -.1f, .4f)).MirrorDepth())
            .Coat(trim, p => p.Y < -.8f && (colour != PropColour.White || p.Y > -.9f))
            .Add(Slab(Heart(.26f), .05f, .03f, colour == PropColour.White ? PropColour.Red : White).At(0, -.3f, .41f).MirrorDepth());
    }

    public static Solid Briefcase(PropColour colour)
    {
        var edge = Paint.Satin(colour == PropColour.Black ? 0x6B4326 : colour == PropColour.White ? 0xB98A58 : colour.Darker);
        // && binds before ||, so the edge paint goes on a middle band all round or on the corners.
        // Adding .12 to p.Y undoes the body's shift; the corners then measure .16 each way, from
        // .82 to .98 and from .34 to .5.
        return Block(.98f, .5f, .3f, .1f, colour).At(0, -.12f, 0)
            .Coat(edge, p => MathF.Abs(p.Z) < .07f || MathF.Abs(p.X) > .82f && MathF.Abs(p.Y + .12f) > .34f)
            .Add(Wire(.08f, edge, V(-.3f, .36f, 0), V(-.28f, .58f, 0), V(.28f, .58f, 0), V(.3f, .36f, 0)))
            .Add(Block(.12f, .12f, .07f, .03f, Brass).At(.56f, .16f, .3f).Mirror())
            .Add(Slab(Heart(.26f), .05f, .03f, Trim(colour)).At(0, -.14f, -.29f))   // a sticker behind
            .Add(Block(.1f, .05f, .16f, .03f, Brass).At(.56f, .38f, 0).Mirror());
    }

    /// <summary>
    /// The relief sinks grooves where the cosine is 1 or -1, at X = -.3, -.1, .1 and .3, and leaves
    /// full height midway, as at X = 0. The sixth power keeps the grooves narrow.
    /// </summary>
    public static Solid Suitcase(PropColour colour) =>
        Block(.6f, .7f, .36f, .15f, colour).At(0, -.1f, 0)
            .Relief(p => -.05f * MathF.Pow(MathF.Abs(MathF.Cos((p.X + .1f) * MathF.PI / .2f)), 6) * (MathF.Abs(p.X) < .5f ? 1 : 0),
                .06f)   // ribs
            .Coat(Trim(colour), p => MathF.Abs(p.Z) < .045f)   // zip
            .Add(Rod(V(.22f, .5f, 0), V(.22f, .95f, 0), .06f, Steel).Mirror())   // pull handle
            .Add(Rod(V(-.28f, .97f, 0), V(.28f, .97f, 0), .1f, Rubber))
            .Add(Wheel(.13f, .08f, Trim(PropColour.Black)).At(.42f, -.86f, .24f).Mirror().MirrorDepth())
            .Add(Wire(.055f, Rubber, V(.58f, .16f, 0), V(.72f, .08f, 0), V(.72f, -.22f, 0), V(.58f, -.3f, 0)));   // side handle
}
