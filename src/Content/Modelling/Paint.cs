namespace Content.Modelling;

/// <summary>A colour (0xRRGGBB) with its finish. A bare number becomes glossy toy plastic.</summary>
public readonly record struct Paint(int Rgb, Finish Finish = Finish.Gloss)
{
    public static implicit operator Paint(int rgb) => new(rgb);
    public static Paint Matte(int rgb) => new(rgb, Finish.Matte);
    public static Paint Satin(int rgb) => new(rgb, Finish.Satin);
    public static Paint Metal(int rgb) => new(rgb, Finish.Metal);
    public static Paint Glow(int rgb) => new(rgb, Finish.Glow);
}
