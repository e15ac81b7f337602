using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>Work that nobody waits for.</summary>
public static class Background
{
    /// <summary>Lets a task run on by itself. Should it fail, the log says so once, with the place that started it.</summary>
    public static void RunAlone(this Task task, [CallerFilePath] string file = "", [CallerLineNumber] int line = 0)
    {
        _ = Watch();

        async Task Watch()
        {
            try { await task; }
            catch (OperationCanceledException) { }
            catch (Exception error) { Log.Exception(error, $"started at {Path.GetFileName(file)}:{line}"); }
        }
    }
}
