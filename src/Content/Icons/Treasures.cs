/*
 * Models reward icons as solids. A method starts from one body and chains cuts, additions, coats
 * and moves; y points up, z towards the viewer, and Block, Drum and Disc take half sizes. The
 * order in a chain matters: a Coat paints what is joined so far, so it stands before the Add of
 * parts that keep their own colour, and Turn or At moves what precedes it. Stack, Heap, Lid and
 * Trunk serve several icons, so a change in one shows in them all.
 */
using System.Numerics;
using Content.Modelling;
using static Content.Modelling.Forms;
using static Content.Modelling.Palette;
using static Content.Modelling.Solid;

namespace Content.Icons;

/// <summary>What a player owns and wins: coins, hearts, chests, gifts, tickets, cups.</summary>
static class Treasures
{
    public const int DeepGold = 0xF09A12, PaleGold = 0xFFD95A;
    static readonly Paint Oak = Paint.Satin(0xC8702C), LightOak = Paint.Satin(0xDE8A38), DarkOak = Paint.Satin(0x8A4A20);

    /// <summary>
    /// Drum lies flat; the quarter turn about x stands it up, facing the viewer. Depth is half the
    /// thickness: Coin's .17 puts its front at z .17.
    /// </summary>
    public static Solid Disc(float radius, float depth, float round, Paint paint) => Drum(radius, depth, round, paint).Turn(90, 0, 0);
    /// <summary>
    /// The prefix Forms is needed, since this class has a Star of its own that hides the imported
    /// one.
    /// </summary>
    public static Solid FlatStar(float size, Paint paint) => Slab(Smooth(Forms.Star(5, size, size * .56f)), .09f, .06f, paint);

    // ---- money and lives ----

    public static Solid Coin() =>
        Disc(.9f, .17f, .08f, Gold)
            .Cut(Disc(.68f, .1f, .02f, DeepGold).At(0, 0, .18f), .05f)
            .Add(FlatStar(.46f, PaleGold).At(0, 0, .1f));

    /// <summary>A stack of lying coins, the lowest at height 0.</summary>
    static Solid Stack(int count, float x, float z, float radius = .42f) => Join(.01f,
        [.. Enumerable.Range(0, count).Select(i => Drum(radius, .1f, .05f, i % 2 == 0 ? Gold : PaleGold)
            .At(x + .035f * MathF.Sin(i * 2.4f + x * 5), .1f + i * .205f, z))]);

    /// <summary>
    /// Both piles start at -.82; the pile of four ends at .1 + 3 × .205 + .1 - .82 = -.005. The
    /// standing coin, with a radius of .9 × .6 = .54 around .28, reaches about .82, which keeps the
    /// icon centred in height.
    /// </summary>
    public static Solid Coins() =>
        Stack(4, -.42f, 0, .5f).At(0, -.82f, 0)
            .Add(Stack(2, .48f, .2f, .5f).At(0, -.82f, 0))
            .Add(Coin().Scale(.6f).Turn(0, -12, 12).At(.36f, .28f, .3f));

    /// <summary>Few coins in the hand: one stands, some lie.</summary>
    public static Solid Handful() =>
        Stack(2, -.34f, 0, .5f).Add(Stack(1, .5f, .24f, .5f)).At(0, -.5f, 0)
            .Add(Coin().Scale(.56f).Turn(0, -14, 10).At(.16f, .3f, .1f));

    /// <summary>
    /// Pairs of radius and height, from the bottom up, starting and ending on the axis to close the
    /// bag. The red ring sits at its neck, where the radius is .26.
    /// </summary>
    public static Solid MoneyBag() =>
        Lathe(SmoothOpen(Points(0, -.85f, .5f, -.84f, .8f, -.4f, .62f, .1f, .26f, .42f, .3f, .62f, .42f, .8f, 0, .72f)), .02f,
            Paint.Satin(0xD58A45))
            .Add(Ring(.29f, .08f, Red).At(0, .46f, 0))
            .Add(Coin().Scale(.44f).Turn(-6, 0, 0).At(0, -.25f, .82f))
            .Add(Stack(2, .78f, .5f, .32f).At(0, -.86f, 0));

    /// <summary>A heap of coins with a round top, as it lies in jars, crates and carts.</summary>
    static Solid Heap(float x, float y, float z) => Egg(x, y, z, DeepGold)
        .Add(Join(.01f, [.. Enumerable.Range(0, 26).Select(i =>
        {
            // Spreads the coins evenly: share grows with the area covered, so its root is the
            // distance from the middle, from √(.5 / 26) = .14 to .99. Steps of about 137.5° keep
            // the coins from lining up in spokes.
            float share = (i + .5f) / 26, flat = MathF.Sqrt(share), turn = i * 2.39996f;
            // Lies on the surface of the egg beneath, since the squares of flat and √(1 - share)
            // add up to 1. Height never falls below 0, so the egg's lower half stays bare and is
            // left to the container to hide.
            Vector3 place = new(MathF.Cos(turn) * flat * x, MathF.Sqrt(1 - share) * y, MathF.Sin(turn) * flat * z);
            return Drum(.2f, .05f, .035f, i % 3 == 0 ? PaleGold : Gold)
                .Turn(55 * flat * MathF.Sin(turn), 0, -55 * flat * MathF.Cos(turn)).At(place.X, place.Y, place.Z);
        })]));

    /// <summary>A sweet jar full of coins: clear glass is drawn solid, with the coins painted behind it.</summary>
    public static Solid Jar() =>
        Lathe(SmoothOpen(Points(0, -.9f, .58f, -.88f, .74f, -.56f, .72f, .16f, .5f, .44f, 0, .44f)), .03f, 0xBFEBFF)
            .Coat(Gold, p => p.Y < .1f)
            .Coat(PaleGold, p => p.Y < .1f && (p.Y * 5.2f + 9 + (MathF.Floor(MathF.Atan2(p.X, p.Z) * 2.3f + 9) % 2) * .5f) % 1 < .2f)
            .Coat(0xF2FCFF, p => p.Z > 0 && p.X is > -.56f and < -.46f && p.Y is > -.6f and < .3f)
            .Add(Drum(.56f, .16f, .07f, Red).At(0, .56f, 0))
            .Add(Ball(.12f, Yellow).At(0, .78f, 0))
            .Add(Stack(2, .84f, .5f, .3f).At(0, -.9f, 0));

    /// <summary>
    /// The crate's upper edge comes to lie at 0, level with the heap's middle. The heap's .64 by
    /// .46 fits the hollow of Planks, .66 by .48.
    /// </summary>
    public static Solid CoinCrate() => Planks(.78f, .42f, .6f).At(0, -.42f, 0).Add(Heap(.64f, .36f, .46f).At(0, .02f, 0));

    /// <summary>An open wooden crate of three boards a side.</summary>
    public static Solid Planks(float x, float y, float z) =>
        Block(x, y, z, .05f, LightOak)
            .Relief(p => -.03f * Groove(p.Y / y * 1.5f + .5f), .04f)
            .Cut(Block(x - .12f, y, z - .12f, .03f, DarkOak).At(0, .14f, 0))
            .Add(Block(.09f, y + .03f, .09f, .04f, Oak).At(x - .03f, 0, z - .03f).Mirror().MirrorDepth());

    /// <summary>1 on the seams between boards, which lie at whole numbers.</summary>
    static float Groove(float at) => MathF.Max(0, 1 - MathF.Abs(at - MathF.Round(at)) * 14);

    /// <summary>
    /// The rim is coated before the heap is added, or the coins would turn pale too. Mirror copies
    /// the wheel across x only, so both wheels are at the front.
    /// </summary>
    public static Solid CoinCart() =>
        Slab(Points(-.72f, -.1f, .72f, -.1f, .9f, .4f, -.9f, .4f), .5f, .07f, 0xF2564E)
            .Coat(PaleGold, p => p.Y > .27f)
            .Add(Heap(.74f, .46f, .42f).At(0, .4f, 0))
            .Add(Disc(.27f, .1f, .05f, 0x4A4560).Add(Disc(.13f, .13f, .04f, Gold)).At(.45f, -.34f, .5f).Mirror())
            .Add(Rod(V(.86f, .3f, 0), V(1.2f, .62f, 0), .065f, Oak))
            .Add(Stack(2, -.98f, .5f, .24f).At(0, -.62f, 0));

    /// <summary>
    /// The egg of the heap reaches down to -1, below the vault's own bottom at -.78, so Keep trims
    /// it to the hollow's width and to what lies above -.57. The thin block at x -.96 is the door,
    /// standing open.
    /// </summary>
    public static Solid Vault() =>
        Block(.82f, .78f, .5f, .14f, 0x7F8FB5)
            .Cut(Block(.62f, .58f, .3f, .08f, 0x39406A).At(0, 0, .4f))
            .Add(Heap(.54f, .5f, .2f).At(0, -.5f, .3f).Keep(Block(.62f, 1, 2, .02f, DeepGold).At(0, .43f, 0)))
            .Add(Join(.01f, Block(.28f, .07f, .1f, .04f, PaleGold).At(-.22f, .12f, .2f),
                Block(.28f, .07f, .1f, .04f, Gold).At(.26f, .12f, .2f)))
            .Add(Block(.1f, .68f, .44f, .08f, 0x9FB0D6).At(-.96f, 0, .82f))
            .Add(Ring(.2f, .05f, Gold).Turn(0, 0, 90).At(-1.08f, 0, .82f))
            .Add(Stack(3, .7f, .9f, .26f).At(0, -.8f, 0))
            .Add(Stack(1, .2f, 1f, .26f).At(0, -.8f, 0));

    /// <summary>
    /// Two cones meet at their widest, radius .86. The octagon's flats lie .9 × cos 22.5° = .83
    /// from the axis, so it cuts facets only there. The blush is .3 × 2 = .6 at its centre and
    /// fades to 0 at a distance of .3.
    /// </summary>
    public static Solid Gem() =>
        Cone(.06f, .86f, .42f, .03f, 0x4FC7F7).At(0, -.32f, 0)
            .Add(Cone(.86f, .5f, .17f, .02f, 0x9BE6FF).At(0, .24f, 0), .01f)
            .Keep(Slab(Polygon(8, .9f, 22.5f), 2, .02f, 0x4FC7F7).Turn(90, 0, 0), .03f)
            .Blush(0xFFFFFF, p => MathF.Max(0, .3f - (p - V(-.35f, .3f, .5f)).Length()) * 2);

    /// <summary>
    /// Two rods widen from a shared tip to lobes of radius .5, centred .4 to either side, so they
    /// overlap in the middle. Stretch comes last and flattens the joined body.
    /// </summary>
    public static Solid Heart(int colour = 0xFF3B57) =>
        Rod(V(0, -.62f, 0), V(.4f, .26f, 0), .16f, .5f, colour)
            .Add(Rod(V(0, -.62f, 0), V(-.4f, .26f, 0), .16f, .5f, colour), .16f).Stretch(1, 1, .74f);

    /// <summary>
    /// Cuts one heart twice along the same line, once for each side. The remainder runs from -.5 to
    /// .5, so the crack swings between x -.16 and .16 and repeats every 1 / 1.6 = .625 of height.
    /// </summary>
    public static Solid BrokenHeart()
    {
        // A zigzag crack from the notch down to the tip, along which the halves lean apart.
        static float Crack(Vector3 p) => p.X - .16f * (MathF.Abs(MathF.IEEERemainder(p.Y * 1.6f + .18f, 1)) * 4 - 1);
        var heart = Heart();
        // Keeps one side of the crack by a signed distance that is negative inside: side 1 is the
        // right half, -1 the left. The slanting zigzag makes Crack rise by up to 1.43 per unit,
        // more than a true distance does; the factor .5 brings that down to .72.
        Solid Half(int side) => heart.Keep(new Solid(p => new((side > 0 ? -Crack(p) : Crack(p)) * .5f, 0xB5203C), default, 2), .03f);
        return Half(-1).Turn(0, 0, 9).At(-.14f, 0, 0).Add(Half(1).Turn(0, 0, -9).At(.14f, 0, 0));
    }

    /// <summary>The loop that says "without end"; it lies over other icons.</summary>
    public static Solid Endless() => Wire(.17f, 0xFFC928, [.. Enumerable.Range(0, 25).Select(i =>
    {
        // Step 24 repeats step 0, which closes the wire. The strands cross at steps 6 and 18,
        // where z is .05 and -.05, so one passes in front.
        var (sin, cos) = MathF.SinCos(i * MathF.Tau / 24);
        return V(.82f * cos, .62f * sin * cos * 1.2f, .05f * sin);
    })]);

    public static Solid Plus() => Block(.24f, .72f, .2f, .12f, 0x5FD03A).Add(Block(.72f, .24f, .2f, .12f, 0x5FD03A));

    // ---- chests and gifts ----

    static Solid Lid(Paint wood, Paint band) =>
        Drum(.5f, .8f, .08f, wood).Turn(0, 0, 90)
            .Keep(Block(2, .6f, 2, .02f, wood).At(0, .57f, 0))
            .Stretch(1, 1.15f, 1)
            .Coat(band, p => MathF.Abs(MathF.Abs(p.X) - .52f) < .11f);

    /// <summary>
    /// The bands cover |x| from .41 to .63 by the same condition as in Lid; change both together,
    /// or they no longer meet. The upper edge lies at -.06.
    /// </summary>
    static Solid Trunk(Paint wood, Paint band) =>
        Block(.8f, .36f, .5f, .08f, wood).At(0, -.42f, 0).Coat(band, p => MathF.Abs(MathF.Abs(p.X) - .52f) < .11f);

    static Solid Clasp(Solid emblem) => Block(.2f, .22f, .08f, .06f, PaleGold).Add(emblem.At(0, 0, .08f));

    public static Solid Chest(int wood = 0xC8702C, int lid = 0xDE8A38) =>
        Trunk(Paint.Satin(wood), Gold)
            .Add(Lid(Paint.Satin(lid), Gold).At(0, .03f, 0))
            .Add(Block(.84f, .06f, .54f, .03f, Gold).At(0, -.03f, 0))
            .Add(Clasp(Ball(.065f, Ink)).At(0, -.1f, .54f));

    /// <summary>The chest with its lid thrown back and full of what the caller puts in.</summary>
    public static Solid OpenChest(Solid inside, int wood = 0xC8702C, int lid = 0xDE8A38) =>
        Trunk(Paint.Satin(wood), Gold)
            .Cut(Block(.68f, .3f, .38f, .05f, DarkOak).At(0, -.2f, 0))
            .Add(Lid(Paint.Satin(lid), Gold).Cut(Drum(.42f, .7f, .05f, DarkOak).Turn(0, 0, 90).At(0, -.02f, 0))
                .At(0, 0, .5f).Turn(-72, 0, 0).At(0, .02f, -.5f))
            .Add(Block(.84f, .05f, .54f, .03f, Gold).Cut(Block(.7f, .2f, .4f, .03f, Gold)).At(0, -.08f, 0))
            .Add(Clasp(Ball(.065f, Ink)).At(0, -.26f, .54f))
            .Add(inside);

    public static Solid CoinChest() => OpenChest(Heap(.64f, .34f, .34f).At(0, -.06f, 0));

    /// <summary>The chest that levels fill: violet with a star.</summary>
    public static Solid StarChest() =>
        Trunk(0x8A5CE8, Gold)
            .Add(Lid(0xA67BFF, Gold).At(0, .03f, 0))
            .Add(Block(.84f, .06f, .54f, .03f, Gold).At(0, -.03f, 0))
            .Add(FlatStar(.34f, 0xFFE066).At(0, -.04f, .58f));

    /// <summary>
    /// The last two numbers repeat the colours of StarChest; change them in both, so that the chest
    /// matches open and closed.
    /// </summary>
    public static Solid OpenStarChest() => OpenChest(
        Egg(.62f, .16f, .32f, Paint.Glow(0xFFF3A8)).At(0, -.1f, 0).Add(Star().Scale(.42f).Turn(0, 0, 12).At(-.3f, .2f, .1f))
            .Add(Star().Scale(.34f).Turn(0, 0, -14).At(.34f, .16f, .14f)), 0x8A5CE8, 0xA67BFF);

    /// <summary>
    /// The ribbon is coated before the bow is added. The lid ends at .26 + .13 = .39, and the limit
    /// of .4 in FilmGift depends on that.
    /// </summary>
    public static Solid Gift(Paint paper, Paint ribbon) =>
        Block(.6f, .48f, .6f, .06f, paper).At(0, -.2f, 0)
            .Add(Block(.67f, .13f, .67f, .05f, paper).At(0, .26f, 0))
            .Coat(ribbon, p => MathF.Abs(p.X) < .13f || MathF.Abs(p.Z) < .13f)
            .Add(Wire(.075f, ribbon, V(0, .4f, 0), V(.2f, .68f, 0), V(.46f, .66f, 0), V(.4f, .46f, 0), V(0, .42f, 0)).Stretch(1, 1, 1.6f)
                .Mirror())
            .Add(Egg(.12f, .1f, .13f, ribbon).At(0, .46f, 0));

    /// <summary>A gift tied with a strip of film: the reward for watching.</summary>
    public static Solid FilmGift() =>
        Gift(0x3FB4F5, 0x4A4560)
            .Coat(White, p => MathF.Abs(p.X) is > .075f and < .11f && p.Z > 0 && p.Y < .4f && MathF.Sin(p.Y * 40) > 0)
            .Coat(White, p => MathF.Abs(p.Z) is > .075f and < .11f && p.Y < .4f && MathF.Sin(p.Y * 40) > 0);

    // ---- honours ----

    public static Solid Trophy(int cup = Gold, int inside = DeepGold, int plinth = Violet) =>
        Lathe(SmoothOpen(Points(0, -.34f, .2f, -.3f, .56f, .1f, .62f, .8f, 0, .84f)), .03f, cup)
            .Cut(Lathe(Points(0, .6f, .46f, .6f, .5f, 1.2f, 0, 1.2f), .03f, inside))
            .Add(Lathe(SmoothOpen(Points(0, -.66f, .34f, -.64f, .12f, -.5f, .12f, -.3f, 0, -.2f)), .02f, inside))
            .Add(Wire(.085f, cup, V(.54f, .62f, 0), V(.9f, .62f, 0), V(.86f, .24f, 0), V(.46f, .04f, 0)).Mirror())
            .Add(Block(.44f, .15f, .36f, .06f, plinth).At(0, -.8f, 0))
            .Add(FlatStar(.3f, White).At(0, .3f, .6f));

    /// <summary>
    /// Each disc must end further forward than the one beneath, or it would vanish inside it: rim
    /// at .08 + .15 = .23, field at .14 + .1 = .24. The second band lies .03 before the first where
    /// they cross.
    /// </summary>
    public static Solid Medal(int rim, int field, int star) =>
        Slab(Points(-.5f, .96f, -.08f, .96f, .24f, .1f, -.14f, .1f), .08f, .03f, Blue)
            .Add(Slab(Points(.5f, .96f, .08f, .96f, -.24f, .1f, .14f, .1f), .08f, .03f, Sky).At(0, 0, .03f))
            .Add(Disc(.6f, .15f, .07f, rim).At(0, -.34f, .08f))
            .Add(Disc(.43f, .1f, .04f, field).At(0, -.34f, .14f))
            .Add(FlatStar(.34f, star).At(0, -.34f, .24f));

    public static Solid Star(int colour = 0xFFC928) => Cushion(Smooth(Forms.Star(5, 1, .58f)), .36f, .46f, colour);

    /// <summary>
    /// Five balls cut notches 72° apart; turning the jewels by half that step, 36°, sets them on
    /// the points left between. The body is lowered before they are added, so their heights count
    /// from its final place.
    /// </summary>
    public static Solid Crown() =>
        Cone(.64f, .8f, .4f, .05f, Gold)
            .Cut(Cone(.54f, .72f, .5f, .02f, DeepGold).At(0, .1f, 0))
            .Cut(Ball(.26f, Gold).Stretch(1, 1.6f, 1).At(.76f, .5f, 0).Around(5), .04f)
            .At(0, -.12f, 0)
            .Add(Ball(.13f, Red).At(.8f, .34f, 0).Around(5).Turn(0, 36, 0))
            .Add(Ring(.68f, .1f, PaleGold).At(0, -.48f, 0))
            .Add(Egg(.1f, .14f, .08f, Sky).At(0, -.2f, .72f))
            .Turn(12, 18, 0);

    /// <summary>
    /// The later coat covers the earlier one, so the slanting light band must follow the violet.
    /// Both leave a gold frame of .62 - .5 = .12, the same above and below.
    /// </summary>
    public static Solid PassCard() =>
        Block(.62f, .86f, .1f, .09f, Gold)
            .Coat(0x8F55F0, p => p.Z > .04f && MathF.Abs(p.X) < .5f && MathF.Abs(p.Y) < .74f)
            .Coat(0xB58CFF, p => p.Z > .04f && MathF.Abs(p.X) < .5f && MathF.Abs(p.Y) < .74f && MathF.Abs(p.X + p.Y * .5f - .05f) < .12f)
            .Add(Star().Scale(.42f).At(0, .1f, .14f))
            .Add(Block(.32f, .07f, .05f, .04f, PaleGold).At(0, -.52f, .1f))
            .Turn(0, 0, -9);
}
