using Content.Modelling;
using static Content.Modelling.Forms;
using static Content.Modelling.Palette;

namespace Content.Scenery;

/// <summary>
/// The fixed parts of a stage, as solids around their own middle: the tray's wooden rim with a coloured ball on each corner, and the
/// rack. Lengths are those of the stage, so build them without fitting.
/// </summary>
public static class StageSet
{
    /// <summary>The light that toys are played with in.</summary>
    public static readonly Lighting Daylight = new()
    {
        SunWay = new(-.38f, 1, -.42f), SunColour = new(1.02f, .95f, .83f), SkyColour = new(.64f, .64f, .69f),
        GroundColour = new(.52f, .43f, .43f),
    };

    static readonly Paint Plank = Paint.Satin(0xF4CB96);
    const int Grain = 0xDB9D5C;

    /// <summary>Long soft streaks along x, as in planed pine.</summary>
    static Solid Grained(Solid wood) => wood.Blush(Grain, p =>
    {
        float wave = MathF.Sin(p.X * .55f + 1.3f * MathF.Sin(p.Z * 2.1f + p.Y));
        float lines = MathF.Sin((p.Y * 1.4f + p.Z) * 17 + wave * 2.2f);
        return .12f + .30f * MathF.Max(0, lines) + .10f * wave;
    });

    public static Solid RimPlank(float halfLength, float height, float thickness = .34f) =>
        Grained(Block(halfLength, height / 2, thickness, .15f, Plank))
            .Coat(Paint.Satin(0xFFF3DC), p => p.Y > height * .28f && p.Y < height * .37f && MathF.Abs(p.Z) > thickness * .8f);

    public static Solid CornerPost(int colour, float height) =>
        Drum(.52f, height / 2 + .1f, .16f, Paint.Satin(0xF7D3A2))
            .Add(Drum(.56f, .13f, .1f, White).At(0, height / 2, 0))
            .Add(Egg(.46f, .36f, .46f, colour).At(0, height / 2 + .2f, 0));

    /// <summary>A board with a dark dent for each slot.</summary>
    public static Solid Rack(int slots, float step)
    {
        var board = Grained(Block(step * slots / 2 + .12f, .26f, .98f, .2f, Plank));
        for (int i = 0; i < slots; i++)
            board = board.Cut(Block(step / 2 - .1f, .3f, .74f, .2f, Paint.Satin(0x8E5A3C)).At((i - (slots - 1) / 2f) * step, .34f, 0),
                .08f);
        return board;
    }

    /// <summary>A shallow dish that lies in each slot.</summary>
    public static Solid SlotDish(float step, int colour = 0xF7DDB0) => Block(step / 2 - .14f, .05f, .70f, .045f, Paint.Satin(colour));

    // ---- the lobby's cart: about four units long, it drives towards +x ---------------------------------------------

    /// <summary>The tub, white so that a material can give it the colour of the stage's difficulty.</summary>
    public static Solid CartTub() =>
        Slab(Points(-1.55f, -.8f, 1.55f, -.8f, 1.95f, .8f, -1.95f, .8f), 1.15f, .22f, White)
            .Cut(Slab(Points(-1.3f, -.5f, 1.3f, -.5f, 1.66f, 1.2f, -1.66f, 1.2f), .9f, .16f, White), .06f)
            .Add(Block(2.02f, .13f, 1.24f, .12f, White).Cut(Block(1.62f, .5f, .88f, .1f, White)).At(0, .8f, 0), .03f);

    public static Solid CartHandle() =>
        Wire(.12f, White, V(-1.8f, .5f, .8f), V(-2.35f, 1.1f, .8f), V(-2.6f, 1.5f, .8f))
            .Add(Wire(.12f, White, V(-1.8f, .5f, -.8f), V(-2.35f, 1.1f, -.8f), V(-2.6f, 1.5f, -.8f)))
            .Add(Rod(V(-2.6f, 1.5f, -.9f), V(-2.6f, 1.5f, .9f), .16f, White));

    public static Solid CartWheel() =>
        Drum(.5f, .17f, .09f, 0x4A4560).Add(Drum(.3f, .2f, .05f, Yellow)).Add(Drum(.1f, .24f, .04f, White)).Turn(90, 0, 0);
}
