using System.Numerics;
using Content.Modelling;
using Content.Props;

namespace Content.Effects;

/// <summary>
/// What happens to toys during a stage, in world units; each effect plays from the middle of a toy. The camera looks steeply from above, so
/// things fall down the screen rather than to the floor.
/// </summary>
public static class StageEffects
{
    /// <summary>Upwards on the screen, and towards the player.</summary>
    internal static readonly Vector3 Up = new(0, .34f, .94f), Near = new(0, .94f, -.34f);

    static readonly Dictionary<PropColour, Effect> merges = [];

    /// <summary>Three toys become a burst of bits in their own colour.</summary>
    public static Effect Merge(PropColour colour)
    {
        if (merges.TryGetValue(colour, out var known)) return known;
        Colour own = Colour.Rgb(colour), lighter = Colour.Rgb(colour.Lighter), gold = Colour.Rgb(Palette.Yellow);
        var bits = new ParticleRecipe
        {
            Burst = 12, Middle = Near, Form = ParticleForm.Shell, Area = new(.4f, .05f, .4f), FliesOutwards = true,
            Speed = (4, 8), Drag = 4, Pull = -8 * Up,
            Life = (.55f, .9f), Size = (.4f, .72f), Growth = Course.Toy, Fade = Course.Solid, Angle = (0, 360), Spin = (-300, 300),
            Sprites = [Bits.Ball, Bits.Brick, Bits.Brick], Colours = [own, own, lighter],
        };
        return merges[colour] = new($"Merge {colour.Name}",
            new ParticleRecipe
            {
                Burst = 1, Middle = Near, Speed = 0,
                Life = .34f, Size = 3.4f, Growth = Course.Wave, Fade = Course.Thinning, Sprites = [Bits.Ring], Colours = [lighter],
            },
            bits,
            bits with
            {
                Burst = 5,
                Speed = (3, 5),
                Pull = -5 * Up,
                Size = (.45f, .75f),
                Angle = (-30, 30),
                Spin = (-120, 120),
                Sprites = [Bits.Star],
                Colours = [gold, gold, Colour.White],
            });
    }

    /// <summary>A toy lands in its slot.</summary>
    public static readonly Effect Arrival = new("Arrival", new ParticleRecipe
    {
        Burst = 11, Middle = new(0, -.5f, 0), Form = ParticleForm.Shell, Area = new(.6f, 0, .6f), FliesOutwards = true,
        Speed = (2, 3.4f), Drag = 6,
        Life = (.3f, .46f), Size = (.4f, .66f), Growth = Course.Cloud, Fade = Course.Thinning, Angle = (0, 360),
        Sprites = [Bits.Puff], Colours = [Colour.White, Colour.Rgb(0xFFF3DC)],
    });

    /// <summary>Shows a toy worth taking, together with its outline; made for one of size M.</summary>
    public static readonly Effect Hint = new("Hint",
        new ParticleRecipe
        {
            Burst = 1, Duration = .9f, Loops = true, IsAttached = true, Middle = Near, Speed = 0,
            Life = 1.25f, Size = 3.8f, Growth = Curve.Through((0, .8f), (1, 1.1f)), Fade = Course.Twinkle,
            Sprites = [Bits.Glow], Colours = [Colour.Rgb(0xFFC81E, .3f)],
            IsGlowing = true, // a veil before the toys would make them look half transparent
        },
        new ParticleRecipe
        {
            Rate = 7, Loops = true, Middle = Near, Form = ParticleForm.Shell, Area = new(.95f, .5f, .95f), Direction = Up, Spread = 25,
            Speed = (.3f, .8f),
            Life = (.6f, .9f), Size = (.3f, .55f), Growth = Course.Twinkle, Fade = Course.Solid, Spin = (-80, 80),
            Sprites = [Bits.Sparkle], Colours = [Colour.White, Colour.Rgb(0xFFF3A0)],
        });

    /// <summary>The broom that clears the rack raises some dust.</summary>
    public static readonly Effect Sweeping = new("Sweeping", new ParticleRecipe
    {
        Rate = 22, Loops = true, Form = ParticleForm.Box, Area = new(.2f, .1f, .6f), Direction = Near, Spread = 60, Speed = (.8f, 1.8f),
        Drag = 3,
        Life = (.4f, .7f), Size = (.35f, .7f), Growth = Course.Cloud, Fade = Course.Thinning, Angle = (0, 360), Spin = (-60, 60),
        Sprites = [Bits.Puff], Colours = [Colour.White, Colour.Rgb(0xF3E3C8)],
    });
}
