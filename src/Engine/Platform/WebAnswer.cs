using System.Text;
using SkiaSharp;

namespace Engine;

/// <summary>What came back from a server.</summary>
/// <param name="Succeeded">Whether it came with a success status, and whole.</param>
/// <param name="Status">The HTTP status; 0 when there was no answer at all.</param>
public sealed record WebAnswer(bool Succeeded, int Status, byte[] Body)
{
    public string Text => Encoding.UTF8.GetString(Body);

    /// <summary>The body as a picture; null when it is none.</summary>
    public Texture? ToTexture()
    {
        using var picture = SKImage.FromEncodedData(Body);
        return picture == null ? null : new Texture(picture);
    }
}
