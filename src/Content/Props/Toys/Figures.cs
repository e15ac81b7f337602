using System.Numerics;
using Content.Modelling;
using static Content.Modelling.Forms;
using static Content.Modelling.Solid;
using static Content.Props.Parts;
using static Content.Props.Tones;

namespace Content.Props.Toys;

/// <summary>Toys with a face, and the folded crane.</summary>
static class Figures
{
    public static Solid Doll(PropColour colour)
    {
        const int skin = 0xFFCFA6, hair = 0xFFCB3D;
        return Lathe(SmoothOpen(Points(0, -1, .66f, -1, .7f, -.9f, .46f, -.5f, .24f, -.06f, .26f, .14f, .14f, .24f, 0, .24f)), .02f,
            colour)   // dress
            .Relief(p => .035f * MathF.Sin(Around(p) * 9) * Math.Clamp(-p.Y, 0, 1) * Math.Clamp(Flat(p) * 4 - 1, 0, 1), .04f)   // pleats
            .Coat(PropColour.White, p => p.Y is < -.86f and > -.98f || MathF.Abs(p.Y + .04f) < .05f)   // hem and belt
            .Add(Rod(V(.2f, .1f, 0), V(.5f, -.14f, .08f), .11f, .1f, skin).Add(Ball(.15f, colour).At(.24f, .1f, 0)).Mirror(),
                .02f)   // arms
            .Add(Ball(.37f, skin).At(0, .52f, 0))   // head
            .Add(Ball(.41f, hair).At(0, .55f, -.05f)   // hair
                .Cut(Egg(.33f, .36f, .5f, hair).At(0, .42f, .36f), .04f))
            .Add(Ball(.2f, hair).At(0, .98f, -.06f), .03f)   // bun
            .Add(Ring(.13f, .05f, colour).At(0, .85f, -.05f))   // ribbon
            .Add(Eyes(.14f, .53f, .345f, .055f))
            .Add(Smile(.065f, .39f, .35f))
            .Add(Egg(.06f, .04f, .03f, 0xFF8FA0).At(.22f, .43f, .28f).Mirror());   // cheeks
    }

    public static Solid Bear(PropColour colour)
    {
        Paint fur = Paint.Matte(0x86482A), cream = Paint.Matte(0xF5D9AC);
        var limbs = Rod(V(.34f, -.12f, .08f), V(.64f, -.42f, .26f), .18f, .19f, fur)
            .Add(Rod(V(.28f, -.72f, .05f), V(.44f, -.8f, .42f), .22f, .23f, fur))
            .Mirror();
        var ear = Ball(.21f, fur).Add(Ball(.14f, cream).At(0, -.02f, .11f)).At(.42f, .76f, 0).Mirror();
        return Join(.05f, Egg(.52f, .54f, .46f, fur).At(0, -.42f, 0), Egg(.54f, .47f, .45f, fur).At(0, .38f, 0), limbs, ear)
            .Add(Egg(.25f, .19f, .15f, cream).At(0, .24f, .38f))   // snout
            .Add(Egg(.1f, .07f, .06f, Ink).At(0, .32f, .52f))   // nose
            .Add(Eyes(.21f, .46f, .4f, .07f))
            .Add(Egg(.3f, .32f, .12f, cream).At(0, -.45f, .38f), .05f)   // belly
            .Add(Ring(.37f, .11f, Paint.Satin(PropColour.Red)).At(0, -.02f, 0))   // scarf
            .Add(Block(.11f, .2f, .06f, .04f, Paint.Satin(PropColour.Red)).Turn(0, 0, 12).At(.22f, -.22f, .44f))
            .Add(Drum(.15f, .05f, .04f, cream).Turn(80, 0, 0).At(.46f, -.8f, .63f).Mirror())   // soles
            .Add(Ball(.14f, cream).At(0, -.7f, -.44f), .03f);   // tail
    }

    public static Solid Chicken(PropColour colour)
    {
        Paint comb = PropColour.Red, beak = PropColour.Orange;
        // Three toes and a spur: plain round feet look like eyes when it lies on its back.
        var toe = Rod(V(0, 0, 0), V(.3f, 0, 0), .075f, .06f, beak);
        var foot = Join(.02f, toe, toe.Turn(0, 42, 0), toe.Turn(0, -42, 0), Rod(V(0, 0, 0), V(-.16f, 0, 0), .075f, .06f, beak));
        return Egg(.74f, .68f, .68f, colour).At(-.04f, -.14f, 0)   // body
            .Add(Ball(.37f, colour).At(.32f, .44f, 0), .22f)   // head
            .Add(Join(.03f, Egg(.3f, .13f, .12f, colour).Turn(0, 0, -52).At(-.74f, .32f, 0),
                Egg(.28f, .12f, .12f, colour).Turn(0, 0, -22).At(-.84f, .1f, 0),
                Egg(.28f, .13f, .2f, colour).Turn(0, 0, -75).At(-.56f, .42f, 0)), .08f)   // tail
            .Add(Join(.02f, Ball(.13f, comb).At(.48f, .82f, 0), Ball(.16f, comb).At(.3f, .88f, 0), Ball(.12f, comb).At(.12f, .82f, 0)))
            .Add(Cone(.12f, .02f, .14f, .015f, beak).Turn(0, 0, -96).At(.78f, .46f, 0))
            .Add(Egg(.07f, .13f, .07f, comb).At(.68f, .25f, 0))   // wattle
            .Add(Eyes(.21f, 0, 0, .065f).Turn(0, 90, 0).At(.59f, .56f, 0))
            .Add(Egg(.34f, .24f, .11f, 0xEBDCC6).Turn(0, 0, -16).At(-.14f, -.12f, .64f).MirrorDepth(), .03f)   // wings
            .Add(foot.At(.02f, -.82f, .27f).MirrorDepth());
    }

    public static Solid Dino(PropColour colour)
    {
        const int plate = 0x187A48;
        var plates = Join([.. new[] { (-.98f, -.34f, .13f), (-.74f, -.06f, .17f), (-.44f, .22f, .19f), (-.12f, .56f, .18f),
            (.14f, .9f, .16f) }
            .Select(s => Cone(.17f, .03f, s.Item3, .025f, plate).Stretch(1, 1, .7f).Turn(0, 0, 38).At(s.Item1, s.Item2, 0))]);
        return Join(.12f, Egg(.48f, .52f, .42f, colour).At(-.08f, -.28f, 0), Egg(.46f, .34f, .36f, colour).At(.36f, .52f, 0),
                Rod(V(0, 0, 0), V(.18f, .42f, 0), .33f, .28f, colour),
                Wire(.32f, .08f, colour, V(-.3f, -.4f, 0), V(-.75f, -.56f, 0), V(-1.12f, -.36f, 0)))
            .Add(Egg(.32f, .38f, .32f, 0xF4F0A0).At(.14f, -.3f, 0), .02f)   // belly
            .Add(plates)
            .Add(Rod(V(.06f, -.6f, .28f), V(.12f, -.86f, .32f), .21f, .18f, colour)
                .Add(Egg(.23f, .11f, .17f, colour).At(.22f, -.9f, .32f)).MirrorDepth(), .05f)
            .Add(Rod(V(.26f, -.06f, .3f), V(.5f, -.14f, .38f), .1f, colour).MirrorDepth(), .04f)   // arms
            .Add(Eyes(.31f, 0, 0, .09f).Turn(0, 90, 0).At(.46f, .66f, 0))
            .Add(Ball(.035f, plate).At(.79f, .57f, .1f).MirrorDepth());   // nostrils
    }

    public static Solid Origami(PropColour colour)
    {
        // Folded paper: flat triangles, coloured above and darker below.
        Paint above = Paint.Satin(colour), below = Paint.Satin(colour == PropColour.White ? 0xB9CBEA : colour.Darker);
        // An eye and a bill tell the bird from a scrap of paper.
        Paint bill = colour == PropColour.Orange || colour == PropColour.Yellow ? PropColour.Red : PropColour.Orange;
        Vector3 heart = V(0, .02f, 0), keel = V(0, -.42f, 0), front = V(.46f, -.1f, 0), back = V(-.46f, -.1f, 0);
        Vector3 head = V(.86f, .62f, 0), beak = V(1.16f, .36f, 0), tail = V(-1.06f, .66f, 0), tip = V(-.1f, .6f, 1.1f);
        var half = Join(.004f,
            Fold(heart, V(.58f, -.04f, .08f), tip, above), Fold(heart, V(-.58f, -.04f, .08f), tip, above),   // wing
            Fold(front, keel, V(0, -.06f, .26f), below), Fold(back, keel, V(0, -.06f, .26f), below));   // body
        return half.MirrorDepth()
            .Add(Join(.004f, Fold(V(.16f, -.3f, 0), front, head, above), Fold(head, beak, V(.7f, .36f, 0), bill),   // neck and head
                Fold(V(-.16f, -.3f, 0), back, tail, above)))
            .Add(Ball(.1f, Ink).At(.78f, .5f, .1f).MirrorDepth(), .005f);
    }

    /// <summary>A flat triangle of stiff paper.</summary>
    static Solid Fold(Vector3 a, Vector3 b, Vector3 c, Paint paint)
    {
        const float thick = .12f;
        var normal = Vector3.Normalize(Vector3.Cross(b - a, c - a));
        static float ToEdge(Vector3 p, Vector3 from, Vector3 to)
        {
            Vector3 edge = to - from, q = p - from;
            return (q - edge * Math.Clamp(Vector3.Dot(q, edge) / edge.LengthSquared(), 0, 1)).Length();
        }
        bool Beside(Vector3 p, Vector3 from, Vector3 to) => Vector3.Dot(Vector3.Cross(to - from, p - from), normal) >= 0;
        var centre = (a + b + c) / 3;
        float reach = MathF.Max((a - centre).Length(), MathF.Max((b - centre).Length(), (c - centre).Length())) + thick;
        return new(p =>
        {
            float distance = Beside(p, a, b) && Beside(p, b, c) && Beside(p, c, a)
                ? MathF.Abs(Vector3.Dot(p - a, normal))
                : MathF.Min(ToEdge(p, a, b), MathF.Min(ToEdge(p, b, c), ToEdge(p, c, a)));
            return new(distance - thick, paint);
        }, centre, reach);
    }
}
