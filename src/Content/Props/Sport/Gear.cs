using Content.Modelling;
using static Content.Modelling.Forms;
using static Content.Props.Parts;

namespace Content.Props.Sport;

static class Gear
{
    public static Solid Bowlingpin(PropColour colour) =>
        Lathe(SmoothOpen(Points(0, -1.02f, .26f, -1, .48f, -.42f, .38f, .06f, .21f, .4f, .31f, .78f, .18f, 1.02f, 0, 1.06f)), .02f, colour)
            .Coat(PropColour.White, p => p.Y is > .08f and < .64f)   // neck
            .Coat(colour, p => MathF.Abs(p.Y - .24f) < .04f || MathF.Abs(p.Y - .48f) < .04f);

    public static Solid Hockeypuck(PropColour colour)
    {
        // Two crossed sticks inside the ring, on both faces.
        var stick = new Outline(Points(-.06f, .5f, .06f, .5f, .06f, -.32f, .3f, -.32f, .3f, -.46f, -.06f, -.46f));
        bool Stick(float x, float y) => stick.Distance(new(x * .77f + y * .64f, y * .77f - x * .64f)) < 0;
        return Drum(1, .34f, .07f, Paint.Satin(colour))
            .Coat(PropColour.White, p => MathF.Abs(p.Y) > .3f && (Flat(p) is > .7f and < .82f || Stick(p.X, -p.Z) || Stick(-p.X, -p.Z)))
            .Turn(90, 0, 0);
    }
}
