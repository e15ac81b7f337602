using System.Numerics;
using Content.Modelling;
using static Content.Icons.Treasures;
using static Content.Modelling.Forms;
using static Content.Modelling.Palette;
using static Content.Modelling.Solid;

namespace Content.Icons;

/// <summary>The helpers a player takes along or uses in a stage.</summary>
public static class Boosters
{
    const int IceBlue = 0x8EDCFF, Dark = 0x4A4560;
    public static readonly Paint Steel = 0xC6D0E2;

    public static Solid Fan()
    {
        var blade = Egg(.33f, .24f, .06f, 0x55C4FF).Turn(26, 0, 0).At(.36f, 0, 0).Turn(90, 0, 0).Around(3).Turn(90, 0, 0);
        return Ring(.72f, .12f, White).Turn(90, 0, 0)
            .Add(blade)
            .Add(Ball(.17f, Yellow).At(0, 0, .08f))
            .At(0, .24f, 0)
            .Add(Rod(V(0, -.44f, -.05f), V(0, -.76f, -.05f), .12f, .15f, Blue))
            .Add(Egg(.5f, .17f, .38f, Blue).At(0, -.84f, 0), .04f)
            .Add(Ball(.08f, Red).At(.2f, -.72f, .24f));
    }

    public static Solid Spring() =>
        Coil(.42f, .1f, -.66f, .56f, 3.5f, Steel)
            .Add(Drum(.62f, .13f, .08f, Blue).At(0, -.78f, 0))
            .Add(Drum(.62f, .15f, .1f, Red).At(0, .7f, 0))
            .Add(Drum(.4f, .05f, .03f, Yellow).At(0, .84f, 0));

    /// <summary>A wire wound upwards: for each point only the nearest turn counts.</summary>
    static Solid Coil(float radius, float wire, float bottom, float top, float turns, Paint paint)
    {
        float rise = (top - bottom) / turns;
        return new(p =>
        {
            float turn = MathF.Atan2(p.Z, p.X) / MathF.Tau;
            float at = Math.Clamp(turn + MathF.Round((p.Y - bottom) / rise - turn), 0, turns);
            var away = new Vector2(MathF.Sqrt(p.X * p.X + p.Z * p.Z) - radius, p.Y - bottom - at * rise);
            return new(away.Length() * .95f - wire, paint);
        }, new(0, (bottom + top) / 2, 0), new Vector2(radius + wire, (top - bottom) / 2 + wire).Length());
    }

    public static Solid IceGun() =>
        Block(.44f, .25f, .24f, .14f, White).At(.12f, .22f, 0)
            .Add(Cone(.2f, .33f, .22f, .05f, IceBlue).Turn(0, 0, 90).At(-.52f, .22f, 0))
            .Cut(Drum(.2f, .2f, .02f, Navy).Turn(0, 0, 90).At(-.8f, .22f, 0))
            .Add(Rod(V(.3f, .05f, 0), V(.46f, -.62f, 0), .17f, .19f, Blue), .03f)
            .Add(Wire(.055f, Blue, V(.1f, 0, 0), V(.02f, -.26f, 0), V(.3f, -.34f, 0)))
            .Add(Egg(.3f, .28f, .22f, 0x4FB6FF).At(.22f, .54f, 0))
            .Add(Flake(.15f, .035f, Blue).At(.14f, .2f, .25f))
            .Add(Join(.01f, Ball(.1f, White).At(-.94f, .3f, 0), Ball(.075f, IceBlue).At(-1.02f, .08f, .05f),
                Ball(.06f, White).At(-1.1f, .42f, 0)));

    static Solid Flake(float size, float line, Paint paint) => Join([.. Enumerable.Range(0, 3).Select(i => i * MathF.PI / 3)
        .Select(a => V(MathF.Cos(a) * size, MathF.Sin(a) * size, 0)).Select(tip => Rod(-tip, tip, line, paint))]);

    public static Solid Vacuum() =>
        Egg(.5f, .46f, .42f, Red).At(.3f, -.4f, 0)
            .Add(Egg(.3f, .25f, .43f, Dark).At(.34f, -.34f, .03f))
            .Add(Disc(.24f, .1f, .05f, Dark).Add(Disc(.1f, .12f, .04f, Yellow)).At(.1f, -.78f, .32f))
            .Add(Disc(.24f, .1f, .05f, Dark).Add(Disc(.1f, .12f, .04f, Yellow)).At(.62f, -.74f, .3f))
            .Add(Wire(.12f, Silver, V(.2f, -.05f, 0), V(.16f, .56f, 0), V(-.26f, .76f, 0), V(-.56f, .36f, 0), V(-.64f, -.4f, 0))
                .Relief(p => .02f * MathF.Sin((p.X * 1.2f + p.Y) * 34), .03f), .04f)
            .Add(Slab(Points(-.2f, .2f, .2f, .2f, .42f, -.16f, -.42f, -.16f), .22f, .07f, Yellow).At(-.64f, -.62f, 0));

    public static Solid Snowflake()
    {
        var arm = Join(.02f, Rod(V(0, 0, 0), V(.84f, 0, 0), .095f, IceBlue),
            Rod(V(.46f, 0, 0), V(.7f, 0, .24f), .075f, IceBlue), Rod(V(.46f, 0, 0), V(.7f, 0, -.24f), .075f, IceBlue));
        return arm.Around(6).Turn(90, 0, 0).Turn(0, 0, 30).Add(Ball(.19f, White));
    }

    public static Solid Broom() =>
        Rod(V(-.2f, -.1f, 0), V(.62f, .92f, 0), .085f, Paint.Satin(Wood))
            .Add(Slab(Smooth(Points(-.16f, .26f, .16f, .26f, .5f, -.44f, -.5f, -.44f)), .2f, .12f, Paint.Satin(Yellow))
                .Relief(p => .035f * MathF.Sin(p.X * 24), .04f)
                .Coat(Red, p => MathF.Abs(p.Y - .14f) < .07f)
                .Turn(0, 0, -39).At(-.42f, -.38f, 0));

    public static Solid Magnet() =>
        Wire(.2f, Red, V(-.52f, .72f, 0), V(-.52f, 0, 0), V(-.38f, -.42f, 0), V(0, -.6f, 0), V(.38f, -.42f, 0), V(.52f, 0, 0),
            V(.52f, .72f, 0)).Stretch(1, 1, 1.1f)
            .Keep(Block(2, 1.4f, 2, .02f, Silver).At(0, -.72f, 0))
            .Coat(Paint.Metal(Silver), p => p.Y > .34f)
            .Turn(0, 0, 180);
}
