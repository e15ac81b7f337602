using System.Buffers;
using System.Text;

namespace Brasswick.gRPC;

/// <summary>Texts as call headers carry them.</summary>
public static class StringExtension
{
    public static string ToBase64String(this string? text) => text.AsSpan().ToBase64String();

    /// <summary>Base64 of the text's UTF-8 bytes. Every request makes one, so short texts need no array.</summary>
    public static string ToBase64String(this ReadOnlySpan<char> text)
    {
        var size = Encoding.UTF8.GetByteCount(text);
        if (size <= 1024)
        {
            Span<byte> bytes = stackalloc byte[size];
            Encoding.UTF8.GetBytes(text, bytes);
            return Convert.ToBase64String(bytes);
        }
        var rented = ArrayPool<byte>.Shared.Rent(size);
        try
        {
            return Convert.ToBase64String(rented, 0, Encoding.UTF8.GetBytes(text, rented));
        }
        finally
        {
            ArrayPool<byte>.Shared.Return(rented);
        }
    }
}
