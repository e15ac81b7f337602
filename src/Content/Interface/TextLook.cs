using SkiaSharp;

namespace Content.Interface;

/// <summary>
/// How a line of text looks. The fill runs from top to bottom; outline and drop are shares of the size and scale along with it.
/// </summary>
public sealed record TextLook(float Size, SKColor Top, SKColor Bottom, SKColor Edge, float Outline = 0, float Drop = 0)
{
    public TextLook At(float size) => this with { Size = size };

    /// <summary>On a coloured part the text's edge takes the part's own ink.</summary>
    public TextLook On(Tone tone) => this with { Edge = tone.Ink };
}
