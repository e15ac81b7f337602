using System.Numerics;
using Content.Modelling;

namespace Content.Effects;

/// <summary>Effects between widgets, in canvas units. They go on while the game's time stands still.</summary>
public static class InterfaceEffects
{
    static readonly Curve Solid = Curve.Through((0, 1), (1, 1)), Shrinks = Curve.Through((0, .6f), (.1f, 1), (.8f, 1), (1, 0));

    static readonly Colour[] party =
    [
        Colour.Rgb(Palette.Coral), Colour.Rgb(Palette.Yellow), Colour.Rgb(Palette.Sky), Colour.Rgb(Palette.Lime), Colour.Rgb(Palette.Pink),
        Colour.Rgb(Palette.Violet),
    ];

    /// <summary>The stage is won: two poppers at the lower corners, then a slow fall. For a widget that fills the screen.</summary>
    public static readonly Effect Confetti = new("Confetti", Popper(-1), Popper(1), new ParticleRecipe
    {
        IsReal = true, Delay = .5f, Duration = 2.2f, Rate = 40, IsFlat = true, Form = ParticleForm.Box, Area = new(560, 60, 0),
        Middle = new(0, 1040, 0), Direction = -Vector3.UnitY, Spread = 14, Speed = (260, 420), Pull = new(0, -60, 0), Life = (3.4f, 4.6f),
        Size = (36, 56), Growth = Shrinks, Fade = Solid, Angle = (0, 360), Spin = (-120, 120), Flip = (200, 620),
        Sprites = [Bits.Paper, Bits.Paper, Bits.Ribbon], Colours = party,
    });

    /// <param name="side">−1: the left corner, shooting to the right.</param>
    static ParticleRecipe Popper(int side) => new()
    {
        IsReal = true, Burst = 60, IsFlat = true, Middle = new(side * 560, -820, 0), Direction = new(-side * .42f, 1, 0), Spread = 19,
        Speed = (1900, 4600), Drag = 2, Pull = new(0, -1100, 0), Life = (1.7f, 2.8f), Size = (40, 62), Growth = Shrinks, Fade = Solid,
        Angle = (0, 360), Spin = (-260, 260), Flip = (300, 900),
        Sprites = [Bits.Paper, Bits.Paper, Bits.Ribbon, Bits.Star], Colours = party,
    };
}
