/*
 * Builds an open lunch box and a slatted crate as solids. Both work in the coordinates of the
 * finished thing, and both make a repeated part once and place copies of it: the salad leaf, the
 * slats and the floor boards. The methods are independent of each other.
 */
using Content.Modelling;
using static Content.Modelling.Forms;
using static Content.Modelling.Solid;
using static Content.Props.Tones;

namespace Content.Props.Kitchen;

/// <summary>What food is kept and carried in.</summary>
static class Boxes
{
    public static Solid Container(PropColour colour)
    {
        // A lunch box without its lid: rice with a plum, an egg, tomatoes and salad.
        var leaf = Egg(.26f, .2f, .22f, Paint.Satin(0x54B53C)).Relief(p => .03f * MathF.Sin(p.X * 21) * MathF.Sin(p.Z * 21), .04f);
        // Rice is moved into place before its fine relief is applied, and plum, egg, tomato and
        // leaves join only afterwards, so the grain stays on the rice.
        var food = Block(.4f, .2f, .5f, .12f, Paint.Matte(0xFFFDF4)).At(-.42f, .16f, 0).Relief(p => .012f * MathF.Sin(p.X * 40) * MathF.Sin(p.Z * 40), .02f)
            .Add(Ball(.15f, PropColour.Red).At(-.42f, .34f, 0), .01f)
            .Add(Egg(.24f, .14f, .2f, White).At(.2f, .24f, .28f).Add(Egg(.13f, .1f, .11f, PropColour.Yellow).At(.2f, .32f, .28f), .005f), .01f)
            .Add(Ball(.2f, PropColour.Red).At(.62f, .2f, .3f), .01f)
            .Add(leaf.At(.24f, .2f, -.24f).Add(leaf.At(.6f, .2f, -.2f), .02f), .01f);
        // The hollow must be cut before the food goes in, or the cutter would take the food as
        // well. It spans -.18 to .7, which leaves a floor and passes the rim at .32. The last coat
        // reaches just the underside, which lies at -.56.
        return Block(.94f, .44f, .7f, .16f, colour).At(0, -.12f, 0)
            .Cut(Block(.82f, .44f, .58f, .1f, colour.Darker).At(0, .26f, 0), .03f)
            .Add(food, .01f)
            .Add(Block(.07f, .2f, .26f, .05f, White).At(.96f, .1f, 0).Mirror())               // clips for the lid
            .Coat(colour.Lighter, p => p.Y < -.52f && MathF.Abs(p.X) < .6f && MathF.Abs(p.Z) < .38f);
    }

    public static Solid Crate(PropColour colour)
    {
        var wood = Paint.Satin(colour);
        var longSlat = Block(.95f, .135f, .08f, .05f, wood).At(0, 0, .64f);
        var shortSlat = Block(.08f, .135f, .66f, .05f, wood).At(.9f, 0, 0);
        var round = longSlat.MirrorDepth().Add(shortSlat.Mirror(), .01f);
        var board = Block(.9f, .06f, .13f, .03f, wood);
        // One round of four slats is used at three heights .38 apart; as a slat is .27 high, gaps
        // of .11 remain. The floor boards at Z = -.34, 0 and .34 leave .08 between them.
        return Join(.01f, round.At(0, -.44f, 0), round.At(0, -.06f, 0), round.At(0, .32f, 0))
            .Add(Block(.14f, .58f, .14f, .06f, Paint.Satin(0xF0C48C)).At(.89f, -.06f, .6f).Mirror().MirrorDepth(), .01f)   // posts
            .Add(board.At(0, -.54f, .34f).MirrorDepth().Add(board.At(0, -.54f, 0)), .01f);
    }
}
