using Brasswick.Radu;

namespace Brasswick.gRPC;

/// <summary>Scrambles bytes in memory, and tells damaged ones from sound ones.</summary>
public static class CryptoMemory
{
    public static byte[] Encrypt(ReadOnlySpan<byte> data, long key)
    {
        using var encrypted = new MemoryStream(data.Length + 4);
        using (var stream = new CryptoStream(encrypted, key, CryptoStream.AccessMode.Write, leaveOpen: true)) stream.Write(data);
        return encrypted.ToArray();
    }

    /// <summary>None for damaged data, and for another key.</summary>
    public static byte[]? Decrypt(byte[] data, long key)
    {
        if (data.Length < 4) return null;
        try
        {
            var decrypted = new byte[data.Length - 4];
            using var stream = new CryptoStream(new MemoryStream(data), key, CryptoStream.AccessMode.Read, leaveOpen: false);
            stream.ReadExactly(decrypted);
            stream.Close();
            return decrypted;
        }
        catch (InvalidDataException)
        {
            return null;
        }
    }
}
