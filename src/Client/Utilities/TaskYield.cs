using System.Collections;

namespace Brasswick.gRPC;

/// <summary>Lets a frame-stepped routine wait for a task.</summary>
public sealed class TaskYield : IEnumerator
{
    Task? _task;

    public object? Current => null;

    public void SetTask(Task task) => _task = task;

    public bool MoveNext() => _task is { IsCompleted: false };

    public void Reset() => _task = null;

    public T? GetResult<T>() => _task is Task<T> task ? task.Result : default;
}
