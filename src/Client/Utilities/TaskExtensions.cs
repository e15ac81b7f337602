namespace Brasswick.gRPC;

/// <summary>
/// Marks on tasks. Other namespaces call them by their full name: the game has a <c>Forget</c> for everywhere, which tells the log.
/// </summary>
public static class TaskExtensions
{
    /// <summary>Says that nobody waits for the task, nor wants to hear of its failure. Whoever calls it says why.</summary>
    public static void Forget(this Task task) => task.ContinueWith(
        static failed => failed.Exception, CancellationToken.None,
        TaskContinuationOptions.OnlyOnFaulted | TaskContinuationOptions.ExecuteSynchronously, TaskScheduler.Default);
}
