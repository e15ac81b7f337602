namespace Brasswick.gRPC;

/// <summary>Marks on tasks.</summary>
public static class TaskExtensions
{
    /// <summary>Says that nobody waits for the task, nor wants to hear of its failure.</summary>
    public static void Forget(this Task task) => _ = task.Exception;
}
