using Brasswick.Radu;

namespace Brasswick.gRPC;

/// <summary>Guards the messages in the offline store against damage.</summary>
public static class Checksum
{
    // Not the polynomial of the common CRC-32: stored rows depend on this one.
    static readonly uint[] CrcTable = Crc32.MakeTable(0x82608EDB);

    public static int ComputeChecksum(ReadOnlySpan<byte> data)
    {
        var checksum = uint.MaxValue;
        foreach (var value in data) checksum = CrcTable[(byte)(checksum ^ value)] ^ (checksum >> 8);
        return unchecked((int)~checksum);
    }
}
