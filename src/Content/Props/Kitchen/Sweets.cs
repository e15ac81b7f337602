using System.Numerics;
using Content.Modelling;
using static Content.Modelling.Forms;
using static Content.Modelling.Solid;
using static Content.Props.Parts;
using static Content.Props.Tones;

namespace Content.Props.Kitchen;

static class Sweets
{
    public static Solid CakePiece(PropColour sponge)
    {
        var crumb = Paint.Matte(sponge);
        Solid Layer(float y, float height, float grow, Paint paint) =>
            Slab(Points(-.98f - grow, 0, .62f + grow, -.66f - grow, .8f + grow, 0, .62f + grow, .66f + grow), height, .05f, paint)
                .Turn(90, 0, 0).At(0, y, 0);
        return Join(.01f,
                Layer(-.42f, .24f, 0, crumb), Layer(-.12f, .08f, .03f, White), Layer(.16f, .24f, 0, crumb), Layer(.42f, .07f, .03f, sponge))
            .Add(Slab(Points(.62f, -.68f, .82f, 0, .62f, .68f, .74f, .68f, .94f, 0, .74f, -.68f), .56f, .04f, White)
                .Turn(90, 0, 0).At(0, -.1f, 0)
                .Coat(sponge, p => MathF.Abs(MathF.Abs(p.Y + .12f) - .26f) < .1f), .02f)      // cream on the back edge, in stripes
            .Add(Ring(.16f, .12f, White).At(.36f, .54f, 0))
            .Add(Ball(.25f, PropColour.Red).At(.36f, .72f, 0))
            .Turn(0, 62, 0);
    }

    public static Solid Candy(PropColour wrap)
    {
        var fan = Cone(.13f, .5f, .2f, .05f, wrap).Relief(p => .07f * MathF.Sin(Around(p) * 7), .08f).At(0, .74f, 0);
        return Ball(.54f, wrap)
            .Coat(White, p => MathF.Sin(p.Y * 8 + Around(p) * 2) > .5f)
            .Add(fan.Add(fan.Turn(180, 0, 0), 0), .08f);
    }

    public static Solid Gum(PropColour sleeve)
    {
        Solid Stick(float x, float top) => Block(.17f, .3f, .07f, .04f, Paint.Satin(0xFFC4D6)).At(x, top, 0)
            .Coat(Steel, p => p.Y < top + .06f);
        return Block(.54f, .66f, .2f, .08f, sleeve).At(0, -.28f, 0)
            .Coat(White, p => MathF.Abs(p.Y + .62f) < .1f)
            .Add(Block(.5f, .2f, .16f, .05f, Steel).Relief(p => .04f * MathF.Sin(p.X * 20), .05f).At(0, .42f, 0))   // torn foil
            .Add(Stick(-.22f, .72f))
            .Add(Stick(.2f, .6f))
            .Add(Slab(Heart(.27f), .23f, .03f, White).At(0, -.14f, 0));
    }

    public static Solid Macaron(PropColour shell)
    {
        var half = Egg(.84f, .5f, .84f, Paint.Satin(shell))
            .Keep(Block(2, 1, 2, .02f, Paint.Satin(shell)).At(0, 1, 0), .05f)
            .Add(Ring(.78f, .1f, Paint.Matte(shell)).Relief(p => .045f * MathF.Sin(Around(p) * 13) * MathF.Sin(p.Y * 30 + 1), .05f)
                .At(0, .06f, 0), .03f);                                                       // ruffled foot
        half = half.At(0, .15f, 0);
        return Drum(.76f, .16f, .05f, Cream).Add(half).Add(half.Turn(180, 0, 0));
    }

    public static Solid Lollipop(PropColour disc) =>
        Drum(.66f, .24f, .17f, disc)
            .Coat(White, p => MathF.Sin(Around(p) * 2 + Flat(p) * 10) > .15f)
            .Turn(90, 0, 0).At(0, .36f, 0)
            .Add(Rod(V(0, -.2f, 0), V(0, -1.1f, 0), .085f, White));

    public static Solid JellyCube(PropColour jelly)
    {
        var tile = Block(.4f, .06f, .4f, .05f, jelly.Lighter).At(0, .75f, 0);
        var tiles = tile.Add(tile.Turn(90, 0, 0)).Add(tile.Turn(-90, 0, 0)).Add(tile.Turn(180, 0, 0))
            .Add(tile.Turn(0, 0, 90)).Add(tile.Turn(0, 0, -90));
        // Light shines through where the jelly is thin: at the edges.
        return Block(.75f, .75f, .75f, .3f, jelly).Add(tiles, .04f)
            .Blush(jelly.Lighter, p =>
            {
                p = Vector3.Abs(p);
                return (p.X + p.Y + p.Z - MathF.Max(p.X, MathF.Max(p.Y, p.Z)) - .6f) * 1.4f;
            });
    }
}
