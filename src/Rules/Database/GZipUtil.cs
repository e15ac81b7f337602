using System.Text;
using Zanth.Utils;

namespace Brasswick.SpecData.Velmo;

/// <summary>Packs the texts of the data sets, and unpacks them whatever the bytes are.</summary>
public static class GZipUtil
{
    /// <summary>No data set comes near it; a text that claims more is broken or meant to do harm.</summary>
    const int MostBytes = 64 << 20;

    /// <summary>The text, or the empty text when the bytes are no sound gzip.</summary>
    public static string DecompressToUtf8String(byte[]? data) => DecompressToUtf8String(data.AsSpan());

    public static string DecompressToUtf8String(byte[] data, int start, int length) => DecompressToUtf8String(data.AsSpan(start, length));

    public static string DecompressToUtf8String(ReadOnlySpan<byte> data)
    {
        try { return Encoding.UTF8.GetString(Gzip.Unpack(data, MostBytes)); }
        catch (InvalidDataException) { return ""; }
    }

    public static byte[] CompressFromUtf8String(string data) => Gzip.Pack(Encoding.UTF8.GetBytes(data));

    public static string CompressToBase64String(string data) => Convert.ToBase64String(CompressFromUtf8String(data));
}
