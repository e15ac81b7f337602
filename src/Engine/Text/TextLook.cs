namespace Engine;

/// <summary>
/// How a text looks. The fill runs from top to bottom; outline and drop are shares of the size and scale along with it.
/// </summary>
public sealed record TextLook(float Size, Colour Top, Colour Bottom, Colour Edge, float Outline = 0, float Drop = 0)
{
    public TextLook At(float size) => this with { Size = size };
}

public enum TextAlign { Left, Centre, Right }
