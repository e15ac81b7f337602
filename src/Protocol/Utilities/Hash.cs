namespace Brasswick.gRPC;

/// <summary>The 64-bit hash that names messages, services and procedures in stored data.</summary>
public static class Hash
{
    /// <summary>FNV-1a over the low byte of each character. Stored values depend on it: it must never change.</summary>
    public static long FNV1aHash(string text)
    {
        var hash = 0xCBF29CE484222325;
        foreach (var character in text) hash = unchecked((hash ^ (byte)character) * 0x100000001B3);
        return unchecked((long)hash);
    }
}
