/*
 * Builds baked goods as solids. Each method shapes the dough, then colours or cuts it, and adds
 * toppings where it has them. Donut and Cookie take their look from the colour passed in, while
 * bread, croissant and pretzel ignore it and accept it only so that all five have the same
 * signature. Toppings are placed by formula, with no random numbers here, so positions worked out
 * in these methods come out alike on each call.
 */
using System.Numerics;
using Content.Modelling;
using static Content.Modelling.Forms;
using static Content.Modelling.Solid;
using static Content.Props.Parts;
using static Content.Props.Tones;

namespace Content.Props.Kitchen;

static class Bakery
{
    public static Solid BallBread(PropColour _)
    {
        var inside = Paint.Matte(0xFFE7B5);
        var slit = Egg(.14f, .2f, .76f, inside).At(0, 1, 0);
        // The base block is centred at -1.42 and reaches 1 up, so everything below -.42 goes. The
        // slits are centred at Y = 1, just above the crown at .98, and only their lower halves cut
        // into it. Both cutters carry the crumb's paint.
        return Egg(.92f, .98f, .92f, Baked)
            .Fade(0xB4692A, -.1f, .9f)
            .Cut(Block(2, 1, 2, .02f, inside).At(0, -1.42f, 0), .12f)                         // flat pale base
            .Cut(slit.Add(slit.Turn(0, 90, 0), .01f), .07f);                                  // cross cut
    }

    public static Solid Croissant(PropColour _)
    {
        // Rolled layers, thick in the middle; each is a little wider at its outer end and laps over the next.
        (float Degrees, float Thick)[] layers = [(0, .52f), (29, .46f), (55, .36f), (77, .25f), (94, .16f)];
        // The blush reads Y before the layer is placed, so it follows each roll: the value is -.6
        // along the middle and reaches 1.1 at the edge, passing zero at about .11.
        Solid Layer(float degrees, float thick) =>
            Egg(thick, .3f, thick * .94f, Baked)
                .Blush(0x96501C, p => 1.7f * MathF.Abs(p.Y) / .3f - .6f)                      // darker seams
                .At(.78f, 0, 0).Turn(0, 0, 90 + degrees);
        // Skip(1) leaves out the middle layer, whose angle of 0 would put its mirror copy in the
        // same place. Five layers on one side and four on the other make nine.
        return Join(.025f, [.. layers.Select(layer => Layer(layer.Degrees, layer.Thick)),
            .. layers.Skip(1).Select(layer => Layer(-layer.Degrees, layer.Thick))]);
    }

    public static Solid Donut(PropColour icing)
    {
        // Keep holds on to the part of the ring inside the block, whose underside lies near -.1.
        // The sine makes seven drips around it, growing from nothing at radius .3 to full size at
        // .8.
        var glaze = Ring(.58f, .38f, icing).Keep(
            Block(2, 1, 2, .01f, icing).At(0, .9f, 0)
                .Relief(p => .08f * MathF.Sin(Around(p) * 7) * Math.Clamp(2 * Flat(p) - .6f, 0, 1), .09f), .06f);
        // Height of the glaze above a given radius, from the circle of the ring's cross-section:
        // .39 at .58 and about .27 at .86. The .38 and .58 must match the glaze ring. Max keeps
        // the square root from a negative number beyond the ring.
        static float Crown(float radius) => MathF.Sqrt(MathF.Max(.38f * .38f - (radius - .58f) * (radius - .58f), 0)) + .01f;
        // The icing's own colour is left out, as sprinkles in it would not show; at least four
        // colours remain.
        PropColour[] others = [.. new[] { PropColour.Yellow, PropColour.White, PropColour.Blue, PropColour.Pink, PropColour.Green }
            .Where(colour => colour != icing)];
        return Ring(.58f, .35f, Baked)
            .Add(glaze)
            .Add(Strewn(14, .34f, .86f, Crown, .08f, [.. others.Select(colour => (Paint)colour)]), .003f)
            .Turn(90, 0, 0);
    }

    public static Solid Pretzel(PropColour _)
    {
        var crust = Paint.Satin(0xD0701E);
        // The strand crosses itself near the middle, with Z at .15 on one pass and -.12 on the
        // other so that they lie over each other. The second wire shares the points at X = .74 and
        // -.74. IEEERemainder gives the distance to the nearest grid point, and the .4 slant
        // shifts neighbouring columns of salt by .12, half a row.
        return Wire(.18f, crust, V(-.4f, -.66f, .13f), V(-.14f, -.2f, .15f), V(.42f, .12f, .06f), V(.74f, .45f, 0), V(.5f, .72f, 0),
                V(.14f, .56f, 0), V(0, .34f, 0), V(-.14f, .56f, 0), V(-.5f, .72f, 0), V(-.74f, .45f, 0), V(-.42f, .12f, -.06f),
                V(.14f, -.2f, -.12f), V(.4f, -.66f, 0))
            .Add(Wire(.18f, crust, V(.74f, .45f, 0), V(.88f, -.1f, 0), V(.52f, -.62f, 0), V(0, -.74f, 0), V(-.52f, -.62f, 0),
                V(-.88f, -.1f, 0), V(-.74f, .45f, 0)), .05f)
            .Blush(0x8E4413, p => .7f * MathF.Max(0, 1 - MathF.Abs(p.Z) / .12f))
            .Coat(White, p => MathF.Abs(p.Z) > .07f
                && new Vector2(MathF.IEEERemainder(p.X, .3f), MathF.IEEERemainder(p.Y + p.X * .4f, .24f)).Length() < .05f);   // salt
    }

    public static Solid Cookie(PropColour dough)
    {
        var chip = dough == PropColour.Black || dough == PropColour.Brown ? Cream : Paint.Satin(0x4A2415);
        var chips = Enumerable.Range(0, 9).Select(i =>
        {
            // Steps of 2.4 radians never line the chips up in spokes, and the square root spreads
            // them evenly by area: reach grows from .16 for the first to about .69 for the ninth.
            float turn = i * 2.4f, reach = .16f + .56f * MathF.Sqrt(i / 9f);
            return Egg(.15f, .13f, .1f, chip).Turn(0, 0, i * 50).At(MathF.Cos(turn) * reach, MathF.Sin(turn) * reach, .2f);
        });
        bool isCocoa = dough == PropColour.Black;       // slate looks like stone
        Paint baked = Paint.Satin(isCocoa ? 0x4C2F3A : dough), bitten = Paint.Matte(isCocoa ? 0x7A5560 : dough.Lighter);
        // The bite comes after the chips so that it goes through them too. Its two drums are
        // centred about .96 out, past the rim at .88, and take only a piece of the edge.
        return Drum(.88f, .24f, .17f, baked)
            .Relief(p => Flat(p) < .6f ? 0 : .02f * MathF.Sin(Around(p) * 5 + 1), .06f)                               // uneven rim
            .Turn(90, 0, 0)
            .Add(Join([.. chips]).MirrorDepth())
            .Cut(Drum(.3f, 1, .02f, bitten).Turn(90, 0, 0).At(.42f, .86f, 0)
                .Add(Drum(.32f, 1, .02f, bitten).Turn(90, 0, 0).At(.82f, .5f, 0)), .04f);         // bite
    }
}
