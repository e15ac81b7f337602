/*
 * Writes the list as an array of two-element arrays, level first and elapsed time second, and
 * reads it back by position, so both methods must keep the same order.
 */
using MessagePack;
using MessagePack.Formatters;
using ZazuzOzud;

namespace Vov;

/// <summary>Stores the player's race levels. Their type belongs to the race rules, which know nothing of storage.</summary>
sealed class PlayerLevelRecordsFormatter : IMessagePackFormatter<List<PlayerLevelRecord>?>
{
    const int Fields = 2;

    public void Serialize(ref MessagePackWriter writer, List<PlayerLevelRecord>? value, MessagePackSerializerOptions options)
    {
        // A null list is written as an empty array and so comes back as an empty list.
        writer.WriteArrayHeader(value?.Count ?? 0);
        foreach (var record in value ?? [])
        {
            writer.WriteArrayHeader(Fields);
            writer.Write(record.Level);
            writer.Write(record.ElapsedTime);
        }
    }

    public List<PlayerLevelRecord> Deserialize(ref MessagePackReader reader, MessagePackSerializerOptions options)
    {
        var records = new List<PlayerLevelRecord>();
        for (var left = reader.ReadArrayHeader(); left > 0; left--)
        {
            var record = new PlayerLevelRecord();
            var fields = reader.ReadArrayHeader();
            // The stored count rules the loop: a shorter record keeps its defaults, and further
            // fields are skipped so that the reader stands at the next record.
            for (var i = 0; i < fields; i++)
                if (i == 0) record.Level = reader.ReadInt32();
                else if (i == 1) record.ElapsedTime = reader.ReadSingle();
                else reader.Skip();
            records.Add(record);
        }
        return records;
    }
}
