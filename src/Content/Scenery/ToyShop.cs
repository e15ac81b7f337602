using System.Numerics;
using Content.Modelling;
using static Content.Modelling.Forms;
using static Content.Modelling.Palette;
using static Content.Modelling.Solid;

namespace Content.Scenery;

/// <summary>The toy shop of the home tab and its garden. The front wall stands at z = 0; one unit is about a hand.</summary>
static class ToyShop
{
    static readonly Paint
        wall = Paint.Satin(0xFFE3BC), trim = Paint.Satin(0x2FAE9E), timber = Paint.Satin(0xD9924E), snow = Paint.Satin(0xFFF9EE),
        roomLight = Paint.Glow(0xF2A95A);

    static Solid Bar(float x0, float y0, float x1, float y1, float depth, float round, Paint paint) =>
        Block((x1 - x0) / 2, (y1 - y0) / 2, depth, round, paint).At((x0 + x1) / 2, (y0 + y1) / 2, 0);

    public static Solid House() =>
        Block(4.1f, 2.85f, 1.6f, .16f, wall).At(0, 2.8f, -1.6f)   // walls
            .Add(Bar(-4.2f, 0, 4.2f, .75f, .12f, .08f, trim).At(0, 0, 0))   // base board
            .Add(Bar(-4.25f, 0, -3.85f, 5.5f, .14f, .08f, snow))   // left corner post
            .Add(Bar(3.85f, 0, 4.25f, 5.5f, .14f, .08f, snow))   // right corner post
            .Cut(Bar(-3.3f, 1, 1.1f, 3.95f, 1.15f, .2f, roomLight), .04f)   // window room
            .Cut(Bar(1.85f, -.5f, 3.45f, 3.7f, .3f, .2f, timber), .04f);   // door recess

    /// <summary>Frame, sill and shelves of the shop window.</summary>
    public static Solid Window() =>
        Bar(-3.5f, .8f, 1.3f, 4.1f, .16f, .1f, snow)   // frame
            .Cut(Bar(-3.2f, 1.08f, 1, 3.85f, .6f, .16f, snow), .03f)   // opening
            .Add(Bar(-3.7f, .68f, 1.5f, .92f, .34f, .08f, snow).At(0, 0, .1f))   // sill
            .Add(Block(2.2f, .07f, .5f, .05f, timber).At(-1.1f, 2.42f, -.6f))   // upper shelf
            .Add(Block(2.2f, .07f, .5f, .05f, timber).At(-1.1f, 1.02f, -.6f));   // lower shelf

    public static Solid Door() =>
        Bar(1.72f, 0, 3.58f, 3.85f, .15f, .1f, snow)   // frame
            .Cut(Bar(1.98f, -.5f, 3.32f, 3.6f, .6f, .14f, snow), .03f)   // opening
            .Add(Bar(1.96f, .04f, 3.34f, 3.62f, .08f, .06f, Paint.Satin(0xE8594A)).At(0, 0, -.06f))   // leaf
            .Add(Bar(2.24f, 1.75f, 3.06f, 3.3f, .06f, .05f, Paint.Glow(0xFFC45E)).At(0, 0, .0f))   // lit pane
            .Add(Bar(2.6f, 1.75f, 2.7f, 3.3f, .1f, .03f, snow))   // glazing bar
            .Add(Bar(2.24f, 2.47f, 3.06f, 2.57f, .1f, .03f, snow))   // glazing bar
            .Add(Bar(2.24f, .4f, 3.06f, 1.4f, .05f, .08f, Paint.Satin(0xCF4238)))   // lower panel
            .Add(Ball(.11f, Paint.Metal(Gold)).At(3.16f, 1.6f, .1f))   // knob
            .Add(Block(1.1f, .12f, .6f, .08f, Paint.Satin(0xE9DDCB)).At(2.65f, .04f, .5f));   // step

    public static Solid Awning(float half)
    {
        float stripe = half / 7f;
        var cloth = Slab(Smooth(Points(-.1f, .62f, .5f, .38f, 1.2f, -.1f, 1.16f, -.22f, .4f, .2f, -.1f, .38f)), half, .05f, snow)
            .Turn(0, -90, 0);
        var scallop = Drum(stripe, .05f, .03f, snow).Turn(90, 0, 0);
        var fringe = Join(.01f, Enumerable.Range(0, 7).Select(i => scallop.At((i - 3) * 2 * stripe, -.15f, 1.15f)).ToArray());
        return cloth.Add(fringe, .02f).Coat(Paint.Satin(0xF0564A), p => (int)MathF.Floor((p.X + half) / (2 * stripe)) % 2 == 0);
    }

    /// <summary>Round overlapping tiles, painted: the crisp dark rims do more for the picture than real relief would.</summary>
    public static Solid Roof()
    {
        const float row = .6f, width = .78f;
        // How far down on its tile a point lies (1 is the rim), and a number that tells neighbours apart.
        (float Down, int Shade) Tile(Vector3 p)
        {
            float along = (3.1f - p.Y) * 1.32f;
            for (int r = (int)MathF.Floor(along / row) - 1; ; r++)
            {
                float across = p.X / width + (r & 1) * .5f, column = MathF.Round(across), side = 2 * (across - column);
                float down = (along - r * row) / (row * (1.02f + .5f * MathF.Sqrt(MathF.Max(1 - side * side, 0))));
                if (down < 1) return (down, (r * 7 + (int)column * 5) & 3);
            }
        }
        return Slab(Points(-2.55f, -.1f, 0, 3.2f, .5f, 2.9f, .3f, 2.5f, -.3f, 2.4f, -2.3f, -.3f), 4.75f, .14f, Paint.Satin(0x9580F6))
            .Turn(0, 90, 0)
            .Blush(0x5B47C2, p => { var (down, shade) = Tile(p); return .62f * (1 - down) + .10f * shade; })
            .Coat(Paint.Satin(0x5643B8), p => p.Y > 3.1f - 1.294f * p.Z && Tile(p).Down > .91f)
            .At(0, 5.5f, -1.6f);
    }

    /// <summary>The little gable in the middle of the roof with its round window.</summary>
    public static Solid Dormer() =>
        Slab(Points(-1.75f, -.9f, -1.75f, .55f, 0, 2.0f, 1.75f, .55f, 1.75f, -.9f), 1.5f, .1f, wall)   // gable
            .Add(Slab(Points(-2.3f, .28f, -2.12f, .0f, 0, 1.78f, 2.12f, .0f, 2.3f, .28f, 0, 2.3f), 1.72f, .13f,   // roof
                Paint.Satin(0xF0564A)))
            .Add(Drum(.74f, .12f, .08f, snow).Turn(90, 0, 0).At(0, .62f, 1.5f))   // window ring
            .Add(Drum(.56f, .16f, .02f, Paint.Glow(0xFFC45E)).Turn(90, 0, 0).At(0, .62f, 1.5f))   // lit pane
            .Add(Block(.055f, .6f, .19f, .04f, snow).At(0, .62f, 1.5f))   // glazing bar
            .Add(Block(.6f, .055f, .19f, .04f, snow).At(0, .62f, 1.5f));   // glazing bar

    /// <summary>Coloured bulbs on a slack wire between two points of equal height.</summary>
    public static Solid LightChain(float half, float slack, int bulbs)
    {
        int[] colours = [0xFFC43A, 0xFF5E50, 0x4FC3FF, 0x8EDB3E, 0xFF7CC0];
        float Hang(float x) => slack * (x * x / (half * half) - 1);
        var wire = Wire(.025f, 0x4A4168,
            Enumerable.Range(0, 9).Select(i => half * (i / 4f - 1)).Select(x => V(x, Hang(x), 0)).ToArray());
        return wire
            .Add(Join(.001f,
                Enumerable.Range(0, bulbs)
                    .Select(i => half * ((2 * i + 1f) / bulbs - 1))
                    .Select((x, i) => Egg(.12f, .16f, .12f, Paint.Glow(colours[i % 5])).At(x, Hang(x) - .17f, 0))
                    .ToArray()));
    }

    public static Solid SignBoard() =>
        Block(2.6f, .52f, .12f, .2f, Paint.Satin(0xFFC43A))   // rim
            .Add(Block(2.42f, .37f, .15f, .15f, Paint.Satin(0x8E4BC9)))   // field
            .Add(Slab(Smooth(Star(5, .3f, .16f)), .24f, .06f, Yellow).At(-1.9f, 0, 0))   // star
            .Add(Slab(Smooth(Star(5, .3f, .16f)), .24f, .06f, Yellow).At(1.9f, 0, 0))   // star
            .Add(Join(Slab(Heart(.28f), .24f, .07f, 0xFF6D8E), Ball(.1f, White).Stretch(1, 1, 2.2f).At(.55f, 0, 0).Mirror(),
                Slab(Smooth(Star(4, .26f, .12f, 45)), .24f, .06f, 0x8FE3FF).At(1.1f, 0, 0).Mirror()));

    /// <summary>A tuft of grass with two daisies.</summary>
    public static Solid Daisies() =>
        Join(.01f, Rod(V(-.16f, 0, 0), V(-.26f, .3f, 0), .04f, .015f, Paint.Matte(0x5FB046)),
            Rod(V(.1f, 0, 0), V(.26f, .26f, 0), .04f, .015f, Paint.Matte(0x5FB046)),
            Rod(V(0, 0, 0), V(0, .34f, 0), .03f, Paint.Matte(0x5FB046)))
            .Add(Egg(.11f, .035f, .07f, White).At(.13f, 0, 0).Around(6)
                .Add(Ball(.075f, Yellow).At(0, .03f, 0))
                .Turn(40, 0, 0).At(0, .38f, .03f));

    public static Solid Tree(int leaves, int light)
    {
        Vector4[] tufts =      // place and radius
        [
            new(0, 3.2f, 0, 1.25f), new(.95f, 2.5f, .2f, .95f), new(-.95f, 2.5f, .25f, .98f),
            new(.1f, 2.3f, .85f, .95f), new(0, 2.5f, -.8f, .95f), new(.55f, 3.7f, .1f, .8f),
        ];
        return Join(.25f, tufts.Select(t => Ball(t.W, Paint.Matte(leaves)).At(t.X, t.Y, t.Z)).ToArray())
            .Relief(p => .05f * MathF.Sin(p.X * 6) * MathF.Sin(p.Y * 6) * MathF.Sin(p.Z * 6), .06f)
            .Fade(light, 2.2f, 4.4f)
            .Add(Cone(.36f, .24f, 1.1f, .08f, Paint.Matte(0xA8683C)).At(0, .9f, 0), .1f);
    }

    public static Solid Bush(int leaves, int light) =>
        Join(.15f, Ball(.62f, Paint.Matte(leaves)).At(0, .35f, 0), Ball(.48f, Paint.Matte(leaves)).At(.6f, .24f, .1f),
            Ball(.46f, Paint.Matte(leaves)).At(-.58f, .22f, .12f))
            .Fade(light, .1f, 1)
            .Add(Join(.01f,
                new[] { V(-.3f, .72f, .42f), V(.2f, .6f, .6f), V(.62f, .5f, .46f), V(-.7f, .42f, .46f), V(.05f, .95f, .2f) }
                    .Select((q, i) => Ball(.09f, i % 2 == 0 ? White : Rose).At(q.X, q.Y, q.Z))
                    .ToArray()));

    public static Solid Lamp() =>
        Lathe(SmoothOpen(Points(0, 0, .34f, .02f, .28f, .2f, .1f, .34f, .08f, 3.1f, 0, 3.1f)), .02f, 0x4A4168)   // post
            .Add(Cone(.22f, .34f, .34f, .05f, Paint.Glow(0xFFE08A)).At(0, 3.5f, 0))   // light
            .Add(Cone(.46f, .12f, .16f, .05f, 0x4A4168).At(0, 3.98f, 0))   // hat
            .Add(Drum(.28f, .06f, .03f, 0x4A4168).At(0, 3.14f, 0))   // collar
            .Add(Ball(.1f, 0x4A4168).At(0, 4.18f, 0));   // knob

    /// <summary>The lawn before the shop with a sandy path across, on which the cart comes and goes.</summary>
    public static Solid Meadow() =>
        Egg(24, 3.2f, 17, Paint.Matte(0x9FD65C)).At(0, -3.2f, 0)
            .Blush(0x7CC04E, p => .5f + .5f * MathF.Sin(p.X * .7f + MathF.Sin(p.Z * .9f)))
            .Coat(Paint.Matte(0xE2BE86), p => MathF.Abs(PathAcross(p)) < 1.18f)
            .Coat(Paint.Matte(0xF7E2B8), p => MathF.Abs(PathAcross(p)) < 1);

    static float PathAcross(Vector3 p) => (p.Z - 3.6f - .12f * MathF.Sin(p.X * 1.3f)) / 1.25f;
}
