/*
 * Models ring-shaped frames, each a Hoop with further hoops, stripes or ornaments. Ornaments are
 * modelled facing the viewer; Around turns them about z and spreads them along the hoop, leaving
 * their z as it was, so that their own height lifts them above the tube.
 */
using Content.Modelling;
using static Content.Icons.Treasures;
using static Content.Modelling.Forms;
using static Content.Modelling.Palette;
using static Content.Modelling.Solid;

namespace Content.Icons;

/// <summary>
/// Frames around avatars, each richer than the one before. Half the picture is one unit; the avatar reaches to .83 and is covered
/// from .80 on.
/// </summary>
static class Rings
{
    /// <summary>
    /// Centre line of the main hoop: Plain's, .095 thick to each side, covers .79 to .98 and so
    /// hides the avatar's edge.
    /// </summary>
    const float Middle = .885f;

    static Solid Hoop(float thick, Paint paint, float radius = Middle) => Ring(radius, thick, paint).Turn(90, 0, 0);

    /// <summary>Repeats what faces +z around the ring; <paramref name="first"/> is the angle of the first one, upwards being 90.</summary>
    static Solid Around(Solid one, int count, float first = 90, float radius = Middle) => Join(.01f, [.. Enumerable.Range(0, count)
        .Select(i => first + i * 360f / count)
        .Select(angle => one.Turn(0, 0, angle - 90)
            .At(radius * MathF.Cos(angle * MathF.PI / 180), radius * MathF.Sin(angle * MathF.PI / 180), 0))]);

    /// <summary>
    /// Angle as a share of a full turn, -.5 to .5, with the jump at the left. Patterns multiply it
    /// by whole numbers, 18 or 24, so that no seam shows there.
    /// </summary>
    static float Turn(System.Numerics.Vector3 p) => MathF.Atan2(p.Y, p.X) / MathF.Tau;

    public static Solid Plain() => Hoop(.095f, 0xFDF3E2).Add(Hoop(.035f, 0xE7C99A, .81f).At(0, 0, .05f));

    public static Solid Pearls() => Hoop(.095f, 0x3FA2F4).Add(Around(Ball(.05f, White).At(0, 0, .085f), 16));

    public static Solid Candy() => Hoop(.1f, White)
        .Coat(0xF2463C, p => MathF.Sin((Turn(p) * 18 + (new System.Numerics.Vector2(p.X, p.Y).Length() - Middle) * 2.6f) * MathF.Tau) > 0);

    /// <summary>
    /// Each row of 18 leaves has steps of 20 degrees; starting the second at 100 puts it halfway
    /// between the first.
    /// </summary>
    public static Solid Wreath()
    {
        var leaf = Egg(.062f, .15f, .04f, 0x58B93E).Turn(0, 24, 58);
        return Hoop(.05f, 0x3B8A34)
            .Add(Around(leaf.At(.04f, 0, .06f), 18), .02f)
            .Add(Around(Egg(.055f, .13f, .04f, 0x93DB55).Turn(0, -24, -58).At(-.05f, 0, .08f), 18, 100), .02f)
            .Add(Around(Ball(.062f, Red).At(0, 0, .14f), 6));
    }

    /// <summary>
    /// Eight stones stand 45 degrees apart, and 112.5 sets the pearls midway between them.
    /// </summary>
    public static Solid Silver() => Hoop(.1f, Paint.Metal(0xD5DEEE))
        .Add(Hoop(.03f, 0x8EA0C8, .80f).At(0, 0, .06f))
        .Add(Around(Egg(.065f, .085f, .05f, 0x3FB4F5).At(0, 0, .09f), 8))
        .Add(Around(Ball(.035f, White).At(0, 0, .09f), 8, 112.5f));

    /// <summary>
    /// Coat recolours just the eight small stars, because it is called on them before they are
    /// added.
    /// </summary>
    public static Solid Golden() => Hoop(.105f, Gold)
        .Add(Hoop(.036f, 0x8F55F0, .80f).At(0, 0, .06f))
        .Add(Hoop(.03f, 0x8F55F0, .97f).At(0, 0, .03f))
        .Add(Around(Star().Scale(.135f).At(0, 0, .12f), 8, 90).Coat(0xFFF08A))
        .Add(Star(0xFFE25A).Scale(.22f).At(0, .88f, .16f));

    public static Solid Hearts() => Hoop(.1f, 0xFF7CB8)
        .Coat(White, p => MathF.Cos(Turn(p) * 24 * MathF.Tau) > .86f)
        .Add(Around(Heart(0xF02F5C).Scale(.13f).At(0, 0, .11f), 6, 30))
        .Add(Egg(.2f, .075f, .06f, Gold).Turn(0, 0, 28).At(.2f, .9f, .1f)
            .Add(Egg(.15f, .06f, .05f, 0xFFE07A).Turn(0, 0, 52).At(.2f, 1f, .08f)).Mirror(), .02f)
        .Add(Heart(0xF02F5C).Scale(.2f).At(0, .92f, .17f));

    /// <summary>
    /// Two sets of four stones alternate in colour every 45 degrees. The cones' .12 along y points
    /// outwards once Around has turned them.
    /// </summary>
    public static Solid Royal() => Hoop(.115f, Gold)
        .Add(Hoop(.04f, 0xE8372F, .80f).At(0, 0, .06f))
        .Add(Around(Egg(.06f, .08f, .05f, 0x35C98A).At(0, 0, .11f), 4, 45))
        .Add(Around(Egg(.06f, .08f, .05f, 0x3FB4F5).At(0, 0, .11f), 4, 0))
        .Add(Around(Ball(.036f, White).At(0, 0, .11f), 8, 22.5f))
        .Add(Around(Cone(.055f, .01f, .06f, .01f, 0xFFE07A).At(0, .12f, 0), 16, 11))
        .Add(Crown().Scale(.32f).At(0, .94f, .2f), .02f);
}
