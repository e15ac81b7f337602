using System.Numerics;
using Content.Modelling;

namespace Content.Effects;

/// <summary>
/// What boosters do: rockets, wind, the vacuum and frost in the world, ice balls and clock tokens on their way across the canvas.
/// </summary>
public static class BoosterEffects
{
    static readonly Colour ice = Colour.Rgb(0xBDEBFF), paleIce = Colour.Rgb(0xEAF9FF), gold = Colour.Rgb(Palette.Yellow),
        lemon = Colour.Rgb(0xFFF3A0);

    // ---- rockets --------------------------------------------------------------------------------------------------

    /// <summary>The flash and the cloud a rocket starts with.</summary>
    public static readonly Effect RocketStart = new("RocketStart",
        new ParticleRecipe
        {
            Burst = 1, Speed = 0, Life = .18f, Size = 3, Growth = Course.Wave, Fade = Course.Thinning,
            Sprites = [Bits.Glow], Colours = [lemon],
        },
        new ParticleRecipe
        {
            Burst = 9, Form = ParticleForm.Shell, Area = new(.2f, .1f, .2f), FliesOutwards = true, Speed = (1.5f, 3), Drag = 4,
            Life = (.4f, .7f), Size = (.5f, 1), Growth = Course.Cloud, Fade = Course.Thinning, Angle = (0, 360), Spin = (-60, 60),
            Sprites = [Bits.Puff], Colours = [Colour.White, Colour.Rgb(0xFFE3C2)],
        });

    /// <summary>Stays behind a flying rocket.</summary>
    public static readonly Effect RocketSmoke = new("RocketSmoke",
        new ParticleRecipe
        {
            Rate = 45, Loops = true, Area = new(.08f), Speed = (.1f, .5f),
            Life = (.4f, .65f), Size = (.45f, .75f), Growth = Course.Cloud, Fade = Course.Thinning, Angle = (0, 360), Spin = (-60, 60),
            Sprites = [Bits.Puff], Colours = [Colour.White, Colour.Rgb(0xEDE8FB)],
        },
        new ParticleRecipe
        {
            Rate = 30, Loops = true, Area = new(.08f), Speed = (.4f, 1.2f),
            Life = (.15f, .35f), Size = (.2f, .4f), Growth = Course.Twinkle, Fade = Course.Solid, Angle = (0, 360),
            Sprites = [Bits.Ball, Bits.Star], Colours = [gold, Colour.Rgb(Palette.Orange)],
        });

    /// <summary>A rocket hits a toy; the second one is for the golden rocket.</summary>
    public static readonly Effect
        RocketHit = StarShell("RocketHit", Colour.Rgb(Palette.Coral), gold, Colour.Rgb(Palette.Sky), Colour.White),
        GoldenRocketHit = StarShell("GoldenRocketHit", gold, Colour.Rgb(Palette.Amber), lemon);

    static Effect StarShell(string name, params Colour[] colours)
    {
        var stars = new ParticleRecipe
        {
            Burst = 14, Middle = StageEffects.Near, Form = ParticleForm.Shell, Area = new(.3f, .05f, .3f), FliesOutwards = true,
            Speed = (5, 9), Drag = 4.5f, Pull = -5 * StageEffects.Up,
            Life = (.6f, .95f), Size = (.4f, .8f), Growth = Course.Toy, Fade = Course.Solid, Angle = (0, 360), Spin = (-240, 240),
            Sprites = [Bits.Star], Colours = colours,
        };
        return new(name,
            stars with
            {
                Burst = 7,
                Speed = (2, 3.5f),
                Pull = default,
                Life = (.3f, .5f),
                Size = (.9f, 1.5f),
                Growth = Course.Cloud,
                Fade = Course.Thinning,
                Sprites = [Bits.Puff],
                Colours = [Colour.White, lemon],
            },
            new ParticleRecipe
            {
                Burst = 1, Middle = StageEffects.Near, Speed = 0,
                Life = .32f, Size = 4, Growth = Course.Wave, Fade = Course.Thinning, Sprites = [Bits.Ring], Colours = [lemon],
            },
            stars);
    }

    // ---- wind and vacuum --------------------------------------------------------------------------------------------

    /// <summary>Two seconds of wind along the object's forward axis, over a field nine units long.</summary>
    public static readonly Effect Wind = new("Wind",
        new ParticleRecipe
        {
            Rate = 46, Duration = 2, Middle = new(0, 3, -1), Form = ParticleForm.Box, Area = new(4.6f, 1, 1), Direction = Vector3.UnitZ,
            Spread = 4,
            Speed = (13, 19), Life = (.5f, .75f), Size = (.7f, 1.2f), Stretch = .11f, Fade = Course.Twinkle,
            Sprites = [Bits.Streak], Colours = [Colour.White, Colour.Rgb(0xE4F3FF)],
        },
        new ParticleRecipe
        {
            Rate = 15, Duration = 1.7f, Middle = new(0, 3.5f, -1), Form = ParticleForm.Box, Area = new(4.6f, 1, 1),
            Direction = Vector3.UnitZ,
            Spread = 16, Speed = (7, 12), Life = (1, 1.4f), Size = (.5f, .85f), Growth = Course.Lasting, Fade = Course.Solid,
            Angle = (0, 360), Spin = (-360, 360), Flip = (200, 500),
            Sprites = [Bits.Leaf], Colours = [Colour.Rgb(Palette.Lime), Colour.Rgb(Palette.Green), Colour.Rgb(Palette.Amber)],
        });

    /// <summary>
    /// Air that is drawn in from below, into the mouth of the vacuum at the middle of the object. It goes on until it is stopped.
    /// </summary>
    public static readonly Effect Funnel = new("Item_Vacuum", Draught(3.4f, -3.5f, -2.5f),
        new ParticleRecipe
        {
            Burst = 1, Duration = .3f, Loops = true, IsAttached = true, Speed = 0, Life = .75f, Size = 6.4f,
            Growth = Curve.Through((0, 1), (1, .12f)), Fade = Course.Twinkle, Sprites = [Bits.Ring], Colours = [Colour.Rgb(0xDDEBFF, .7f)],
        });

    [Template("VFX/Prefabs/Item_Vacuum")]
    static SceneObject BuildFunnel() => Funnel.InWorld();

    static ParticleRecipe Draught(float radius, float speed, float depth) => new()
    {
        Rate = 60, Loops = true, IsAttached = true, Orbit = 300, Middle = new(0, depth, 0), Form = ParticleForm.Shell,
        Area = new(radius, 0, radius),
        FliesOutwards = true, Speed = (speed * .8f, speed), Pull = new(0, -depth * 4, 0),
        Life = (.6f, .9f), Size = (.6f, 1), Stretch = .05f, Fade = Course.Twinkle,
        Sprites = [Bits.Streak], Colours = [Colour.White, Colour.Rgb(0xD7E6FF)],
    };

    // ---- ice and time, on the canvas --------------------------------------------------------------------------------

    /// <summary>Flakes that sink across a frozen screen. For a widget that fills it.</summary>
    public static readonly Effect Frost = new("Frost", new ParticleRecipe
    {
        Burst = 10, Rate = 13, Loops = true, IsFlat = true, Form = ParticleForm.Box, Area = new(540, 900, 0), Direction = -Vector3.UnitY,
        Spread = 30,
        Speed = (50, 120), Life = (1.6f, 2.6f), Size = (34, 74), Growth = Course.Twinkle, Fade = Course.Solid, Angle = (0, 60),
        Spin = (-50, 50),
        Sprites = [Bits.Flake], Colours = [Colour.White, paleIce, ice],
    });

    /// <summary>Around an ice ball that flies.</summary>
    public static readonly Effect IceBall = Comet("IceBall", ice, [Bits.Flake, Bits.Ball], [Colour.White, paleIce, ice]);

    /// <summary>The ice ball bursts.</summary>
    public static readonly Effect IceHit = Knock("IceHit", [Bits.Shard, Bits.Shard, Bits.Flake],
        [Colour.White, ice, Colour.Rgb(Palette.Sky)]);

    /// <summary>Around a clock token that flies to the countdown.</summary>
    public static readonly Effect TimeToken = Comet("TimeToken", gold, [Bits.Sparkle, Bits.Star], [Colour.White, lemon, gold]);

    /// <summary>The countdown has got its time.</summary>
    public static readonly Effect TimeHit = Knock("TimeHit", [Bits.Sparkle, Bits.Star], [Colour.White, lemon, gold]);

    static Effect Comet(string name, Colour glow, Sprite[] sprites, Colour[] colours) => new(name,
        new ParticleRecipe
        {
            Burst = 1, Duration = .4f, Loops = true, IsAttached = true, Speed = 0,
            Life = .9f, Size = 260, Growth = Curve.Through((0, .9f), (1, 1.1f)), Fade = Course.Twinkle, Sprites = [Bits.Glow],
            Colours = [glow],
        },
        new ParticleRecipe
        {
            Rate = 34, Loops = true, IsFlat = true, Area = new(46, 46, 0), Speed = (20, 90),
            Life = (.35f, .7f), Size = (26, 52), Growth = Course.Twinkle, Fade = Course.Solid, Angle = (0, 360), Spin = (-120, 120),
            Sprites = sprites, Colours = colours,
        });

    static Effect Knock(string name, Sprite[] sprites, Colour[] colours) => new(name,
        new ParticleRecipe
        {
            Burst = 1, Speed = 0, Life = .32f, Size = 300, Growth = Course.Wave, Fade = Course.Thinning, Sprites = [Bits.Ring],
            Colours = [colours[1]],
        },
        new ParticleRecipe
        {
            Burst = 16, IsFlat = true, Form = ParticleForm.Shell, Area = new(30, 30, 0), FliesOutwards = true,
            Speed = (300, 760), Drag = 4, Pull = new(0, -700, 0),
            Life = (.5f, .9f), Size = (34, 70), Growth = Course.Toy, Fade = Course.Solid, Angle = (0, 360), Spin = (-300, 300),
            Sprites = sprites, Colours = colours,
        });
}
