using System.Diagnostics.CodeAnalysis;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using Server.State;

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

    internal void Open(string folder) => path = Path.Combine(folder, "calls.jsonl");

    internal void Close()
    {
        lock (turn)
        {
            LetGo();
            path = "";
        }
    }

    internal void Add(CallRecord record)
    {
        var line = JsonSerializer.Serialize(record, format);
        lock (turn)
        {
            if (records.Count == Remembered) records.Dequeue();
            records.Enqueue(record);
            if (path == "") return;
            try
            {
                if (file is null) GoOn();
                file.WriteLine(line);
                if (file.BaseStream.Length <= LongestFile) return;
                LetGo();
                File.Move(path, path + ".old", overwrite: true); // it stays beside the next one
            }
            // A full disk, or on Windows a program that reads the file, is no reason to refuse a call.
            catch (Exception error) when (Disk.IsToBlame(error)) { LetGo(); }
        }
    }

    /// <summary>Goes on behind the last line. Of one that a full disk or a crash has cut short, the rest is not expected any more.</summary>
    [MemberNotNull(nameof(file))]
    void GoOn()
    {
        var lines = new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.Read);
        file = new StreamWriter(lines) { AutoFlush = true };
        if (lines.Length == 0) return;
        lines.Seek(-1, SeekOrigin.End);
        if (lines.ReadByte() != '\n') file.WriteLine();
    }

    void LetGo()
    {
        try { file?.Dispose(); }
        // The last line did not fit on a full disk.
        catch (IOException) { }
        file = null;
    }

    /// <summary>Notes something that belongs to no call.</summary>
    internal void Note(string text)
    {
        var record = new CallRecord { Arrival = DateTimeOffset.UtcNow, Rpc = "" };
        record.Note(text);
        Add(record);
    }
}
