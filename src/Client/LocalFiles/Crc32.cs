namespace Brasswick.Radu;

/// <summary>The common CRC-32, fed piece by piece.</summary>
public sealed class Crc32
{
    const uint CrcSeed = uint.MaxValue;
    const uint Polynomial = 0xEDB88320;

    static readonly uint[] CrcTable = MakeTable(Polynomial);

    /// <summary>The checksum of everything fed so far.</summary>
    public uint Value { get; set; }

    public void Reset() => Value = 0;

    public void Update(int value) => Update([(byte)value]);

    public void Update(byte[] buffer)
    {
        ArgumentNullException.ThrowIfNull(buffer);
        Update(buffer.AsSpan());
    }

    public void Update(byte[] buffer, int offset, int count)
    {
        ArgumentNullException.ThrowIfNull(buffer);
        if (count < 0) throw new ArgumentOutOfRangeException(nameof(count), "Count cannot be less than zero");
        if (offset < 0 || offset + count > buffer.Length) throw new ArgumentOutOfRangeException(nameof(offset));
        Update(buffer.AsSpan(offset, count));
    }

    public void Update(ReadOnlySpan<byte> buffer)
    {
        var crc = Value ^ CrcSeed;
        foreach (var value in buffer) crc = ComputeCrc32(crc, value);
        Value = crc ^ CrcSeed;
    }

    internal static uint ComputeCrc32(uint oldCrc, byte value) => CrcTable[(byte)(oldCrc ^ value)] ^ (oldCrc >> 8);

    /// <summary>What each byte does to the checksum.</summary>
    internal static uint[] MakeTable(uint polynomial)
    {
        var table = new uint[256];
        for (uint i = 0; i < table.Length; i++)
        {
            table[i] = i;
            for (var bit = 0; bit < 8; bit++) table[i] = (table[i] & 1) != 0 ? (table[i] >> 1) ^ polynomial : table[i] >> 1;
        }
        return table;
    }
}
