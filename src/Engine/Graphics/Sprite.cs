using System.Numerics;

namespace Engine;

/// <summary>A texture or an upright part of one, as images on a canvas and in the world show it. Its pivot is the centre.</summary>
/// <param name="part">In pixels from the texture's bottom left; all of it by default.</param>
public sealed class Sprite(Texture texture, Rect? part = null)
{
    /// <summary>Pixels that make one unit in the world.</summary>
    public const float PixelsPerUnit = 100;

    public string Name { get; init; } = "";
    public Texture Texture { get; } = texture;
    public Rect Part { get; } = part ?? new(0, 0, texture.Width, texture.Height);

    public Vector2 Size => Part.Size;

    /// <summary>The part as shares of the texture.</summary>
    public Rect Uv => new(Part.X / Texture.Width, Part.Y / Texture.Height, Part.Width / Texture.Width, Part.Height / Texture.Height);

    public static implicit operator Sprite(Texture texture) => new(texture);
}
