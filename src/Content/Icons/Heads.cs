using System.Numerics;
using Content.Modelling;
using static Content.Modelling.Forms;
using static Content.Modelling.Palette;
using static Content.Modelling.Solid;

namespace Content.Icons;

/// <summary>Sixteen animals to choose from. Each has a colour and an outline of its own, so that they are told apart when tiny.</summary>
static class Heads
{
    // ---- parts of a face; heads are about one unit wide and look towards +z ----

    /// <summary>How far forward the face reaches at a place.</summary>
    static float Front(Solid face, float x, float y)
    {
        float z = 1.5f;
        for (int i = 0; i < 60; i++) z -= face.Distance(V(x, y, z)) * .8f;
        return z;
    }

    static Solid Both(this Solid face, float x, float y, Solid part) => face
        .Add(part.At(x, y, Front(face, x, y))).Add(part.At(-x, y, Front(face, -x, y)));

    static Solid Eyes(this Solid face, float x, float y, float size = .1f) => face.Both(x, y,
        Egg(size, size * 1.25f, size * .5f, Ink).Add(Ball(size * .36f, White).At(-size * .25f, size * .5f, size * .4f)));

    static Solid Cheeks(this Solid face, float x, float y, int colour = 0xFF9FB0) =>
        face.Coat(colour, p => p.Z > 0 && Ellipse(MathF.Abs(p.X) - x, p.Y - y, 0, .13f, .09f));

    static Solid Nose(this Solid face, float y, float wide, float high, int colour = Ink) =>
        face.Add(Egg(wide, high, high * .8f, colour).At(0, y, Front(face, 0, y)));

    /// <summary>Two little arcs below the nose, as cats and bears have them.</summary>
    static Solid Smile(this Solid face, float y, float wide = .17f) => face.Coat(Ink, p =>
        p.Z > 0 && p.Y < y && MathF.Abs(new Vector2(MathF.Abs(p.X) - wide / 2, p.Y - y).Length() - wide / 2) < .024f);

    /// <summary>One wide arc.</summary>
    static Solid Grin(this Solid face, float y, float wide, int colour = Ink) => face.Coat(colour, p =>
        p.Z > 0 && p.Y < y && MathF.Abs(new Vector2(p.X, p.Y - y - wide * .5f).Length() - wide * 1.1f) < .026f);

    static Solid RoundEars(float size, float x, float y, int fur, int inside) =>
        Ball(size, fur).Stretch(1, 1, .6f).Add(Ball(size * .62f, inside).Stretch(1, 1, .5f).At(0, 0, size * .42f)).At(x, y, -.05f).Mirror();

    static Solid PointedEars(float tall, float lean, int fur, int inside) =>
        Cushion(Smooth(Points(-.26f, -.1f, -.1f, tall * .6f, .02f, tall, .16f, tall * .5f, .26f, -.1f)), .14f, .14f, fur)
            .Add(Cushion(Smooth(Points(-.13f, 0, -.04f, tall * .5f, .02f, tall * .72f, .09f, tall * .42f, .13f, 0)), .07f, .08f, inside)
                .At(0, 0, .1f))
            .Turn(0, 0, -lean).At(.44f, .5f, 0).Mirror();

    // ---- the animals ----

    public static Solid Person() =>
        Ball(.44f, 0xB9BED2).At(0, .34f, 0).Add(Egg(.84f, .74f, .4f, 0xB9BED2).At(0, -.92f, 0));

    public static Solid Bear() =>
        Egg(.86f, .76f, .66f, 0xA8683C)
            .Add(RoundEars(.3f, .62f, .62f, 0xA8683C, 0xF2C49A), .04f)
            .Add(Egg(.38f, .3f, .3f, 0xF6D2A8).At(0, -.22f, .5f), .03f)
            .Smile(-.22f).Nose(-.1f, .14f, .1f).Eyes(.34f, .14f);

    public static Solid Bunny() =>
        Egg(.78f, .68f, .62f, White).At(0, -.24f, 0)
            .Add(Rod(V(.26f, .2f, -.1f), V(.4f, 1, -.12f), .17f, .2f, White)
                .Add(Rod(V(.27f, .3f, .06f), V(.4f, .96f, .03f), .09f, .1f, Rose)).Mirror(), .05f)
            .Cheeks(.5f, -.42f).Smile(-.42f).Nose(-.34f, .1f, .07f, 0xFF6DAE).Eyes(.32f, -.14f, .11f);

    public static Solid Cat() =>
        Egg(.84f, .7f, .62f, 0x8A93B8)
            .Add(PointedEars(.52f, 14, 0x8A93B8, Rose), .05f)
            .Coat(0x5C6590, p => p.Y > .34f && p.Z > 0 && MathF.Abs(p.X) < .3f && MathF.Cos(p.X * 24) > .1f)
            .Add(Egg(.34f, .22f, .2f, White).At(0, -.26f, .48f), .03f)
            .Smile(-.25f).Nose(-.15f, .09f, .065f, 0xFF6DAE)
            .Both(.35f, .08f, Egg(.15f, .18f, .06f, 0xB9F06A).Add(Egg(.055f, .14f, .05f, Ink).At(0, 0, .04f)))
            .Add(Join(Rod(V(.44f, -.24f, .5f), V(.92f, -.16f, .4f), .026f, White),
                Rod(V(.44f, -.32f, .5f), V(.9f, -.38f, .4f), .026f, White)).Mirror());

    public static Solid Dog() =>
        Egg(.74f, .74f, .62f, 0xFFE7C2)
            .Coat(0xB9713A, p => (p - V(-.36f, .2f, .5f)).Length() < .36f)
            .Add(Egg(.24f, .48f, .18f, 0x9A5A2C).Turn(0, 0, 14).At(.78f, .06f, 0).Mirror(), .03f)
            .Add(Egg(.4f, .3f, .28f, 0xFFF7EA).At(0, -.24f, .46f), .04f)
            .Add(Egg(.11f, .17f, .06f, 0xFF6F8E).At(0, -.46f, .66f))
            .Smile(-.24f, .22f).Nose(-.1f, .16f, .11f).Eyes(.3f, .16f);

    public static Solid Panda() =>
        Egg(.88f, .76f, .66f, White)
            .Add(RoundEars(.28f, .66f, .62f, 0x3B3550, 0x3B3550), .03f)
            .Coat(0x3B3550, p => p.Z > 0 && Ellipse(MathF.Abs(p.X) - .36f, p.Y - .06f, -.5f, .2f, .27f))
            .Cheeks(.56f, -.28f).Smile(-.27f).Nose(-.17f, .13f, .09f)
            .Both(.34f, .1f, Ball(.1f, White).Stretch(1, 1, .5f).Add(Ball(.06f, Ink).Stretch(1, 1, .5f).At(0, 0, .04f)));

    static bool Ellipse(float x, float y, float turn, float a, float b)
    {
        var (sin, cos) = MathF.SinCos(turn);
        float u = x * cos + y * sin, v = y * cos - x * sin;
        return u * u / (a * a) + v * v / (b * b) < 1;
    }

    public static Solid Fox() =>
        Cushion(Smooth(Points(0, .62f, .5f, .56f, .92f, 0, .5f, -.4f, 0, -.86f, -.5f, -.4f, -.92f, 0, -.5f, .56f)), .5f, .6f, 0xF4702A)
            .Coat(White, p => p.Z > 0 && p.Y < .1f - .1f * MathF.Abs(p.X) && MathF.Abs(p.X) > .12f + .3f * (p.Y + .5f))
            .Add(PointedEars(.6f, 10, 0xF4702A, 0x5A3550), .04f)
            .Add(Ball(.13f, Ink).At(0, -.7f, .34f))
            .Eyes(.32f, .04f);

    public static Solid Frog() =>
        Egg(.9f, .6f, .62f, 0x6CCB46).At(0, -.18f, 0)
            .Add(Ball(.3f, 0x6CCB46).At(.46f, .4f, .1f).Add(Ball(.24f, White).At(.47f, .44f, .2f)).Add(Ball(.14f, Ink).At(.46f, .44f, .36f))
                .Add(Ball(.05f, White).At(.42f, .5f, .48f)).Mirror(), .06f)
            .Coat(0xDDF5A0, p => p.Y < -.52f)
            .Grin(-.2f, .46f, 0x2C6A2A).Cheeks(.66f, -.2f, 0xFF9F8A)
            .Both(.08f, -.04f, Ball(.03f, 0x2C6A2A));

    public static Solid Pig() =>
        Egg(.84f, .74f, .64f, 0xFF9DB8)
            .Add(Slab(Smooth(Points(-.24f, .06f, 0, .4f, .26f, .34f, .26f, -.1f)), .08f, .06f, 0xF2749A).At(.56f, .52f, .1f).Mirror(), .04f)
            .Grin(-.42f, .18f, 0x9A3A60)
            .Add(Disc(.3f, .14f, .08f, 0xF77FA2).Stretch(1.1f, .8f, 1).At(0, -.1f, .62f))
            .Both(.12f, -.1f, Egg(.055f, .09f, .03f, 0x9A3A60))
            .Eyes(.4f, .18f);

    static Solid Disc(float radius, float depth, float round, Paint paint) => Treasures.Disc(radius, depth, round, paint);

    public static Solid Penguin() =>
        Egg(.8f, .82f, .64f, 0x2D3C7C)
            .Coat(White, p => p.Z > 0 && (Ellipse(MathF.Abs(p.X) - .28f, p.Y - .04f, 0, .34f, .4f)
                || Ellipse(p.X, p.Y + .36f, 0, .56f, .42f)))
            .Cheeks(.5f, -.22f).Eyes(.3f, .08f)
            .Add(Cone(.2f, .02f, .16f, .02f, Orange).Turn(90, 0, 0).Stretch(1.2f, .7f, 1).At(0, -.14f, .72f))
            .Add(Join(Rod(V(0, .74f, 0), V(.1f, 1, 0), .06f, .04f, 0x2D3C7C), Rod(V(0, .74f, 0), V(-.08f, .98f, 0), .06f, .04f, 0x2D3C7C)));

    public static Solid Lion()
    {
        var mane = Ball(.27f, 0xB5541E).Stretch(1, 1, .8f).At(.76f, 0, 0).Around(12).Turn(90, 0, 0);
        return mane.Add(Disc(.74f, .3f, .1f, 0xB5541E))
            .Add(Egg(.66f, .62f, .46f, 0xFFC54A).At(0, 0, .3f), .02f)
            .Add(Egg(.3f, .22f, .16f, 0xFFF0CE).At(0, -.22f, .66f), .03f)
            .Smile(-.22f).Nose(-.12f, .13f, .09f, 0x7A3020).Eyes(.28f, .14f);
    }

    public static Solid Elephant() =>
        Egg(.6f, .66f, .56f, 0x8FB8EE)
            .Cheeks(.42f, -.14f).Eyes(.28f, .12f)
            .Add(Disc(.46f, .1f, .09f, 0x8FB8EE).Add(Disc(.32f, .1f, .06f, 0xFFB9CC).At(0, 0, .05f)).Turn(0, -16, 0).At(.74f, .12f, -.1f)
                .Mirror(), .04f)
            .Add(Wire(.2f, .12f, 0x8FB8EE, V(0, -.04f, .46f), V(0, -.4f, .66f), V(0, -.74f, .72f), V(.06f, -.92f, .86f), V(.2f, -.84f, 1)),
                .08f);

    public static Solid Chick() =>
        Egg(.76f, .78f, .64f, 0xFFDD3C)
            .Cheeks(.52f, -.14f, 0xFF9A5A).Eyes(.34f, .12f)
            .Add(Join(.02f, Rod(V(0, .7f, 0), V(0, 1.04f, 0), .08f, .05f, 0xFFDD3C),
                Rod(V(0, .7f, 0), V(.2f, .96f, 0), .07f, .05f, 0xFFDD3C),
                Rod(V(0, .7f, 0), V(-.2f, .96f, 0), .07f, .05f, 0xFFDD3C)), .04f)
            .Add(Cone(.2f, .02f, .15f, .03f, 0xFF7A1F).Turn(90, 0, 0).Stretch(1.1f, .8f, 1).At(0, -.12f, .74f));

    public static Solid Monkey() =>
        Egg(.7f, .72f, .6f, 0x6B3A2A)
            .Add(RoundEars(.26f, .78f, -.02f, 0x6B3A2A, 0xF7C49C), .03f)
            .Coat(0xF7C49C, p => p.Z > 0 && (Ellipse(MathF.Abs(p.X) - .22f, p.Y - .1f, 0, .3f, .32f) || p.Y is < -.12f and > -.7f))
            .Add(Egg(.44f, .28f, .24f, 0xF7C49C).At(0, -.32f, .4f), .04f)
            .Grin(-.34f, .26f, 0x7A3020).Both(.07f, -.16f, Ball(.03f, 0x7A3020)).Eyes(.24f, .12f);

    public static Solid Unicorn() =>
        Egg(.56f, .7f, .56f, 0xFBF1FF)
            .Add(Egg(.44f, .3f, .34f, 0xFFD3E4).At(0, -.46f, .34f), .08f)
            .Grin(-.5f, .14f, 0xC95A8E).Both(.15f, -.4f, Ball(.045f, 0xC95A8E)).Eyes(.3f, .04f)
            .Add(PointedEars(.36f, 16, 0xFBF1FF, Rose).Scale(.8f), .04f)
            .Add(Cone(.15f, .02f, .36f, .02f, Gold).Coat(0xFFE58A, p => MathF.Sin(p.Y * 26 + p.X * 8) > 0).At(0, .92f, .24f))
            .Add(Join(.04f, Ball(.24f, 0xFF7CC0).At(-.2f, .62f, .26f), Ball(.25f, 0xB070F0).At(-.52f, .4f, .1f),
                Ball(.24f, 0x5CC6F5).At(-.66f, .04f, 0),
                Ball(.2f, 0xFF7CC0).At(-.66f, -.3f, 0), Ball(.18f, 0xB070F0).At(.22f, .66f, .2f)));

    public static Solid Owl() =>
        Egg(.78f, .76f, .58f, 0x8B5BD6)
            .Coat(0xD9B8FF, p => p.Z > 0 && p.Y < -.34f && MathF.Cos(p.X * 16) + MathF.Cos(p.Y * 22) > .3f)
            .Add(PointedEars(.36f, 26, 0x6E40B8, 0x6E40B8), .06f)
            .Add(Disc(.34f, .08f, .06f, 0xFFE9C4).Add(Disc(.22f, .06f, .04f, Yellow).At(0, 0, .06f))
                .Add(Disc(.13f, .05f, .04f, Ink).At(0, 0, .11f))
                .Add(Ball(.045f, White).At(-.05f, .06f, .16f)).At(.33f, .08f, .5f).Mirror())
            .Add(Cone(.12f, .02f, .16f, .03f, Orange).Turn(150, 0, 0).At(0, -.18f, .62f));

    public static Solid Dino() =>
        Egg(.68f, .56f, .56f, 0x2FBFA4).At(0, .14f, 0)
            .Add(Egg(.56f, .36f, .46f, 0x2FBFA4).At(0, -.36f, .3f), .14f)
            .Coat(0xC9F2B4, p => p.Y < -.56f)
            .Add(Cone(.16f, .02f, .17f, .03f, 0xFF8B2F).At(0, .8f, .12f)
                .Add(Cone(.14f, .02f, .14f, .03f, 0xFF8B2F).Turn(0, 0, -30).At(.38f, .66f, 0).Mirror()))
            .Grin(-.36f, .32f, 0x12705E).Both(.16f, -.22f, Ball(.04f, 0x12705E)).Eyes(.34f, .2f, .12f);
}
