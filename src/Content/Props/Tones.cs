using Content.Modelling;

namespace Content.Props;

/// <summary>Natural tones for the details of props; what a prop is mostly made of has its <see cref="PropColour"/>.</summary>
public static class Tones
{
    public static readonly Paint
        Steel = Paint.Metal(0xC9CED6), Brass = Paint.Metal(0xFFC02C),
        Wood = Paint.Satin(0xC98F55), Baked = Paint.Satin(0xD08A45), Crust = Paint.Satin(0xA9622B), Crumb = Paint.Satin(0xFFE2A8),
        Leaf = Paint.Satin(0x2F8F3A), LightLeaf = Paint.Satin(0x6CC644), Stem = Paint.Matte(0x6B4326),
        Cream = Paint.Satin(0xFFF1D0), White = 0xF8F6F2, Ink = 0x2C2438, Slate = 0x3F4A63, Rubber = Paint.Satin(0x3A3447),
        Glass = 0xBFE9FF, Gold = 0xFFC02C, Warm = Paint.Glow(0xFFF3BE);
}
