using SpecDataGZipUtil = Brasswick.SpecData.Velmo.GZipUtil;

namespace Brasswick.gRPC;

/// <summary>Texts in a small form, the same as in the shipped design data. Bytes that cannot be unpacked give the empty text.</summary>
public static class GZipUtil
{
    public static byte[] CompressFromUtf8String(string? text) => SpecDataGZipUtil.CompressFromUtf8String(text ?? "");

    public static byte[] CompressFromUtf8String(ReadOnlySpan<char> characters) => CompressFromUtf8String(characters.ToString());

    public static string CompressToBase64String(string? text) => SpecDataGZipUtil.CompressToBase64String(text ?? "");

    public static string DecompressToUtf8String(byte[]? bytes) => SpecDataGZipUtil.DecompressToUtf8String(bytes);

    public static string DecompressToUtf8String(byte[]? bytes, int start, int length) =>
        SpecDataGZipUtil.DecompressToUtf8String(bytes.AsSpan(start, length));

    public static string DecompressToUtf8String(ReadOnlyMemory<byte> memory) => SpecDataGZipUtil.DecompressToUtf8String(memory.Span);
}
