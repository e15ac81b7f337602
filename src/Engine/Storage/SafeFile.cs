namespace Engine;

/// <summary>Writing a file so that a reader, or a crash, finds either the old content or the new, never half of it.</summary>
public static class SafeFile
{
    public static void Write(string path, ReadOnlySpan<byte> content)
    {
        string beside = $"{path}.{Environment.ProcessId}.new";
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
            File.Delete(beside);
            throw;
        }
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
