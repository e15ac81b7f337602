using System.Buffers.Binary;
using System.IO.Compression;

namespace Zanth.Utils;

/// <summary>Packs bytes as one gzip member, and unpacks them within a limit.</summary>
static class Gzip
{
    // The platform's compressor writes nothing at all when it is given nothing.
    static ReadOnlySpan<byte> Empty => [0x1F, 0x8B, 8, 0, 0, 0, 0, 0, 0, 3, 3, 0, 0, 0, 0, 0, 0, 0, 0, 0];

    public static byte[] Pack(ReadOnlySpan<byte> bytes)
    {
        if (bytes.IsEmpty) return Empty.ToArray();
        using var packed = new MemoryStream();
        using (var gzip = new GZipStream(packed, CompressionLevel.Optimal, leaveOpen: true)) gzip.Write(bytes);
        return packed.ToArray();
    }

    /// <exception cref="InvalidDataException">The bytes are no gzip, break off, or hold more than the limit.</exception>
    public static byte[] Unpack(ReadOnlySpan<byte> packed, int limit = int.MaxValue)
    {
        using var gzip = new GZipStream(new MemoryStream(packed.ToArray(), writable: false), CompressionMode.Decompress);
        using var unpacked = new MemoryStream();
        var block = new byte[10240];
        for (int read; (read = gzip.Read(block)) > 0;)
        {
            if (unpacked.Length + read > limit) throw new InvalidDataException("The unpacked data is larger than allowed.");
            unpacked.Write(block, 0, read);
        }
        // The platform reads a stream that breaks off as if it ended there. A whole one closes with its length.
        if (packed.Length < 4 || BinaryPrimitives.ReadInt32LittleEndian(packed[^4..]) != unpacked.Length)
            throw new InvalidDataException("The packed data breaks off.");
        return unpacked.ToArray();
    }
}
