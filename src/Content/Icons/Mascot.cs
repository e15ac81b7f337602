/*
 * Models the rabbit in five poses: Rabbit puts body, limbs, the optional jetpack and flame and
 * finally the head together, and the public methods differ just in the numbers they pass.
 */
using Content.Modelling;
using static Content.Modelling.Forms;
using static Content.Modelling.Palette;

namespace Content.Icons;

/// <summary>The rabbit that explains things and, with a jetpack, climbs in an event.</summary>
static class Mascot
{
    const int Fur = 0xFDF8F2, Jacket = 0x3FA2F4;

    /// <param name="left">Height of the hand on the picture's left, -1 hanging to 1 raised; the other side likewise.</param>
    static Solid Rabbit(float left, float right, bool jetpack = false, bool flame = false, float legs = 0)
    {
        // Side is -1 or 1. The hand sits at -.42 + .52 * height, so 1 puts it at .1 and -1 at
        // -.94; values past 1, as in Cheering, reach a little higher.
        static Solid Arm(float side, float height) =>
            Rod(V(side * .36f, -.42f, .06f), V(side * .78f, -.42f + .42f * height, .2f), .15f, .14f, Jacket)
                .Add(Ball(.17f, Fur).At(side * .86f, -.42f + .52f * height, .22f), .04f);
        // The Coat leaves a belly patch at the front, about .29 to each side. Legs tips the feet
        // by 40 degrees per unit: 32 in Flying, -36 in Falling.
        var body = Egg(.46f, .5f, .38f, Jacket).At(0, -.58f, 0)
            .Coat(Fur, p => p.Z > 0 && p.X * p.X * 6 + (p.Y + .66f) * (p.Y + .66f) * 4 < .5f)
            .Add(Ring(.3f, .09f, 0xFF5A50).Stretch(1, 1, .9f).At(0, -.2f, .03f))
            .Add(Arm(-1, left), .03f).Add(Arm(1, right), .03f)
            .Add(Egg(.2f, .14f, .28f, Fur).Turn(legs * 40, 0, 0).At(.24f, -1.04f - legs * .04f, .12f).Mirror(), .04f);
        if (jetpack)
            body = body.Add(Drum(.17f, .38f, .1f, 0xF2453C).Coat(Yellow, p => MathF.Abs(p.Y) < .07f).At(.42f, -.5f, -.42f).Mirror())
                .Add(Cone(.16f, .08f, .08f, .03f, Grey).At(.42f, -.92f, -.42f).Mirror());
        // Hangs below the nozzle at the same x and z, so it belongs with jetpack set.
        if (flame)
            body = body.Add(Lathe(SmoothOpen(Points(0, -.62f, .13f, -.36f, .18f, -.08f, 0, 0)), .01f, Paint.Glow(0xFF9A2B))
                .Coat(Paint.Glow(0xFFE98A), p => p.Y > -.3f).At(.42f, -.98f, -.42f).Mirror());
        return body.Add(Heads.Bunny().Scale(.74f).At(0, .42f, .06f), .02f);
    }

    public static Solid Waving() => Rabbit(-.4f, 1.1f);
    public static Solid Standing() => Rabbit(-.5f, -.5f, jetpack: true);
    public static Solid Cheering() => Rabbit(1.1f, 1.1f, jetpack: true);
    public static Solid Flying() => Rabbit(-.7f, 1.3f, jetpack: true, flame: true, legs: .8f);
    public static Solid Falling() => Rabbit(1.2f, .9f, jetpack: true, legs: -.9f);
}
