using System.Numerics;
using Content.Modelling;

namespace Content.Effects;

/// <summary>Small and large joys between widgets, in canvas units. They go on while the game's time stands still.</summary>
public static class InterfaceEffects
{
    static readonly Colour gold = Colour.Rgb(Palette.Yellow), lemon = Colour.Rgb(0xFFF3A0);

    static readonly Colour[] party =
    [
        Colour.Rgb(Palette.Coral), gold, Colour.Rgb(Palette.Sky), Colour.Rgb(Palette.Lime), Colour.Rgb(Palette.Pink),
        Colour.Rgb(Palette.Violet),
    ];

    // ---- the pieces they are put together from --------------------------------------------------------------------

    static ParticleRecipe Ring(float size, Colour colour) => new()
    {
        IsReal = true, Burst = 1, Speed = 0,
        Life = .36f, Size = size, Growth = Course.Wave, Fade = Course.Thinning, Sprites = [Bits.Ring], Colours = [colour],
    };

    static ParticleRecipe Flash(float size, Colour colour) => Ring(size, colour) with { Life = .5f, Sprites = [Bits.Glow] };

    /// <summary>Things thrown to all sides, that then fall.</summary>
    static ParticleRecipe Burst(int count, float speed, params Sprite[] sprites) => new()
    {
        IsReal = true, Burst = count, IsFlat = true, Form = ParticleForm.Shell, Area = new(24, 24, 0), FliesOutwards = true,
        Speed = (speed * .45f, speed), Drag = 3.6f, Pull = new(0, -700, 0),
        Life = (.6f, 1), Size = (34, 66), Growth = Course.Toy, Fade = Course.Solid, Angle = (0, 360), Spin = (-200, 200), Sprites = sprites,
    };

    /// <summary>Glints that come and go, this far to each side of what glints. They stay with it when it moves.</summary>
    static ParticleRecipe Glints(float rate, float width, float height) => new()
    {
        IsReal = true, Rate = rate, IsFlat = true, IsAttached = true, Form = ParticleForm.Box, Area = new(width, height, 0), Speed = (5, 25),
        Life = (.45f, .8f), Size = (30, 62), Growth = Course.Twinkle, Fade = Course.Solid, Spin = (-70, 70),
        Sprites = [Bits.Sparkle], Colours = [Colour.White, lemon],
    };

    // ---- rewards --------------------------------------------------------------------------------------------------

    /// <summary>A prize comes into view.</summary>
    public static readonly Effect ItemShow = new("FX_ItemShow", Flash(420, lemon), Ring(340, Colour.White),
        Burst(14, 1100, Bits.Star) with { Colours = [gold, gold, lemon, Colour.White] }, Glints(16, 130, 130) with { Duration = .7f });

    /// <summary>Something was collected.</summary>
    public static readonly Effect MissionCollect = new("FX_MissionCollect", Ring(190, lemon),
        Burst(9, 700, Bits.Sparkle) with { Life = (.35f, .6f), Pull = default, Colours = [Colour.White, lemon, gold] });

    /// <summary>Something came to nothing.</summary>
    public static readonly Effect SplashFailed = new("FX_Splash_Failed", Burst(10, 420, Bits.Puff) with
    {
        Pull = new(0, 60, 0),
        Size = (80, 140),
        Growth = Course.Cloud,
        Fade = Course.Thinning,
        Spin = (-40, 40),
        Colours = [Colour.Rgb(0xC9C7D8), Colour.Rgb(0xE4E2EE)],
    });

    /// <summary>One second of glints on the counter that rewards fly to.</summary>
    public static readonly Effect PlayerCommon = new("FXPlayerCommon", Glints(22, 60, 50));

    /// <summary>The same on a large button: they spread, so that its word stays readable.</summary>
    public static readonly Effect PlayerButton = new("FXPlayerButton", Glints(22, 260, 74));

    /// <summary>A chest flies open.</summary>
    public static readonly Effect ChestOpen = new("ChestOpen", Flash(760, lemon), Ring(520, Colour.White),
        Burst(16, 1900, Bits.Star, Bits.Ball, Bits.Brick) with { Drag = 3, Pull = new(0, -1300, 0), Life = (.8f, 1.3f), Colours = party },
        Glints(26, 220, 150) with { Duration = 1.2f });

    /// <summary>Now and then a glint, on buttons that are worth a look.</summary>
    public static readonly Effect Idle = new("Idle", Glints(1.6f, 52, 52) with { Loops = true });

    /// <summary>Glint after glint, on a button behind which something waits.</summary>
    public static readonly Effect Waiting = new("Waiting", Glints(6, 60, 60) with { Loops = true });

    // ---- moments --------------------------------------------------------------------------------------------------

    /// <summary>A padlock falls to pieces.</summary>
    public static readonly Effect Unlock = new("Unlock", Ring(240, Colour.White),
        Burst(10, 900, Bits.Brick, Bits.Shard) with
        { Size = (26, 50), Colours = [gold, Colour.Rgb(Palette.Amber), Colour.Rgb(Palette.Silver)] },
        Glints(18, 60, 60) with { Duration = .5f });

    /// <summary>A goal of the stage is reached; made for its card.</summary>
    public static readonly Effect Achieve = new("Achieve", Ring(250, Colour.Rgb(Palette.Lime)),
        Burst(12, 900, Bits.Star, Bits.Ball) with { Size = (24, 48), Colours = [Colour.Rgb(Palette.Lime), gold, Colour.White] });

    /// <summary>A star lands on the result.</summary>
    public static readonly Effect StarLanding = new("StarLanding", Flash(460, lemon), Ring(380, gold),
        Burst(9, 1000, Bits.Star, Bits.Sparkle) with { Colours = [gold, lemon] },
        Burst(8, 700, Bits.Puff) with
        {
            Pull = default,
            Life = (.3f, .5f),
            Size = (60, 110),
            Growth = Course.Cloud,
            Fade = Course.Thinning,
            Colours = [Colour.White],
        });

    /// <summary>Somebody falls into the water.</summary>
    public static readonly Effect Splash = new("Splash",
        Ring(220, Colour.White), Ring(320, Colour.Rgb(0xD4F1FF)) with { Delay = .12f },
        Burst(16, 900, Bits.Ball) with
        {
            Direction = Vector3.UnitY,
            FliesOutwards = false,
            Spread = 50,
            Drag = 1,
            Pull = new(0, -2300, 0),
            Life = (.45f, .75f),
            Size = (18, 44),
            Colours = [Colour.White, Colour.Rgb(0xA8E2FF), Colour.Rgb(Palette.Sky)],
        });

    /// <summary>The stage is won: two poppers at the lower corners, then a slow fall. For a widget that fills the screen.</summary>
    public static readonly Effect Confetti = new("Confetti", Popper(-1), Popper(1), new ParticleRecipe
    {
        IsReal = true, Delay = .5f, Duration = 2.2f, Rate = 40, IsFlat = true, Form = ParticleForm.Box, Area = new(560, 60, 0),
        Middle = new(0, 1040, 0), Direction = -Vector3.UnitY, Spread = 14, Speed = (260, 420), Pull = new(0, -60, 0), Life = (3.4f, 4.6f),
        Size = (36, 56), Growth = Course.Lasting, Fade = Course.Solid, Angle = (0, 360), Spin = (-120, 120), Flip = (200, 620),
        Sprites = [Bits.Paper, Bits.Paper, Bits.Ribbon], Colours = party,
    });

    /// <param name="side">−1: the left corner, shooting to the right.</param>
    static ParticleRecipe Popper(int side) => new()
    {
        IsReal = true, Burst = 60, IsFlat = true, Middle = new(side * 560, -820, 0), Direction = new(-side * .42f, 1, 0), Spread = 19,
        Speed = (1900, 4600), Drag = 2, Pull = new(0, -1100, 0), Life = (1.7f, 2.8f), Size = (40, 62), Growth = Course.Lasting,
        Fade = Course.Solid, Angle = (0, 360), Spin = (-260, 260), Flip = (300, 900),
        Sprites = [Bits.Paper, Bits.Paper, Bits.Ribbon, Bits.Star], Colours = party,
    };

    /// <summary>The short tail that a flying icon draws behind it, in its own colour also over bright things. Those of a whole row must not join to one beam.</summary>
    public static Trail Ribbon(Colour colour) =>
        new() { Width = 44, Seconds = .09f, Colour = colour.WithAlpha(.9f), Texture = Bits.Tail, IsReal = true };
}
