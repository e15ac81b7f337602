using System.Security.Cryptography;

namespace Server.State;

/// <summary>The secret that server and simulated store share.</summary>
sealed class ReceiptKey
{
    public ReceiptKey(string? setting, string folder)
    {
        if (setting is not null)
        {
            Bytes = Convert.FromHexString(setting);
            return;
        }
        var path = Path.Combine(folder, "receipt.key");
        if (!File.Exists(path)) File.WriteAllBytes(path, RandomNumberGenerator.GetBytes(32));
        Bytes = File.ReadAllBytes(path);
    }

    public byte[] Bytes { get; }
}
