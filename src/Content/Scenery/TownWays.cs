using System.Numerics;

namespace Content.Scenery;

/// <summary>
/// The ways through the towns, in pieces of one tile. A piece is named after what lies around it: eight signs, clockwise from the far side,
/// <c>#</c> where the way goes on, <c>.</c> where it doesn't, a blank where that makes no difference.
/// </summary>
public static class TownWays
{
    /// <summary>From the middle of a way to where its kerb ends.</summary>
    public const float Edge = .84f;

    /// <summary>Half a tile, and from the middle of a way to the end of its surface.</summary>
    const float Half = 1, Full = .74f;

    /// <summary>Marks lie this much above the way.</summary>
    const float Above = .004f;

    static readonly Vector2[] sides = [new(0, 1), new(1, 0), new(0, -1), new(-1, 0)];

    /// <summary>Turned by quarters, these fit together to any way, also to squares and ways of many tiles' width.</summary>
    public static readonly string[] Shapes =
    [
        ". . . . ", "# . . . ", "# . # . ", "#.# . . ", "### . . ", "#.#.# . ", "###.# . ", "#.### . ", "##### . ",
        "#.#.#.#.", "###.#.#.", "#####.#.", "###.###.", "#######.", "########",
    ];

    public static MeshData Piece(TownTheme theme, string around)
    {
        var (edge, full) = theme switch
        {
            TownTheme.Street => (0xFFFDF6, 0x8B8FDC),
            TownTheme.Garden => (0xD9B57C, 0xF6E2B4),
            TownTheme.Beach => (0xB07A44, 0xE3B27A),
            TownTheme.Castle => (0xF8C84A, 0xE2605A),
            TownTheme.Farm => (0xB98A52, 0xE2BC84),
            TownTheme.Candy => (0xFFF6E4, 0xD79A66),
            TownTheme.Sports => (0xFFFFFF, 0xEE8062),
            _ => (0xFFFFFF, 0xA6D8F8),
        };
        var model = new FlatModel { Finish = new(theme == TownTheme.Winter ? (byte)150 : (byte)26) };
        for (int side = 0; side < 4; side++)
        {
            bool isHere = around[2 * side] == '#', isNext = around[(2 * side + 2) % 8] == '#';
            Quarter(model, (sides[side], sides[(side + 1) % 4]), isHere, isNext, isHere && isNext && around[2 * side + 1] == '#', edge, full);
        }
        int arms = around.Where((sign, i) => i % 2 == 0 && sign == '#').Count();
        bool isStraight = arms < 2 || around == Shapes[2], isCrossing = arms > 2;
        for (int side = 0; side < 4; side++)
            if (around[2 * side] == '#' && around[2 * side + 1] != '#' && around[(2 * side + 7) % 8] != '#') // as wide as one tile
                Mark(model, theme, (sides[(side + 1) % 4], sides[side]), isStraight, isCrossing);
        return model.ToMeshData();
    }

    /// <summary>From the tile's middle to the corner between two sides.</summary>
    static void Quarter(FlatModel model, (Vector2 Here, Vector2 Next) way, bool isHere, bool isNext, bool isWhole, int edge, int full)
    {
        if (isWhole)
        {
            model.Fill([default, way.Here * Half, (way.Here + way.Next) * Half, way.Next * Half], full);
            return;
        }
        List<Vector2> surface = [default, .. Line(Full)];
        if (isHere) surface.Insert(1, way.Here * Half);
        if (isNext) surface.Add(way.Next * Half);
        model.Fill([.. surface], full);

        // A kerb, rounded by its light alone, for it must not lift what stands on it.
        const float round = .025f, lean = .7f;
        model.Band(Line(Full), Line(Full + round), edge, -lean, 0);
        model.Band(Line(Full + round), Line(Edge - round), edge, 0, 0);
        model.Band(Line(Edge - round), Line(Edge), edge, 0, lean);

        // Where the way ends that goes so far from its middle.
        Vector2[] Line(float far)
        {
            const float bend = .38f, nook = .96f;
            return (isHere, isNext) switch
            {
                (true, true) => [At(Half, far), .. Arc(nook, far - nook), At(far, Half)],
                (true, false) => [At(Half, far), At(0, far)],
                (false, true) => [At(far, 0), At(far, Half)],
                _ => [At(far, 0), .. Arc(bend, far - bend), At(0, far)],
            };
        }

        Vector2 At(float here, float next) => way.Here * here + way.Next * next;

        // A quarter of a circle from one line to the other. Below 0 it is hollow.
        IEnumerable<Vector2> Arc(float middle, float radius)
        {
            const int steps = 6;
            for (int i = 0; i <= steps; i++)
            {
                var (sin, cos) = MathF.SinCos(MathF.PI / 2 * i / steps);
                yield return radius > 0 ? At(middle + radius * cos, middle + radius * sin) : At(middle + radius * sin, middle + radius * cos);
            }
        }
    }

    /// <summary>What is painted on a way from the tile's middle to its side.</summary>
    static void Mark(FlatModel model, TownTheme theme, (Vector2 Across, Vector2 Along) way, bool isStraight, bool isCrossing)
    {
        switch (theme)
        {
            case TownTheme.Street when !isCrossing:
                Oblong(0, .5f, .05f, .25f, 0xFFFFFF);
                break;
            case TownTheme.Street: // a crossing
                for (int i = -2; i <= 2; i++) Oblong(i * .28f, .81f, .08f, .15f, 0xFFFFFF);
                break;
            case TownTheme.Garden: // stepping stones
                Oblong(-.26f, .3f, .24f, .17f, 0xFFF3D6, .17f);
                Oblong(.28f, .72f, .22f, .16f, 0xFFF3D6, .16f);
                break;
            case TownTheme.Beach: // planks, which would meet in a bend
                foreach (float along in (float[])(isStraight ? [.17f, .5f, .83f] : [.83f])) Oblong(0, along, Full, .025f, 0xC48D54, 0);
                break;
            case TownTheme.Castle: // a carpet's stripes
                foreach (int side in (int[])[-1, 1]) Oblong(side * .42f, .54f, .04f, .46f, 0xF07A70, 0);
                break;
            case TownTheme.Farm: // traces of a tractor
                for (float along = .12f; along < 1; along += .22f)
                    foreach (int side in (int[])[-1, 1]) Oblong(side * .31f, along, .09f, .045f, 0xCFA269, .04f);
                break;
            case TownTheme.Candy: // a wafer
                foreach (float along in (float[])[.25f, .75f]) Oblong(0, along, Full, .03f, 0xBE7E4C, 0);
                foreach (int side in (int[])[-1, 0, 1]) Oblong(side * .46f, .5f, .03f, .5f, 0xBE7E4C, 0);
                break;
            case TownTheme.Sports: // lanes to run on
                foreach (int side in (int[])[-1, 1]) Oblong(side * .25f, .5f, .025f, .5f, 0xFFFFFF, 0);
                break;
            default: // traces of skates
                Oblong(-.31f, .49f, .03f, .41f, 0xCDEBFF, .03f);
                Oblong(.25f, .68f, .03f, .32f, 0xCDEBFF, .03f);
                break;
        }

        void Oblong(float across, float along, float halfWide, float halfLong, int rgb, float round = .05f)
        {
            List<Vector2> outline = [];
            for (int corner = 0; corner < 4; corner++)
                for (int i = 0; i <= (round > 0 ? 3 : 0); i++)
                {
                    var (sin, cos) = MathF.SinCos(MathF.PI / 2 * (corner + i / 3f));
                    float right = corner is 0 or 1 ? 1 : -1, far = corner is 0 or 3 ? 1 : -1;
                    outline.Add(way.Across * (across + right * (halfWide - round) + round * sin) + way.Along * (along + far * (halfLong - round) + round * cos));
                }
            model.Fill([.. outline], rgb, Above);
        }
    }
}
