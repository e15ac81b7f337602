using System.Numerics;
using Content.Modelling;
using static Content.Modelling.Forms;
using static Content.Modelling.Solid;
using static Content.Props.Parts;
using static Content.Props.Tones;

namespace Content.Props.Household;

/// <summary>Things from the hall.</summary>
static class Belongings
{
    public static Solid Carton(PropColour colour)
    {
        var arrow = new Outline(Points(0, .3f, .2f, .06f, .08f, .06f, .08f, -.24f, -.08f, -.24f, -.08f, .06f, -.2f, .06f));
        var print = colour.IsLight || colour == PropColour.Blue ? Paint.Satin(0x5A3B66) : Cream;
        bool Arrows(float across, float up) => arrow.Distance(new(MathF.Abs(across) - .24f, up + .16f)) < 0;
        return Block(.82f, .6f, .82f, .06f, Paint.Satin(colour))
            .Coat(Paint.Satin(colour.Darker), p => MathF.Abs(p.Y) > .54f && MathF.Abs(p.X) < .03f)   // where the flaps meet
            .Coat(print, p => MathF.Abs(p.Z) > .78f && Arrows(p.X, p.Y) || MathF.Abs(p.X) > .78f && Arrows(p.Z, p.Y))
            .Add(Join(.005f,   // tape over top, bottom and half of the sides
                Block(.17f, .02f, .84f, .015f, 0xF2C879).At(0, .605f, 0), Block(.17f, .02f, .84f, .015f, 0xF2C879).At(0, -.605f, 0),
                Block(.17f, .16f, .02f, .015f, 0xF2C879).At(0, .47f, .825f).MirrorDepth()));
    }

    public static Solid Slipper(PropColour colour)
    {
        var sole = Smooth(Points(0, 1, .38f, .8f, .47f, .35f, .36f, -.15f, .4f, -.62f, .22f, -.95f, -.22f, -.95f, -.4f, -.62f, -.36f, -.15f,
            -.47f, .35f, -.38f, .8f));
        var cloth = Paint.Satin(colour);
        return Slab(sole, .15f, .08f, cloth).At(0, 0, -.24f)
            .Coat(Cream, p => p.Z > -.12f)   // lining
            .Coat(Paint.Satin(colour.Darker), p => p.Z < -.36f && Every(.22f, p.Y) < .05f)   // tread
            .Add(Egg(.53f, .76f, .53f, cloth).At(0, .28f, -.2f)   // toe part
                .Keep(Block(1, 1, .6f, .02f, cloth).At(0, 1.03f, .32f), .05f)
                .Cut(Egg(.38f, .8f, .34f, Cream).At(0, 0, -.14f), .05f))
            .Add(Wire(.075f, Paint.Matte(Trim(colour)), V(.47f, .04f, -.2f), V(.36f, .02f, .12f), V(0, .02f, .26f)).Mirror(),
                .02f)   // fur rim
            .Add(Ball(.2f, Paint.Matte(Trim(colour)))
                .Relief(p => .02f * MathF.Sin(p.X * 19) * MathF.Sin(p.Y * 19 + 1) * MathF.Sin(p.Z * 19), .03f)
                .At(0, .42f, .36f));   // pompom
    }
}
