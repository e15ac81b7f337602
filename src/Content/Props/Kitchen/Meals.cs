/*
 * Builds the cooked dishes and snacks as single solids, one method per prop. The burger stacks
 * layers along Y, while the hot dog, pizza slice and rice ball face along Z, with toppings or
 * faces set at a matching depth. Burger, HotDog and Pizza ignore their colour, as their paints are
 * fixed; the others use it for the potato, rice or shell. Repeated parts come from short index
 * formulas, so spacing is changed there and not piece by piece.
 */
using Content.Modelling;
using static Content.Modelling.Forms;
using static Content.Modelling.Solid;
using static Content.Props.Parts;
using static Content.Props.Tones;

namespace Content.Props.Kitchen;

static class Meals
{
    public static Solid Burger(PropColour _)
    {
        // The block removes all below 0 and leaves a dome. Fade comes before the lift of .16, so
        // its heights are those of the unlifted bun.
        var top = Egg(.9f, .66f, .9f, Baked)
            .Cut(Block(2, .6f, 2, .01f, Crumb).At(0, -.6f, 0), .08f)
            .Fade(0xB9692A, .2f, .66f)
            .At(0, .16f, 0);
        var cheese = Block(.76f, .045f, .76f, .04f, 0xFFC52E).Turn(0, 45, 0).Bend(-.18f);
        var salad = Drum(.95f, .07f, .06f, Paint.Satin(0x5FCB3D)).Relief(p => .08f * MathF.Sin(Around(p) * 9) * Flat(p), .09f);
        // Gives the height of the bun's surface for the seeds, from the bun's own numbers: lift
        // .16, height .66 and .81 as .9 squared. A radius of 0 gives .82 and .72 gives .556.
        // Beyond .9 the root would be NaN.
        static float Dome(float radius) => .16f + .66f * MathF.Sqrt(1 - radius * radius / .81f);
        return Join(top, cheese.At(0, .08f, 0), Drum(.9f, .15f, .13f, Paint.Satin(0x5B2C14)).At(0, -.1f, 0), salad.At(0, -.29f, 0),
            Drum(.84f, .08f, .07f, PropColour.Red).At(0, -.39f, 0), Drum(.9f, .22f, .17f, Baked).At(0, -.62f, 0),
            Strewn(14, .1f, .72f, Dome, .07f, 0xFFF3D0));
    }

    public static Solid Fries(PropColour potato)
    {
        // Dividing by 1 + .12 * p.Y narrows the stripes with the carton, from .34 apart at height
        // 0 to about .31 at the bottom.
        var carton = Slab(Points(-.72f, .0f, -.6f, -.85f, .6f, -.85f, .72f, .0f, .36f, -.16f, 0, -.2f, -.36f, -.16f), .4f, .07f, White)
            .Coat(PropColour.Red, p => MathF.Abs(MathF.IEEERemainder(p.X / (1 + .12f * p.Y), .34f)) < .085f);
        var sticks = Enumerable.Range(0, 12).Select(i =>
        {
            // Twelve sticks in three rows of four: i % 4 picks x from -.45 to .45, and the integer
            // division i / 4 picks z from -.24 to .24.
            float x = (i % 4 - 1.5f) * .3f, z = (i / 4 - 1) * .24f, top = .74f + .2f * MathF.Sin(i * 2.3f) - .1f * z;
            // Each stick is turned before it is moved, so it tilts about its own middle, more the
            // further out it stands.
            return Block(.12f, .7f, .105f, .04f, Paint.Satin(i % 3 == 0 ? 0xFFC83A : potato))
                .Turn(z * 16, 0, -x * 14).At(x * 1.08f, top - .66f, z);
        });
        return carton.Add(Join(.01f, [.. sticks]));
    }

    public static Solid HotDog(PropColour _)
    {
        var bun = Rod(V(0, -.58f, 0), V(0, .58f, 0), .37f, Baked);
        var mustard = Wire(.065f, PropColour.Yellow,
            [.. Enumerable.Range(0, 9).Select(i => V(i % 2 == 0 ? -.13f : .13f, -.68f + i * .17f, .46f))]);
        // The blush starts only behind z = -.19 and is applied before the sausage and mustard
        // join.
        return bun.At(.27f, 0, -.1f).Add(bun.At(-.27f, 0, -.1f), .04f)
            .Blush(0xA65E22, p => -1.3f * p.Z - .25f)                                         // baked underside
            .Add(Rod(V(0, -.82f, .16f), V(0, .82f, .16f), .27f, 0xD93A24))
            .Add(mustard);
    }

    public static Solid Pizza(PropColour _)
    {
        Solid Salami(float x, float y) => Drum(.2f, .06f, .05f, 0xD22E24).Turn(90, 0, 0).At(x, y, .14f);
        Solid Pepper(float x, float y) => Ring(.1f, .045f, PropColour.Green).Turn(90, 0, 0).At(x, y, .15f);
        // The oven marks must follow the Baked coat, which would cover them. Both come before the
        // toppings, which sit half sunk at the face, .14 deep.
        return Slab(Smooth(Points(0, -.98f, .34f, -.34f, .72f, .46f, .3f, .58f, -.3f, .58f, -.72f, .46f, -.34f, -.34f)), .14f, .07f,
                Paint.Satin(0xFFCB35))
            .Coat(Baked, p => p.Z < -.02f)
            .Coat(Crust, p => p.Z < -.1f && Spots(p + V(0, 0, -1.4f), .2f) < .045f)           // oven marks below
            .Add(Wire(.2f, Baked, V(-.76f, .5f, .04f), V(-.3f, .68f, .04f), V(.3f, .68f, .04f), V(.76f, .5f, .04f)), .05f)
            .Add(Salami(-.3f, .24f)).Add(Salami(.28f, .14f)).Add(Salami(-.01f, -.34f))
            .Add(Pepper(.0f, .34f)).Add(Pepper(-.12f, -.06f));
    }

    /// <summary>
    /// Seaweed and eyes are deeper than the rice, .455 and .49 against .42, so one piece shows on
    /// both faces. The smile lies on one face only and needs MirrorDepth.
    /// </summary>
    public static Solid Onigiri(PropColour rice) =>
        Slab(Smooth(Points(0, .82f, .32f, .5f, .8f, -.35f, .6f, -.7f, 0, -.74f, -.6f, -.7f, -.8f, -.35f, -.32f, .5f)), .42f, .28f,
                Paint.Matte(rice))
            .Relief(p => .022f * MathF.Sin(p.X * 24) * MathF.Sin(p.Y * 24) * MathF.Sin(p.Z * 24), .03f)   // grains
            .Add(Block(.34f, .36f, .455f, .06f, Paint.Satin(0x17402F)).At(0, -.44f, 0))       // seaweed, all around the foot
            .Add(Egg(.08f, .12f, .49f, Ink).At(.2f, .2f, 0).Mirror())                        // sesame on both faces
            .Add(Egg(.11f, .07f, .45f, 0xFF9DB0).At(.4f, .04f, 0).Mirror())
            .Add(Smile(.09f, .03f, .44f, .03f).MirrorDepth());

    /// <summary>
    /// The sine varies the blotches' radius between .02 and .12.
    /// </summary>
    public static Solid BoiledEgg(PropColour shell) =>
        Lathe(SmoothOpen(Points(0, -.86f, .36f, -.78f, .66f, -.3f, .62f, .22f, .36f, .72f, 0, .92f)), .02f, Paint.Satin(shell))
            .Coat(Paint.Satin(0xC99A6B), p => Spots(p, .62f) < .07f + .05f * MathF.Sin(p.X * 9 + p.Y * 5));
}
