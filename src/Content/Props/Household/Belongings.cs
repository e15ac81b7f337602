/*
 * Builds a cardboard box and a slipper as solids, each from one colour. Both set out their paints
 * and outlines first, then coat the main body before adding further parts, so that prints, lining
 * and tread stay off those parts. Neither method keeps state or calls the other.
 */
using Content.Modelling;
using static Content.Modelling.Forms;
using static Content.Props.Parts;
using static Content.Props.Tones;

namespace Content.Props.Household;

/// <summary>Things from the hall.</summary>
static class Belongings
{
    public static Solid Carton(PropColour colour)
    {
        var arrow = new Outline(Points(0, .3f, .2f, .06f, .08f, .06f, .08f, -.24f, -.08f, -.24f, -.08f, .06f, -.2f, .06f));
        bool isKraft = colour == PropColour.Brown;      // full brown would look like chocolate
        var card = Paint.Satin(isKraft ? 0xBE966E : colour);
        // Black has no darker shade to show the hollow, so it gets a grey instead.
        var inside = Paint.Matte(isKraft ? colour.Lighter : colour == PropColour.Black ? 0x6A6F82 : colour.Darker);
        var print = isKraft ? Paint.Satin(colour) : colour.IsLight || colour == PropColour.Blue ? Paint.Satin(0x5A3B66) : Cream;
        // Taking the absolute value folds both halves onto one arrow, which gives a pair at .24
        // either side of the middle. With the .12 the callers add, the arrows reach from y = -.52
        // to .02.
        bool Arrows(float across, float up) => arrow.Distance(new(MathF.Abs(across) - .24f, up + .16f)) < 0;
        // Four flaps stand open around the rim.
        var flap = Block(.05f, .26f, .66f, .04f, card).At(0, .24f, 0).Turn(0, 0, -48).At(.72f, .42f, 0);
        // The cutter reaches from y = -.56 to .64, past the rim at .4, so the box is open on top
        // and keeps a floor .16 thick.
        return Block(.76f, .56f, .76f, .06f, card).At(0, -.16f, 0)
            .Coat(print, p => MathF.Abs(p.Z) > .72f && Arrows(p.X, p.Y + .12f) || MathF.Abs(p.X) > .72f && Arrows(p.Z, p.Y + .12f))
            .Cut(Block(.66f, .6f, .66f, .03f, inside).At(0, .04f, 0), .02f)
            .Add(flap.Around(4), .01f)
            .Add(Block(.17f, .02f, .78f, .015f, 0xF2C879).At(0, -.725f, 0), .005f);   // tape underneath
    }

    public static Solid Slipper(PropColour colour)
    {
        var sole = Smooth(Points(0, 1.08f, .32f, .92f, .43f, .5f, .34f, -.1f, .36f, -.7f, .2f, -1.02f, -.2f, -1.02f, -.36f, -.7f, -.34f, -.1f,
            -.43f, .5f, -.32f, .92f));
        var cloth = Paint.Satin(colour);
        // The slipper lies with its toe towards +y and its sole towards -z. Keep leaves only the
        // toe part beyond y = .14, which is where the fur rim runs.
        return Slab(sole, .15f, .08f, cloth).At(0, 0, -.24f)
            .Coat(Cream, p => p.Z > -.12f)   // lining
            .Coat(Paint.Satin(colour.Darker), p => p.Z < -.36f && Every(.22f, p.Y) < .05f)   // tread
            .Add(Egg(.47f, .9f, .36f, cloth).At(0, .26f, -.2f)   // low toe part
                .Keep(Block(1, 1, .6f, .02f, cloth).At(0, 1.14f, .32f), .05f)
                .Cut(Egg(.36f, .92f, .22f, Cream).At(0, 0, -.14f), .05f))
            .Add(Wire(.06f, Paint.Matte(Trim(colour)), V(.46f, .14f, -.18f), V(.34f, .13f, .04f), V(0, .13f, .14f)).Mirror(), .02f)   // fur rim
            .Add(Ball(.13f, Paint.Matte(Trim(colour)))
                .Relief(p => .02f * MathF.Sin(p.X * 24) * MathF.Sin(p.Y * 24 + 1) * MathF.Sin(p.Z * 24), .03f)
                .At(0, .42f, .22f));   // small pompom
    }
}
