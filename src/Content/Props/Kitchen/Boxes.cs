using System.Numerics;
using Content.Modelling;
using static Content.Modelling.Forms;
using static Content.Modelling.Solid;
using static Content.Props.Parts;
using static Content.Props.Tones;

namespace Content.Props.Kitchen;

/// <summary>What food is kept and carried in.</summary>
static class Boxes
{
    public static Solid Container(PropColour colour) =>
        Block(.88f, .4f, .64f, .14f, colour).At(0, -.2f, 0)
            .Add(Block(.98f, .13f, .74f, .09f, colour.Lighter).At(0, .24f, 0))
            .Add(Block(.62f, .07f, .4f, .05f, colour.Lighter).At(0, .36f, 0), .03f)            // raised field of the lid
            .Add(Block(.07f, .24f, .26f, .05f, White).At(.97f, .12f, 0).Mirror())             // clips
            .Coat(colour.Darker, p => p.Y < -.56f && MathF.Abs(p.X) < .6f && MathF.Abs(p.Z) < .38f);

    public static Solid Crate(PropColour colour)
    {
        var wood = Paint.Satin(colour);
        var longSlat = Block(.98f, .13f, .065f, .04f, wood).At(0, 0, .66f);
        var shortSlat = Block(.065f, .13f, .68f, .04f, wood).At(.92f, 0, 0);
        var round = longSlat.MirrorDepth().Add(shortSlat.Mirror(), .01f);
        var board = Block(.9f, .06f, .13f, .03f, wood);
        return Join(.01f, round.At(0, -.44f, 0), round.At(0, -.06f, 0), round.At(0, .32f, 0))
            .Add(Block(.11f, .56f, .11f, .04f, Paint.Satin(colour.Darker)).At(.82f, -.06f, .55f).Mirror().MirrorDepth(), .01f)   // posts
            .Add(board.At(0, -.54f, .34f).MirrorDepth().Add(board.At(0, -.54f, 0)), .01f);
    }
}
