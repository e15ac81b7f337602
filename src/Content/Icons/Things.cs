/*
 * Models places, event signs and tools as solids, which IconShelf lists as recipes. Each method
 * joins simple shapes in a space of roughly one unit to each side of the centre, x to the right, y
 * up and z towards the viewer. The order within a chain counts: Coat, Turn and At act on what has
 * been joined so far, so a part added afterwards keeps its own colour and place.
 */
using System.Numerics;
using Content.Modelling;
using static Content.Icons.Treasures;
using static Content.Modelling.Forms;
using static Content.Modelling.Palette;
using static Content.Modelling.Solid;

namespace Content.Icons;

/// <summary>Places and tools: what the lobby's tabs, its events, the settings and the guides point to.</summary>
static class Things
{
    const int Parchment = 0xFFE9BE, Dark = 0x4A4560;
    static readonly Paint Steel = Boosters.Steel;

    // ---- places ----

    public static Solid House() =>
        Block(.6f, .44f, .46f, .05f, Parchment).At(0, -.42f, 0)
            .Add(Slab(Points(-.94f, 0, 0, .82f, .94f, 0, .78f, -.12f, -.78f, -.12f), .56f, .1f, Red))
            .Add(Block(.12f, .24f, .12f, .03f, Coral).At(.44f, .6f, -.1f))
            .Add(Block(.17f, .27f, .06f, .05f, Paint.Satin(0xB8662E)).At(0, -.58f, .46f))
            .Add(Disc(.14f, .05f, .02f, Sky).At(0, .16f, .56f));

    public static Solid ShopStall()
    {
        // The divisor falls from 1.1 at the lower edge to .87 at the top, so the stripes narrow
        // upwards and the awning seems to lean back.
        var awning = Slab(Smooth(Points(-.9f, .1f, -.66f, .62f, .66f, .62f, .9f, .1f)), .5f, .06f, White)
            .Coat(Red, p => MathF.Cos(p.X / (1.15f - .45f * p.Y) * 10.2f) > 0);
        var scallops = Join(.01f,
            [.. Enumerable.Range(0, 5).Select(i => Disc(.2f, .1f, .04f, i % 2 == 0 ? Red : White).At((i - 2) * .36f, .08f, .46f))]);
        return Block(.72f, .46f, .4f, .05f, Parchment).At(0, -.38f, 0)
            .Add(awning)
            .Add(scallops)
            .Add(Block(.22f, .2f, .05f, .03f, Sky).At(-.34f, -.34f, .4f))
            .Add(Block(.19f, .34f, .05f, .04f, Teal).At(.32f, -.5f, .4f))
            .Add(Block(.8f, .07f, .5f, .05f, Paint.Satin(Wood)).At(0, -.84f, 0));
    }

    /// <summary>
    /// The spine is coated before the heart is added and before the final tilt, so its limit at x
    /// -.42 runs straight along the album.
    /// </summary>
    public static Solid Album() =>
        Block(.66f, .84f, .19f, .08f, Violet)
            .Add(Block(.6f, .76f, .12f, .02f, Cream).At(.1f, 0, 0), .001f)
            .Coat(Yellow, p => p.Z > .15f && p.X < -.42f)
            .Add(Heart(Pink).Scale(.36f).At(.1f, .04f, .22f))
            .Turn(0, 0, -8);

    public static Solid Friends()
    {
        // Keep cuts the egg off below -.38 for a flat base. The hair is a ball slightly larger
        // than the head, with another ball cut out at the front to free the face.
        static Solid Person(int shirt, int hair) => Egg(.42f, .42f, .26f, shirt)
            .Keep(Block(1, .6f, 1, .06f, shirt).At(0, .22f, 0))
            .At(0, -.52f, 0)
            .Add(Ball(.33f, Peach).At(0, .16f, 0))
            .Add(Ball(.36f, hair).At(0, .24f, -.05f).Cut(Ball(.4f, hair).At(0, 0, .26f), .03f))
            .Add(Egg(.04f, .055f, .03f, Ink).At(.12f, .13f, .31f).Mirror())
            .Add(Wire(.018f, Ink, V(-.065f, .035f, .315f), V(0, -.005f, .325f), V(.065f, .035f, .315f)));
        return Person(Orange, 0x6B3A2A).Scale(.95f).At(.44f, .08f, -.3f)
            .Add(Person(Blue, 0xF0A53A).Scale(1.12f).At(-.3f, -.06f, .16f));
    }

    /// <summary>
    /// Centre and half height of each block change together so that all three end at -.86: -.24 -
    /// .62, -.44 - .42 and -.56 - .3.
    /// </summary>
    public static Solid Podium() =>
        Block(.32f, .62f, .34f, .05f, Gold).At(0, -.24f, 0)
            .Add(Block(.32f, .42f, .34f, .05f, Silver).At(-.62f, -.44f, 0))
            .Add(Block(.32f, .3f, .34f, .05f, 0xE08A4A).At(.62f, -.56f, 0))
            .Add(Star().Scale(.4f).At(0, .68f, .1f))
            .Add(Disc(.15f, .06f, .03f, White).At(0, -.1f, .34f));

    public static Solid Flag(int cloth = Red) =>
        Rod(V(-.46f, -.94f, 0), V(-.46f, .9f, 0), .075f, White)
            .Add(Ball(.12f, Gold).At(-.46f, .94f, 0))
            .Add(Slab(Points(-.44f, .78f, .8f, .36f, -.44f, -.08f), .09f, .05f, cloth).Wave(.08f, 6));

    /// <summary>A small tray of toys: it stands for a level.</summary>
    public static Solid Tray()
    {
        Paint pine = Paint.Satin(0xF4CB96);
        // The cut leaves a floor at .14 - .2 = -.06 and a rim up to .2. Toys are placed by their
        // centres to rest there: the orange ball reaches down to .22 - .27 = -.05.
        return Block(.98f, .2f, .78f, .08f, pine).Cut(Block(.8f, .2f, .6f, .04f, 0xAEB8F8).At(0, .14f, 0))
            .Add(Ball(.1f, Red).At(.92f, .2f, .72f).Add(Ball(.1f, Yellow).At(-.92f, .2f, .72f)))
            .Add(Ball(.1f, Sky).At(.92f, .2f, -.72f).Add(Ball(.1f, Lime).At(-.92f, .2f, -.72f)))
            .Add(Ball(.27f, Orange).At(-.5f, .22f, .26f))
            .Add(Block(.23f, .23f, .23f, .05f, Violet).Turn(0, 28, 0).At(.06f, .2f, .3f))
            .Add(Star().Scale(.34f).Turn(-40, 0, 10).At(.52f, .3f, .2f))
            .Add(Heart().Scale(.28f).Turn(-30, 0, -10).At(-.12f, .36f, -.26f))
            .Add(Ball(.24f, 0x45B649).At(.46f, .2f, -.3f))
            .Add(Drum(.22f, .2f, .05f, Sky).At(-.56f, .2f, -.3f));
    }

    // ---- events ----

    public static Solid Calendar() =>
        Block(.78f, .74f, .16f, .12f, White).At(0, -.08f, 0)
            .Coat(Red, p => p.Y > .3f)
            .Add(Rod(V(.38f, .5f, 0), V(.38f, .86f, 0), .085f, 0x6A6280).Mirror())
            .Add(Join(.001f, [.. from x in Enumerable.Range(0, 3) from y in Enumerable.Range(0, 2)
                                 select Block(.13f, .12f, .04f, .03f, (x, y) == (1, 1) ? Green : 0xBFD3F5)
                                     .At((x - 1) * .42f, .04f - y * .38f, .16f)]));

    /// <summary>
    /// The stripes are coated before the bar is turned, so they tilt with it by 9 degrees.
    /// </summary>
    public static Solid Film() =>
        Block(.82f, .46f, .16f, .09f, Dark).At(0, -.3f, 0)
            .Add(Block(.84f, .12f, .17f, .05f, White)
                .Coat(Ink, p => MathF.Sin((p.X + p.Y) * 11) > 0)
                .Turn(0, 0, 9).At(0, .36f, 0))
            .Add(Slab(Smooth(Points(-.16f, .24f, .26f, 0, -.16f, -.24f)), .08f, .05f, Yellow).At(0, -.3f, .16f));

    /// <summary>A film clapper under a ban: no more adverts.</summary>
    public static Solid Ban() =>
        Ring(.8f, .12f, 0xF0453C).Turn(90, 0, 0).Add(Rod(V(-.56f, .56f, 0), V(.56f, -.56f, 0), .1f, 0xF0453C), .05f);

    /// <summary>Two arrow heads: fast forward.</summary>
    public static Solid Forward()
    {
        var head = Slab(Smooth(Points(-.3f, .62f, .02f, .34f, .44f, 0, .02f, -.34f, -.3f, -.62f, -.24f, 0)), .2f, .12f, 0x5FD03A);
        return head.At(-.38f, 0, 0).Add(head.At(.36f, 0, 0));
    }

    /// <summary>
    /// In the pattern, "and" binds before "or": white goes to the ring from .46 to .66 and to the
    /// middle within .24. The limit on z keeps it to the front.
    /// </summary>
    public static Solid Target() =>
        Disc(.86f, .15f, .07f, Red)
            .Coat(White, p => p.Z > .06f && new Vector2(p.X, p.Y).Length() is > .46f and < .66f or < .24f)
            .Add(Rod(V(0, 0, .12f), V(.5f, .5f, .62f), .055f, Paint.Satin(Wood)))
            .Add(Slab(Points(0, 0, .3f, .1f, .4f, .4f, .1f, .3f), .04f, .02f, Yellow).At(.42f, .42f, .56f));

    public static Solid PrizeWheel()
    {
        Paint[] colours = [Red, Yellow, Sky, White, Violet, Lime];
        // Each pass coats one sector of the wheel. The factor is 5.999 and not 6, because Atan2
        // can return pi, and the result 6 would match no sector. Straight up gives .75 * 5.999 =
        // 4.5, so sector 4, Violet, lies under the pointer.
        return Disc(.84f, .14f, .06f, DeepGold)
            .Add(Enumerable.Range(0, 6).Aggregate(Disc(.68f, .17f, .03f, White), (wheel, i) => wheel
                .Coat(colours[i], p => (int)((MathF.Atan2(p.Y, p.X) + MathF.PI) / MathF.Tau * 5.999f) == i)))
            .Add(Disc(.18f, .24f, .06f, Gold))
            .Add(Slab(Points(-.18f, 1.02f, .18f, 1.02f, 0, .62f), .12f, .04f, Red).At(0, 0, .14f));
    }

    // ---- tools ----

    public static Solid Gear()
    {
        // The teeth reach from .55 to .89 and so overlap the disc's edge at .62, where the blend
        // of .04 softens the joint.
        var wheel = Disc(.62f, .22f, .07f, Steel)
            .Add(Block(.17f, .2f, .2f, .07f, Steel).At(.72f, 0, 0).Around(8).Turn(90, 0, 0), .04f);
        // The cutter is far deeper than the wheel, so the hole goes right through.
        return wheel.Cut(Disc(.27f, 1, .01f, Steel), .06f).Add(Ring(.42f, .06f, 0x9AA9C6).Turn(90, 0, 0).At(0, 0, .2f));
    }

    /// <summary>
    /// The line runs where y = .48 - .72 * |x|, from .48 in the middle to -.15 at the sides, on the
    /// front face.
    /// </summary>
    public static Solid Letter() =>
        Block(.88f, .6f, .14f, .09f, White)
            .Coat(0xAFC4F0, p => p.Z > .1f && MathF.Abs(p.Y - .48f + MathF.Abs(p.X) * .72f) < .05f)
            .Add(Disc(.22f, .08f, .04f, Red).At(0, -.06f, .14f))
            .Add(Heart(White).Scale(.13f).At(0, -.06f, .24f));

    public static Solid Bell()
    {
        Paint brass = Paint.Metal(Gold);
        // The profiles are pairs of radius and height from the top down. The inner one goes on to
        // -.9, below the rim at -.68, so the cut leaves the bell open. The red band is coated
        // before the final turn and so tilts with the bell.
        return Lathe(SmoothOpen(Points(0, .68f, .2f, .64f, .4f, .3f, .46f, -.1f, .62f, -.46f, .78f, -.58f, .72f, -.68f)), .02f, brass)
            .Cut(Lathe(SmoothOpen(Points(0, .4f, .26f, .2f, .36f, -.1f, .52f, -.48f, .6f, -.9f)), .01f, brass))
            .Add(Ball(.17f, brass).At(0, -.7f, 0))
            .Add(Ring(.13f, .055f, brass).Turn(90, 0, 0).At(0, .78f, 0))
            .Coat(Red, p => p.Y is > -.36f and < -.2f && new Vector2(p.X, p.Z).Length() > .46f)
            .Add(Egg(.25f, .12f, .09f, Red).Turn(0, 0, 22).At(.22f, .74f, .1f).Mirror())
            .Add(Ball(.1f, Red).At(0, .68f, .14f))
            .Turn(0, 0, -14);
    }

    /// <summary>
    /// Closed, both ends of the shackle sit at 0, inside the body, whose top is at .12. Open, the
    /// shackle rises by .16 and its right end by .3 more, to .46, so that one side comes free.
    /// </summary>
    public static Solid Padlock(int body = 0xFFC63C, bool open = false) =>
        Block(.6f, .48f, .28f, .14f, body).At(0, -.36f, 0)
            .Add(Wire(.115f, Steel, V(-.36f, 0, 0), V(-.36f, .44f, 0), V(-.2f, .74f, 0), V(.2f, .74f, 0), V(.36f, .44f, 0),
                V(.36f, open ? .3f : 0, 0)).At(0, open ? .16f : 0, 0))
            .Add(Disc(.18f, .04f, .02f, 0xE59212).At(0, -.32f, .28f))
            .Add(Disc(.075f, .05f, .01f, Ink).At(0, -.28f, .29f))
            .Add(Cone(.08f, .035f, .1f, .01f, Ink).Stretch(1, 1, .4f).At(0, -.42f, .31f));

    public static Solid Key() =>
        Ring(.34f, .13f, Paint.Metal(0xFFC63C)).Turn(90, 0, 0).At(0, .56f, 0)
            .Add(Heart().Scale(.17f).At(0, .55f, 0))
            .Add(Rod(V(0, .16f, 0), V(0, -.92f, 0), .095f, Paint.Metal(0xFFC63C)))
            .Add(Drum(.16f, .06f, .04f, Paint.Metal(0xFFC63C)).At(0, .1f, 0))
            .Add(Block(.17f, .08f, .075f, .03f, Paint.Metal(0xFFC63C)).At(.2f, -.86f, 0))
            .Add(Block(.13f, .07f, .075f, .03f, Paint.Metal(0xFFC63C)).At(.17f, -.6f, 0))
            .Turn(0, 0, -32);

    /// <summary>
    /// The first At lowers face, hand and hub together; what is added after it is given in final
    /// coordinates. The rim then ends at -.16 + .74 = .58, and the stem starts at .56 to meet it.
    /// </summary>
    public static Solid StopWatch(int shell = Sky, int crown = Yellow) =>
        Disc(.74f, .24f, .1f, shell)
            .Add(Disc(.56f, .09f, .03f, White).At(0, 0, .2f))
            .Add(Rod(V(0, 0, .3f), V(.22f, .28f, .3f), .055f, Red))
            .Add(Ball(.08f, Ink).At(0, 0, .3f))
            .At(0, -.16f, 0)
            .Add(Block(.14f, .1f, .12f, .04f, Steel).At(0, .66f, 0))
            .Add(Block(.24f, .1f, .15f, .06f, crown).At(0, .84f, 0))
            .Add(Block(.09f, .12f, .1f, .04f, crown).Turn(0, 0, -42).At(.56f, .48f, 0));

    /// <summary>
    /// Lens and ring are modelled about the origin and moved as one. The handle starts about .58
    /// from their new centre, within the ring's tube of .39 to .65.
    /// </summary>
    public static Solid Magnifier() =>
        Ring(.52f, .13f, Steel).Turn(90, 0, 0)
            .Add(Disc(.46f, .06f, .03f, 0xB9ECFF))
            .Add(Egg(.1f, .2f, .03f, White).Turn(0, 0, -35).At(-.2f, .18f, .07f))
            .At(-.2f, .22f, 0)
            .Add(Rod(V(.2f, -.2f, 0), V(.74f, -.74f, 0), .13f, .17f, Orange));

    /// <summary>
    /// The turn by -90 degrees points the cone's wide end to the right, towards the two waves.
    /// </summary>
    public static Solid Loudspeaker() =>
        Block(.2f, .27f, .22f, .06f, Blue).At(-.58f, 0, 0)
            .Add(Cone(.24f, .6f, .26f, .05f, Sky).Turn(0, 0, -90).At(-.2f, 0, 0), .02f)
            .Add(Wire(.075f, White, V(.3f, .32f, 0), V(.42f, 0, 0), V(.3f, -.32f, 0)))
            .Add(Wire(.075f, White, V(.6f, .54f, 0), V(.78f, 0, 0), V(.6f, -.54f, 0)));

    public static Solid Note() =>
        Egg(.3f, .22f, .18f, Violet).Turn(0, 0, 20).At(-.48f, -.6f, 0)
            .Add(Egg(.3f, .22f, .18f, Violet).Turn(0, 0, 20).At(.42f, -.44f, 0))
            .Add(Rod(V(-.24f, -.54f, 0), V(-.24f, .58f, 0), .075f, Violet))
            .Add(Rod(V(.66f, -.38f, 0), V(.66f, .74f, 0), .075f, Violet))
            .Add(Rod(V(-.24f, .58f, 0), V(.66f, .76f, 0), .15f, Violet));

    /// <summary>
    /// Land shows where three waves add up to more than .55; raising that number shrinks it. The
    /// ice cap is cut from a ball .02 larger, so that it lies over the blue, and begins at .92 - .2
    /// = .72.
    /// </summary>
    public static Solid Globe() =>
        Ball(.82f, 0x4FB6FF)
            .Coat(0x6CCB52, p => MathF.Sin(p.X * 4.2f + 1) + MathF.Cos(p.Y * 5 + p.X * 2) + MathF.Sin(p.Z * 4.5f + p.Y * 2.4f) > .55f)
            .Add(Ball(.84f, White).Keep(Block(1, .2f, 1, .01f, White).At(0, .92f, 0)));

    public static Solid Shield() =>
        Cushion(Smooth(Points(0, .94f, .4f, .76f, .78f, .7f, .74f, -.1f, .4f, -.66f, 0, -.96f, -.4f, -.66f, -.74f, -.1f, -.78f, .7f, -.4f,
            .76f)),
            .26f, .26f, Blue)
            .Coat(0x6CB4FF, p => p.X < 0)
            .Add(FlatStar(.42f, Yellow).At(0, .06f, .25f));

    /// <summary>
    /// The filament is a glowing coat along y = .4 + .1 * cos(26 * x), on the front and within .3
    /// of the middle. It is coated after the socket is joined, and the limits on height keep it
    /// clear of that.
    /// </summary>
    public static Solid Bulb() =>
        Lathe(SmoothOpen(Points(0, -.42f, .28f, -.4f, .36f, -.1f, .66f, .36f, .5f, .82f, 0, 1)), .01f, 0xFFDF57)
            .Add(Drum(.29f, .22f, .05f, Steel).Relief(p => .025f * MathF.Sin(p.Y * 38), .03f).At(0, -.56f, 0))
            .Add(Cone(.08f, .2f, .07f, .02f, Ink).At(0, -.82f, 0))
            .Coat(Paint.Glow(0xFFF6C4), p => p.Y > 0 && p.Z > 0 && MathF.Abs(p.Y - .4f - .1f * MathF.Cos(p.X * 26)) < .04f
                && MathF.Abs(p.X) < .3f);

    /// <summary>
    /// Just the phone is turned; the waves come after and stay upright, and Mirror repeats each on
    /// the other side.
    /// </summary>
    public static Solid Phone() =>
        Block(.44f, .8f, .12f, .1f, Dark)
            .Add(Block(.36f, .62f, .04f, .03f, Sky).At(0, .04f, .11f))
            .Add(Disc(.06f, .03f, .01f, White).At(0, -.68f, .12f))
            .Turn(0, 0, -8)
            .Add(Wire(.065f, Yellow, V(.68f, .42f, 0), V(.78f, 0, 0), V(.68f, -.42f, 0)).Mirror())
            .Add(Wire(.065f, Yellow, V(.92f, .6f, 0), V(1.06f, 0, 0), V(.92f, -.6f, 0)).Mirror());

    public static Solid ThumbUp()
    {
        Paint skin = Peach;
        // Fingers lie .23 apart and are .3 thick, so they merge. The term i % 3 * .03f shortens
        // them by 0, .03, .06 and 0, which makes the tips uneven.
        var fingers = Join(.05f, [.. Enumerable.Range(0, 4)
            .Select(i => Rod(V(.1f, .12f - i * .23f, .12f), V(.52f - i % 3 * .03f, .12f - i * .23f, .16f), .15f, skin))]);
        // The thumb gets the widest blend, .1, so that it grows out of the palm.
        return Block(.36f, .48f, .24f, .18f, skin).At(.08f, -.24f, 0)
            .Add(fingers, .04f)
            .Add(Rod(V(-.04f, .12f, 0), V(.08f, .74f, 0), .18f, .16f, skin), .1f)
            .Add(Block(.2f, .46f, .28f, .08f, Blue).At(-.46f, -.26f, 0));
    }

    /// <summary>A gloved hand whose finger points up; the tip lies at the top of the picture.</summary>
    public static Solid Hand()
    {
        Paint glove = White;
        // The finger ends at .82 + .145 = .965, a little left of the middle at x -.16; no other
        // part comes near that height.
        return Egg(.4f, .42f, .22f, glove).At(.02f, -.34f, 0)
            .Add(Rod(V(-.14f, -.2f, .02f), V(-.16f, .82f, .02f), .15f, .145f, glove), .06f)
            .Add(Join(.02f, Rod(V(.1f, -.1f, .06f), V(.1f, .2f, .12f), .14f, glove),
                Rod(V(.32f, -.16f, .04f), V(.33f, .1f, .1f), .13f, glove)), .04f)
            .Add(Rod(V(-.26f, -.36f, .08f), V(-.56f, -.02f, .12f), .14f, .12f, glove), .06f)
            .Add(Drum(.3f, .12f, .07f, Red).Stretch(1, 1, .8f).At(.04f, -.82f, 0));
    }

    /// <summary>
    /// The lead is coated while the cone is the whole solid; it covers the lowest .14, from -1 to
    /// -.86.
    /// </summary>
    public static Solid Pencil() =>
        Cone(.05f, .2f, .18f, .02f, Bread).At(0, -.82f, 0)
            .Coat(Ink, p => p.Y < -.86f)
            .Add(Drum(.2f, .56f, .03f, Yellow).At(0, -.1f, 0))
            .Add(Drum(.21f, .08f, .03f, Steel).At(0, .5f, 0))
            .Add(Drum(.2f, .14f, .08f, Pink).At(0, .68f, 0))
            .Turn(0, 0, -38);

    /// <summary>
    /// The curve runs from the left end of the hook over the top and down to -.32. With its radius
    /// of .17 it ends at -.49, and the dot begins at -.59, so a gap of .1 keeps them apart.
    /// </summary>
    public static Solid Question() =>
        Wire(.17f, 0x3FA2F4, V(-.42f, .36f, 0), V(-.3f, .72f, 0), V(.08f, .84f, 0), V(.42f, .56f, 0), V(.3f, .16f, 0), V(.02f, -.06f, 0),
            V(0, -.32f, 0))
            .Add(Ball(.19f, 0x3FA2F4).At(0, -.78f, 0));

    /// <summary>
    /// The hole lies near the pointed end, and its cutter, 1 deep against .12, goes right through;
    /// the tilt comes last.
    /// </summary>
    public static Solid Tag() =>
        Slab(Smooth(Points(-.7f, .42f, .3f, .42f, .8f, 0, .3f, -.42f, -.7f, -.42f)), .12f, .07f, Silver)
            .Cut(Disc(.1f, 1, .01f, Silver).At(.46f, 0, 0)).Turn(0, 0, 20);

    /// <summary>A low racing cart, seen from its side; the driver's face is put into it.</summary>
    public static Solid RacingCart() =>
        Slab(Smooth(Points(-.96f, -.1f, -.86f, .34f, -.5f, .34f, -.3f, .02f, .3f, .06f, .7f, .12f, .98f, -.12f, .9f, -.36f, -.9f, -.36f)),
            .4f, .14f, Red)
            .Coat(White, p => MathF.Abs(p.Y + .14f) < .07f)
            .Add(Block(.1f, .2f, .42f, .06f, Yellow).At(-.88f, .4f, 0))
            .Add(Rod(V(.34f, .06f, 0), V(.16f, .34f, 0), .05f, Dark).Add(Ring(.15f, .05f, Dark).Turn(0, 0, 55).At(.14f, .36f, 0)))
            .Add(Disc(.27f, .13f, .07f, Dark).Add(Disc(.13f, .16f, .04f, Yellow)).At(-.58f, -.36f, .42f))
            .Add(Disc(.27f, .13f, .07f, Dark).Add(Disc(.13f, .16f, .04f, Yellow)).At(.6f, -.36f, .42f));

    /// <summary>The winning streak: a flame.</summary>
    public static Solid Flame() =>
        Cushion(Smooth(Points(0, 1, .14f, .56f, .5f, .34f, .64f, -.16f, .5f, -.66f, 0, -.9f, -.5f, -.66f, -.64f, -.16f, -.46f, .22f, -.2f,
            .26f, -.14f, .62f)),
            .3f, .4f, 0xFF6A2A)
            .Add(Cushion(Smooth(Points(.04f, .3f, .2f, -.02f, .36f, -.3f, .24f, -.66f, 0, -.76f, -.26f, -.64f, -.34f, -.32f, -.14f, -.1f)),
                .14f, .2f, 0xFFD23C).At(0, 0, .22f));
}
