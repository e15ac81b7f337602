using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Server;

/// <summary>The latest calls in memory, and all of them as lines of a file that never grows too long.</summary>
public sealed class CallLog
{
    const int Remembered = 10_000;
    const long LongestFile = 16 * 1024 * 1024;

    static readonly JsonSerializerOptions format = new()
    {
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingDefault,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    readonly Lock turn = new();
    readonly Queue<CallRecord> records = new();
    string path = "";
    StreamWriter? file;

    /// <summary>The latest calls, oldest first.</summary>
    public IReadOnlyList<CallRecord> Records
    {
        get { lock (turn) return [.. records]; }
    }

    internal void Open(string folder)
    {
        path = Path.Combine(folder, "calls.jsonl");
        file = new StreamWriter(path, append: true) { AutoFlush = true };
    }

    internal void Close()
    {
        lock (turn)
        {
            try { file?.Dispose(); }
            // The last lines did not fit on a full disk.
            catch (IOException) { }
            file = null;
        }
    }

    internal void Add(CallRecord record)
    {
        var line = JsonSerializer.Serialize(record, format);
        lock (turn)
        {
            if (records.Count == Remembered) records.Dequeue();
            records.Enqueue(record);
            try
            {
                file?.WriteLine(line);
                if (file?.BaseStream.Length > LongestFile) BeginFile();
            }
            // A full disk is no reason to refuse a call.
            catch (IOException) { }
        }
    }

    // The file before stays beside the new one.
    void BeginFile()
    {
        var full = file!;
        file = null;
        full.Dispose();
        File.Move(path, path + ".old", overwrite: true);
        file = new StreamWriter(path) { AutoFlush = true };
    }

    /// <summary>Notes something that belongs to no call.</summary>
    internal void Note(string text)
    {
        var record = new CallRecord { Arrival = DateTimeOffset.UtcNow, Rpc = "" };
        record.Note(text);
        Add(record);
    }
}
