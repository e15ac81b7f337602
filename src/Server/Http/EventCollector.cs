using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Server.Http;

/// <summary>Takes the event records of the games and keeps the latest.</summary>
sealed class EventCollector(GameServerSettings settings)
{
    const int Remembered = 10_000;
    const int LongestMemory = 16 * 1024 * 1024;

    readonly Queue<string> records = new();
    int length;

    /// <summary>The latest records as they came, oldest first.</summary>
    public IReadOnlyList<string> Records
    {
        get { lock (records) return [.. records]; }
    }

    /// <summary>Takes one envelope or a list of them; none when a single one is not sound.</summary>
    public bool Take(string text)
    {
        var taken = new List<string>();
        try
        {
            using var document = JsonDocument.Parse(text);
            var root = document.RootElement;
            foreach (var envelope in root.ValueKind == JsonValueKind.Array ? root.EnumerateArray().ToArray() : [root])
            {
                // The hash is made of the text as it was sent: written anew, the same record may look different.
                var data = envelope.GetProperty("data").GetRawText();
                var hash = MD5.HashData(Encoding.UTF8.GetBytes(settings.CollectorSalt + data));
                if (envelope.GetProperty("hash").GetString() != Convert.ToHexStringLower(hash)) return false;
                taken.Add(data);
            }
        }
        catch (Exception error) when (error is JsonException or KeyNotFoundException or InvalidOperationException) { return false; }

        lock (records)
        {
            foreach (var record in taken)
            {
                records.Enqueue(record);
                length += record.Length;
                while (records.Count > Remembered || length > LongestMemory) length -= records.Dequeue().Length;
            }
        }
        return true;
    }
}
