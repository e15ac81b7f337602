namespace Engine;

/// <summary>How serious a log entry is. The numbers are stable: tools read them.</summary>
public enum LogLevel { Error, Assert, Warning, Info, Exception }

/// <summary>One line of the log; <paramref name="Context"/> is what the entry is about, if anything.</summary>
public readonly record struct LogEntry(LogLevel Level, string Message, Exception? Error, object? Context);

/// <summary>The one log of the program. Entries go to the console's error stream, to a file and to whoever listens.</summary>
public static class Log
{
    /// <summary>Bytes. A fault that comes back in each frame must not fill the disk.</summary>
    const long LongestFile = 4 * 1024 * 1024;

    static readonly Lock gate = new();
    static StreamWriter? file;
    static string? path;

    /// <summary>Called for each entry, on the thread that wrote it.</summary>
    public static event Action<LogEntry>? Written;

    /// <summary>Whether entries below <see cref="LogLevel.Warning"/> reach the console.</summary>
    public static bool Verbose { get; set; }

    public static void Info(string message, object? context = null) => Write(new(LogLevel.Info, message, null, context));
    public static void Warning(string message, object? context = null) => Write(new(LogLevel.Warning, message, null, context));
    public static void Error(string message, object? context = null) => Write(new(LogLevel.Error, message, null, context));
    public static void Exception(Exception error, object? context = null) =>
        Write(new(LogLevel.Exception, $"{error.GetType().Name}: {error.Message}", error, context));

    public static void Assert(bool condition, string message, object? context = null)
    {
        if (!condition) Write(new(LogLevel.Assert, message, null, context));
    }

    /// <summary>From now on all entries, those of <see cref="Info"/> too, go to this file, which begins anew; to none when null.</summary>
    public static void KeepIn(string? path)
    {
        lock (gate)
            try
            {
                file?.Dispose();
                file = null;
                Log.path = path;
                if (path == null) return;
                file = new(path) { AutoFlush = true };
                File.Delete(path + ".old"); // another run's beginning
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException) { } // the game goes on without
    }

    public static void Write(in LogEntry entry)
    {
        string text = entry.Context is null ? $"[{entry.Level}] {entry.Message}" : $"[{entry.Level}] {entry.Message} ({entry.Context})";
        // An exception with a cause writes both by itself; the reason why a static constructor fails stands in the cause alone.
        if (entry.Error is { } error) text += $"{Environment.NewLine}{(error.InnerException == null ? error.StackTrace : error)}";
        lock (gate)
        {
            if (Verbose || entry.Level != LogLevel.Info) Console.Error.WriteLine(text);
            try
            {
                file?.WriteLine($"{DateTime.UtcNow:O} {text}"); // as the back end writes it in calls.jsonl
                if (file?.BaseStream.Length > LongestFile)
                {
                    file.Dispose();
                    File.Move(path!, path + ".old", overwrite: true);
                    file = new(path!) { AutoFlush = true };
                }
            }
            catch (Exception failure) when (failure is IOException or UnauthorizedAccessException) { file = null; } // a full disk: the game goes on without
        }
        try { Written?.Invoke(entry); }
        catch (Exception failure) { Console.Error.WriteLine($"A listener of the log fails: {failure}"); }
    }
}
