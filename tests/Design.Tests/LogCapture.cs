using Engine;

/// <summary>The errors logged while a test looks on.</summary>
sealed class LogCapture : IDisposable
{
    public List<string> Errors { get; } = [];

    public LogCapture() => Log.Written += Note;
    public void Dispose() => Log.Written -= Note;

    void Note(LogEntry entry)
    {
        if (entry.Level is LogLevel.Error or LogLevel.Exception) Errors.Add(entry.Message);
    }
}
