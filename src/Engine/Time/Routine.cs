using System.Collections;

namespace Engine;

/// <summary>An object that a routine waits for; asked once a frame.</summary>
public abstract class CustomWait
{
    public abstract bool KeepWaiting { get; }
}

/// <summary>A frame-stepped routine of a component. Once stopped it runs nothing more, not even its clean-up.</summary>
public sealed class Routine
{
    readonly Component owner;
    readonly Stack<IEnumerator> steps = [];
    readonly Action resume;
    WaitAwaitable wait;

    Routine(Component owner, IEnumerator first)
    {
        this.owner = owner;
        steps.Push(first);
        resume = Resume;
        // The compiler names a routine's class "<Method>d__5".
        string type = first.GetType().Name;
        int end = type.IndexOf('>');
        MethodName = end > 1 ? type[1..end] : type;
    }

    public string MethodName { get; }
    public bool IsRunning { get; private set; } = true;

    internal static Routine Start(Component owner, IEnumerator first)
    {
        ObjectDisposedException.ThrowIf(owner.IsGone, owner);
        var routine = new Routine(owner, first);
        if (!owner.Object.IsActive)
        {
            Log.Error($"{routine.MethodName} can't run: its object is inactive.", owner);
            routine.IsRunning = false;
            return routine;
        }
        (owner.Routines ??= []).Add(routine);
        routine.Advance();
        return routine;
    }

    public void Stop()
    {
        if (!IsRunning) return;
        IsRunning = false;
        wait.Abandon();
        owner.Routines!.Remove(this);
    }

    void Resume()
    {
        if (!IsRunning) return;
        try { wait.GetResult(); }
        catch (Exception error)
        {
            Fail(error);
            return;
        }
        Advance();
    }

    /// <summary>Runs until something has to be waited for.</summary>
    void Advance()
    {
        try
        {
            while (IsRunning && steps.TryPeek(out var top))
            {
                if (!top.MoveNext()) steps.Pop();
                else if (IsRunning && !Go(top.Current)) return;
            }
            Stop();
        }
        catch (Exception error) { Fail(error); }
    }

    /// <summary>Deals with what was yielded; false when the routine now waits.</summary>
    bool Go(object? yielded)
    {
        switch (yielded)
        {
            case IEnumerator inner:
                steps.Push(inner);
                return true;
            case WaitAwaitable given: wait = given; break;
            case CustomWait custom: wait = Wait.Until(() => !custom.KeepWaiting); break;
            case Routine other: wait = Wait.Until(() => !other.IsRunning); break;
            case Task task: wait = Wait.Until(() => IsOver(task)); break;
            default: wait = Wait.NextFrame(); break;
        }
        if (wait.IsCompleted)
        {
            wait.GetResult();
            return true;
        }
        wait.UnsafeOnCompleted(resume);
        return false;
    }

    /// <summary>A failed task fails the routine too.</summary>
    static bool IsOver(Task task)
    {
        if (task.IsFaulted) task.GetAwaiter().GetResult();
        return task.IsCompleted;
    }

    void Fail(Exception error)
    {
        Stop();
        Log.Exception(error, owner);
    }
}
