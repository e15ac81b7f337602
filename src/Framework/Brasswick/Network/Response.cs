using System.Text;
using Engine;

namespace Brasswick.Network;

/// <summary>How a request went.</summary>
/// <param name="Success">It was answered, and with a success status.</param>
/// <param name="ResponseCode">The HTTP status; 0 without an answer.</param>
public record Response(bool Success, long ResponseCode);

/// <param name="Text">The body, also of a refusal.</param>
public sealed record ResponsePost(bool Success, long ResponseCode, string Text) : Response(Success, ResponseCode);

/// <param name="Data">The body; null when the request failed.</param>
public sealed record ResponseGet(bool Success, long ResponseCode, byte[]? Data) : Response(Success, ResponseCode)
{
    public string Text => Encoding.UTF8.GetString(Data ?? []);
}

/// <param name="Texture">The picture; null when the request failed.</param>
public sealed record ResponseGetTexture(bool Success, long ResponseCode, Texture? Texture) : Response(Success, ResponseCode);
