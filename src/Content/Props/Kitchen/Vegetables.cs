/*
 * Builds the vegetable props, with the prop's colour on the skin or cap. Bodies are turned
 * profiles, eggs or a tapering wire; grooves, ribs and dots are functions of the point, and stems
 * and leaves follow once the skin is painted. Cap is the one shared helper and gives Chili a green
 * that stands apart from its skin. Nothing is stored between calls.
 */
using Content.Modelling;
using static Content.Modelling.Forms;
using static Content.Props.Parts;
using static Content.Props.Tones;

namespace Content.Props.Kitchen;

static class Vegetables
{
    public static Solid Carrot(PropColour skin)
    {
        // The more a frond leans, the lower its tip: .98 when upright and .944 at a lean of .3.
        Solid Frond(float lean, float depth) => Rod(V(0, .4f, 0), V(lean, .98f - .12f * MathF.Abs(lean), depth), .08f, .15f, LightLeaf);
        // These heights drive both the carved grooves and their darker paint, so the two stay
        // together.
        var grooves = new[] { -.62f, -.24f, .12f };
        // A groove is .05 deep at its height, half that .03 away and gone at .06.
        return Lathe(SmoothOpen(Points(0, -1.1f, .13f, -1.02f, .27f, -.5f, .42f, .1f, .44f, .34f, .26f, .5f, 0, .46f)), .02f,
                Paint.Satin(skin))
            .Relief(p => -.05f * grooves.Max(y => Math.Clamp(1 - MathF.Abs(p.Y - y) / .06f, 0, 1)), .06f)
            .Coat(Paint.Satin(0xD46A00), p => grooves.Any(y => MathF.Abs(p.Y - y) < .035f))
            .Add(Frond(-.3f, .1f))
            .Add(Frond(.3f, .1f))
            .Add(Frond(0, -.22f));
    }

    /// <summary>
    /// The wire tapers from .44 at the cap to .1 at the tip.
    /// </summary>
    public static Solid Chili(PropColour skin) =>
        Wire(.44f, .1f, skin, V(-.2f, .42f, 0), V(-.24f, .04f, 0), V(-.1f, -.42f, 0), V(.2f, -.74f, 0), V(.54f, -.84f, 0))
            .Add(Egg(.42f, .2f, .42f, Cap(skin)).At(-.2f, .68f, 0), .03f)
            .Add(Wire(.13f, .11f, Cap(skin), V(-.2f, .76f, 0), V(-.16f, .96f, 0), V(.04f, 1.12f, 0)), .06f);

    /// <summary>On green fruit the cap is darker, or both would run together.</summary>
    static Paint Cap(PropColour skin) => skin == PropColour.Green ? Paint.Satin(0x17702C) : Tones.Leaf;

    /// <summary>
    /// The last line turns the whole fruit, bends it and undoes the turns in reverse order, so the
    /// curve falls in another direction while the fruit ends up standing as before.
    /// </summary>
    public static Solid Eggplant(PropColour skin) =>
        Lathe(SmoothOpen(Points(0, -.98f, .32f, -.92f, .56f, -.5f, .47f, 0, .33f, .4f, .24f, .56f, 0, .6f)), .02f, skin)
            .Blush(0xC79BF2, p => .5f * MathF.Max(0, 1 - (p - V(-.35f, -.3f, .45f)).Length() / .5f))   // sheen
            .Add(Slab(Star(4, .5f, .24f), .07f, .06f, LightLeaf).Turn(90, 0, 0).Bend(-.9f).At(0, .56f, 0), .05f)
            .Add(Wire(.12f, .1f, LightLeaf, V(0, .55f, 0), V(.02f, .76f, 0), V(.14f, .94f, 0)), .08f)
            .Turn(90, 0, 0).Turn(0, 90, 0).Bend(.16f).Turn(0, -90, 0).Turn(-90, 0, 0);

    public static Solid Mushroom(PropColour cap)
    {
        // Fourteen whole waves around the axis make the gills, which close without a seam.
        var gills = Cone(.5f, .62f, .2f, .03f, Paint.Matte(0xFBF0DC)).Relief(p => .035f * MathF.Sin(Around(p) * 14), .04f);
        // The first cut removes the cap below -.12, and the second presses the gills into its
        // underside with their own paint. Dots are kept above .02, off the gills, and are painted
        // before the stem joins.
        return Egg(.88f, .78f, .88f, cap)
            .Cut(Block(2, .5f, 2, .02f, cap).At(0, -.62f, 0), .22f)                           // the rim curls in
            .Cut(gills.At(0, -.2f, 0), .05f)
            .Coat(White, p => p.Y > .02f && Spots(p + V(0, .12f, 0), .8f) < .23f)
            .Add(Cone(.34f, .25f, .42f, .13f, Cream).At(0, -.4f, 0), .06f);
    }

    /// <summary>Filled from end to end, so that it is no pebble from any side.</summary>
    public static Solid Olive(PropColour skin) =>
        Egg(.86f, .64f, .64f, skin == PropColour.Black ? 0x48203C : skin)
            .Cut(Drum(.5f, .2f, .03f, 0x2A1424).Turn(0, 0, 90).At(.9f, 0, 0).Mirror(), .05f)
            .Add(Egg(.17f, .27f, .27f, PropColour.Red).At(.7f, 0, 0).Mirror())
            .Turn(0, 0, 90)
            .Blush(0x9A6A92, p => .4f * MathF.Max(0, 1 - (p - V(-.35f, .2f, .45f)).Length() / .45f));

    /// <summary>
    /// One rib is repeated eight times around the axis and the ball fills the hollow between them.
    /// The darker blush fades with distance from the axis and from mid height, so the outermost
    /// skin at .9 gets none.
    /// </summary>
    public static Solid Pumpkin(PropColour skin) =>
        Egg(.44f, .64f, .4f, Paint.Satin(skin)).At(.46f, 0, 0).Around(8)
            .Add(Ball(.5f, Paint.Satin(0xD96400)), .02f)
            .Blush(0xD96400, p => 1.6f * MathF.Max(0, .84f - Flat(p) - .9f * MathF.Abs(p.Y)))
            .Add(Wire(.17f, .12f, Paint.Satin(0x5E8A32), V(0, .42f, 0), V(.02f, .72f, 0), V(.24f, .92f, 0)), .1f);

    /// <summary>
    /// The factor 2.5 gives five grooves only because of Abs: after a full turn the cosine comes
    /// back with its sign reversed. The eighth power makes the grooves narrow, and the last factor
    /// flattens them towards the axis.
    /// </summary>
    public static Solid Tomato(PropColour skin) =>
        Egg(.88f, .72f, .88f, skin)
            .Relief(p => -.07f * MathF.Pow(MathF.Abs(MathF.Cos(Around(p) * 2.5f)), 8) * MathF.Min(1, Flat(p) * 1.6f), .08f)
            .Cut(Ball(.3f, skin).At(0, .88f, 0), .2f)
            .Add(Slab(Star(5, .62f, .2f), .08f, .06f, Tones.Leaf).Turn(90, 0, 0).Bend(-.25f).At(0, .68f, 0))
            .Add(Rod(V(0, .66f, 0), V(.06f, .92f, 0), .09f, Tones.Leaf), .05f);
}
