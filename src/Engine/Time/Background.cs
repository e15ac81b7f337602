using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>Work that nobody waits for.</summary>
public static class Background
{
    static readonly List<(Task Making, Action Tell)> unfinished = [];
    static readonly List<Task> owed = [];

    /// <summary>
    /// Makes something on a worker thread. Without a window it is done with the next frame, neither sooner nor later: then a run does not depend on
    /// how busy the machine is.
    /// </summary>
    public static Task<T> Make<T>(Func<T> make)
    {
        var making = Task.Run(make);
        if (Host.HasWindow) return making;
        if (SynchronizationContext.Current is not MainThread) // nobody here waits for frames
        {
            lock (unfinished) unfinished.Add((making, static () => { }));
            return making;
        }
        var made = new TaskCompletionSource<T>(TaskCreationOptions.RunContinuationsAsynchronously);
        lock (unfinished) unfinished.Add((making, () => made.TrySetFromTask(making)));
        return made.Task;
    }

    /// <summary>What is being made, for somebody who can't go on without it.</summary>
    public static T Finish<T>(Task<T> making)
    {
        if (!making.IsCompleted && MainThread.IsCurrent) FinishMaking();
        return making.GetAwaiter().GetResult();
    }

    /// <summary>
    /// Notes an answer that the game's own back end owes. Without a window time stands still until it is there: one of 50 ms would else come
    /// minutes late.
    /// </summary>
    /// <returns>What the main thread awaits instead of the answer: it is done only when the main thread has heard of it.</returns>
    public static Task<T> Expect<T>(Task<T> answer)
    {
        if (Host.Options is not { Windowless: true, InRealTime: false }) return answer;
        var heard = Hear(answer);
        lock (owed)
        {
            owed.RemoveAll(static earlier => earlier.IsCompleted);
            owed.Add(heard);
        }
        return heard;

        static async Task<T> Hear(Task<T> answer) => await answer;
    }

    /// <summary>
    /// Between two frames: waits a moment for an owed answer, and tells whether there was any. What the answers set off on the main thread goes on
    /// meanwhile, and may ask for more.
    /// </summary>
    public static bool AwaitAnswer()
    {
        if (NextOwed() is not { } answer) return false;
        ((IAsyncResult)answer).AsyncWaitHandle.WaitOne(millisecondsTimeout: 1);
        MainThread.RunPosted();
        return true;
    }

    /// <summary>Whoever would hear of an owed answer is gone.</summary>
    internal static void Forget()
    {
        lock (owed) owed.Clear();
    }

    static Task? NextOwed()
    {
        lock (owed)
        {
            owed.RemoveAll(static answer => answer.IsCompleted);
            return owed.Count > 0 ? owed[0] : null;
        }
    }

    /// <summary>What is being made may ask for more to be made, so the list stays free meanwhile. Or it waits for something that is told later.</summary>
    internal static void FinishMaking()
    {
        while (TakeUnfinished() is { Length: > 0 } now)
            foreach (var (making, tell) in now)
            {
                while (!((IAsyncResult)making).AsyncWaitHandle.WaitOne(millisecondsTimeout: 1000))
                    foreach (var (other, tellOther) in now)
                        if (other.IsCompleted) tellOther();
                tell();
            }
    }

    static (Task Making, Action Tell)[] TakeUnfinished()
    {
        lock (unfinished)
        {
            (Task, Action)[] now = [.. unfinished];
            unfinished.Clear();
            return now;
        }
    }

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
