using System.Numerics;
using Content.Modelling;
using static Content.Modelling.Forms;
using static Content.Props.Parts;
using static Content.Props.Tones;

namespace Content.Props.Toys;

/// <summary>Things to build, throw, fill and unwrap.</summary>
static class Playthings
{
    public static Solid Balloon(PropColour colour)
    {
        var heart = new Outline(Heart(.24f));
        return Lathe(SmoothOpen(Points(0, -.78f, .09f, -.76f, .24f, -.56f, .58f, -.1f, .73f, .38f, .62f, .78f, .32f, 1, 0, 1.06f)), .02f, colour)
            .Coat(Trim(colour), p => heart.Distance(p.Y > .84f ? new(p.X, -p.Z) : new(Sideways(p, 4), p.Y - .34f)) < 0)   // hearts on all sides
            .Add(Cone(.2f, .07f, .1f, .03f, colour).At(0, -.84f, 0), .05f)   // knot
            .Add(Wire(.075f, Trim(colour), V(0, -.88f, 0), V(.2f, -.98f, .08f), V(-.04f, -1.08f, .14f), V(-.18f, -1.2f, 0)));
    }

    public static Solid Block(PropColour colour)
    {
        var studs = Drum(.25f, .16f, .05f, colour).At(.4f, .52f, .4f).Mirror().MirrorDepth();
        return Forms.Block(.82f, .46f, .82f, .07f, colour)
            .Add(studs)
            .Cut(Forms.Block(.66f, .5f, .66f, .05f, colour.Darker).At(0, -.26f, 0))   // hollow underneath
            .Add(Drum(.27f, .3f, .04f, colour).At(0, -.12f, 0).Cut(Drum(.14f, .5f, .02f, colour.Darker).At(0, -.3f, 0)));
    }

    public static Solid Bucket(PropColour colour)
    {
        int trim = colour == PropColour.Yellow ? PropColour.Blue : PropColour.White;
        var star = new Outline(Star(5, .25f, .125f));
        return Cone(.52f, .76f, .62f, .07f, colour).At(0, -.36f, 0)
            .Cut(Cone(.42f, .66f, .5f, .04f, colour.Darker).At(0, -.12f, 0))
            .Coat(trim, p => MathF.Abs(p.Z) > .3f && star.Distance(new(p.X, p.Y + .42f)) < 0)   // star on either side
            .Add(Ring(.75f, .1f, colour).At(0, .22f, 0))   // rolled rim
            .Add(Egg(.66f, .26f, .66f, Paint.Matte(0xFFD97A)).At(0, .16f, 0))   // sand
            .Add(Wire(.065f, trim, V(.8f, .16f, 0), V(.74f, .6f, 0), V(.42f, .94f, 0), V(0, 1.04f, 0)).Mirror())
            .Add(Ball(.12f, trim).At(.82f, .18f, 0).Mirror());
    }

    public static Solid Capsule(PropColour colour)
    {
        var star = new Outline(Star(5, .28f, .14f));
        Paint print = colour == PropColour.Yellow ? PropColour.Orange : White;
        return Ball(.92f, colour)
            .Coat(colour.Lighter, p => p.Y > 0)
            .Coat(print, p => p.Y > .1f && star.Distance(new(Sideways(p, 3), (p.Y - .46f) * 1.1f)) < 0)
            .Coat(colour.Lighter, p => p.Y < -.8f && Flat(p) is > .2f and < .34f)   // ring underneath
            .Coat(print, p => p.Y > .8f && star.Distance(new(p.X, -p.Z)) < 0)
            .Add(Drum(1, .1f, .07f, colour))   // seam
            .Add(Forms.Block(.2f, .09f, .1f, .05f, colour).At(0, 0, .98f));   // catch
    }

    public static Solid Dice(PropColour colour)
    {
        // Pips of one to six as places on each face; opposite faces make seven.
        (float, float)[] one = [(0, 0)], two = [(-1, -1), (1, 1)], four = [(-1, -1), (1, 1), (-1, 1), (1, -1)];
        (float, float)[] three = [.. one, .. two], five = [.. one, .. four], six = [.. four, (-1, 0), (1, 0)];
        static bool Pip(float u, float v, (float, float)[] pips)
        {
            float size = pips.Length == 1 ? .24f : .14f;
            return pips.Any(q => new Vector2(u - q.Item1 * .36f, v - q.Item2 * .36f).Length() < size);
        }
        return Forms.Block(.74f, .74f, .74f, .2f, colour)
            .Coat(Slate, p => p switch
            {
                { Z: > .66f } => Pip(p.X, p.Y, five), { Z: < -.66f } => Pip(p.X, p.Y, two), { Y: > .66f } => Pip(p.X, p.Z, three),
                { Y: < -.66f } => Pip(p.X, p.Z, four), { X: < -.66f } => Pip(p.Z, p.Y, six),
                _ => false,
            })
            .Coat(PropColour.Red, p => p.X > .66f && Pip(p.Z, p.Y, one));
    }

    public static Solid Giftbox(PropColour colour)
    {
        int ribbon = colour == PropColour.Yellow ? 0xE59A12 : PropColour.White;
        var bow = Wire(.095f, ribbon, V(0, .44f, 0), V(.24f, .78f, 0), V(.58f, .78f, 0), V(.5f, .5f, 0), V(0, .46f, 0)).Stretch(1, 1, 1.7f);
        return Forms.Block(.72f, .52f, .72f, .07f, colour).At(0, -.28f, 0)
            .Add(Forms.Block(.81f, .15f, .81f, .06f, colour).At(0, .24f, 0))   // lid
            .Coat(ribbon, p => MathF.Abs(p.X) < .15f || MathF.Abs(p.Z) < .15f)
            .Add(bow.Mirror())
            .Add(Egg(.16f, .13f, .17f, ribbon).At(0, .52f, 0));   // knot
    }

    public static Solid Marble(PropColour colour)
    {
        // The twisted blade inside shows as three bands that wind from pole to pole.
        int Band(Vector3 p)
        {
            float turn = (Around(p) / MathF.Tau * 2 + p.Y * .55f + 4) % 1, width = .56f - .28f * MathF.Abs(p.Y);
            return turn < width ? (int)(turn / width * 3) : -1;
        }
        return Ball(1, colour.Lighter)
            .Coat(colour, p => Band(p) == 0)
            .Coat(PropColour.White, p => Band(p) == 1)
            .Coat(PropColour.Orange, p => Band(p) == 2)
            .Turn(25, 0, 30);
    }

    public static Solid Mirrorball(PropColour colour)
    {
        const int rows = 9;
        const float rowHeight = MathF.PI / rows;
        Paint[] glass = [Paint.Metal(0x2F3342), Paint.Metal(0x4B5064), Paint.Metal(0x8E96AC), Paint.Metal(0xDDE4F0), Paint.Metal(0x3A3F52)];
        // Which mirror a point belongs to: its normal and its brightness.
        (Vector3 Normal, int Shade) Mirror(Vector3 p)
        {
            float down = MathF.Acos(Math.Clamp(p.Y / MathF.Max(p.Length(), 1e-4f), -1, 1));
            int row = Math.Clamp((int)(down / rowHeight), 0, rows - 1);
            float middle = (row + .5f) * rowHeight;
            int count = Math.Max(4, (int)(MathF.Sin(middle) * rows * 1.9f));
            int column = (int)MathF.Round(Around(p) / MathF.Tau * count);
            float turn = column * MathF.Tau / count;
            int shade = (row * 7 + (column + count) % count * 5 + row * column % 3) % glass.Length;
            return (V(MathF.Sin(middle) * MathF.Cos(turn), MathF.Cos(middle), MathF.Sin(middle) * MathF.Sin(turn)), shade);
        }
        return new Solid(p =>
            {
                var (normal, shade) = Mirror(p);
                return new(p.Length() < .3f ? -.6f : Vector3.Dot(p, normal) - .9f, glass[shade]);
            }, default, 1)
            .Add(Drum(.24f, .1f, .04f, Steel).At(0, .92f, 0))
            .Add(Ring(.12f, .05f, Steel).Turn(90, 0, 0).At(0, 1.08f, 0));
    }

    public static Solid House(PropColour colour)
    {
        var roof = Slab(Points(-.92f, .08f, .92f, .08f, 0, .86f), .82f, .07f, colour.Darker);
        bool Window(float across, float up) => MathF.Abs(MathF.Abs(across) - .36f) < .15f && MathF.Abs(up + .3f) < .17f;
        return Forms.Block(.7f, .5f, .66f, .06f, colour).At(0, -.34f, 0)
            .Coat(Warm, p => MathF.Abs(p.X) > .6f && Window(p.Z, p.Y) || p.Z < -.6f && Window(p.X, p.Y))
            .Coat(Warm, p => p.Z > .6f && Window(p.X + .08f, p.Y) && p.X < 0)
            .Add(roof)
            .Add(Forms.Block(.13f, .26f, .13f, .04f, colour).At(.46f, .68f, -.2f))   // chimney
            .Add(Forms.Block(.16f, .05f, .16f, .03f, PropColour.White).At(.46f, .93f, -.2f))
            .Add(Forms.Block(.19f, .3f, .05f, .04f, PropColour.White).At(.28f, -.5f, .66f))   // door
            .Add(Ball(.05f, Brass).At(.18f, -.52f, .73f));
    }

    public static Solid Stone(PropColour colour)
    {
        // A flat pebble that the sea has polished, with one pale vein right round it.
        Paint rock = Paint.Satin(colour == PropColour.White ? colour : colour.Lighter);
        var vein = Paint.Satin(colour == PropColour.Black ? PropColour.White : colour == PropColour.White ? 0xAEB8CC : 0xD9BFA4);
        return Egg(.98f, .44f, .8f, rock)
            .Relief(p => .1f * MathF.Sin(p.X * 2.3f + 1) * MathF.Sin(p.Z * 2.6f + .6f), .11f)
            .Coat(vein, p => MathF.Abs(p.X * .7f + p.Z * .6f - .34f + .09f * MathF.Sin(p.Y * 5 + p.Z * 5)) < .1f)
            .Coat(vein, p => MathF.Sin(p.X * 9 + 1) * MathF.Sin(p.Y * 11) * MathF.Sin(p.Z * 9 + 2) > .78f);   // speckles
    }
}
