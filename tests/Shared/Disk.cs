namespace Tests;

/// <summary>What a killed program leaves.</summary>
static class Disk
{
    /// <summary>
    /// Copies all files of one moment. The databases write on a thread of their own, which a busy machine keeps waiting: a copy around which one
    /// has changed is none.
    /// </summary>
    public static void Copy(string from, string to)
    {
        string before;
        do
        {
            before = Stamps();
            Thread.Sleep(100);
            if (Directory.Exists(to)) Directory.Delete(to, recursive: true);
            Directory.CreateDirectory(to);
            foreach (var file in Directory.GetFiles(from)) File.Copy(file, Path.Combine(to, Path.GetFileName(file)));
        }
        while (Stamps() != before);

        string Stamps() => string.Join(' ', new DirectoryInfo(from).GetFiles().OrderBy(file => file.Name, StringComparer.Ordinal)
            .Select(file => $"{file.Name} {file.Length} {file.LastWriteTimeUtc.Ticks}"));
    }
}
