namespace Engine;

/// <summary>Writing a file so that a reader, or a crash, finds either the old content or the new, never half of it.</summary>
public static class SafeFile
{
    const string Unfinished = ".unfinished";

    public static void Write(string path, ReadOnlySpan<byte> content)
    {
        string beside = $"{path}.{Environment.ProcessId}{Unfinished}";
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        try
        {
            using (var file = new FileStream(beside, options))
            {
                file.Write(content);
                file.Flush(flushToDisk: true);
            }
            Replace(path, beside);
        }
        catch
        {
            Discard(beside);
            throw;
        }
    }

    /// <summary>Clears away what writes that were cut short have left in a folder that nobody writes to now.</summary>
    public static void DiscardUnfinished(string folder)
    {
        foreach (string file in Directory.EnumerateFiles(folder, $"*{Unfinished}")) Discard(file);
    }

    static void Discard(string file)
    {
        try { File.Delete(file); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { } // another time
    }

    /// <summary>On Windows a virus scanner or a backup that is just reading a file keeps it from being replaced, mostly for some milliseconds.</summary>
    static void Replace(string path, string beside)
    {
        for (int triesLeft = OperatingSystem.IsWindows() ? 5 : 0; ; triesLeft--)
            try
            {
                File.Move(beside, path, overwrite: true);
                return;
            }
            catch (Exception error) when (triesLeft > 0 && error is (IOException or UnauthorizedAccessException)) { Thread.Sleep(20); }
    }
}
