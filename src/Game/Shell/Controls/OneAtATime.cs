using Engine;

/// <summary>Lets one piece of work through at a time. Taps that come meanwhile are lost, so that nothing is reported or paid twice.</summary>
public sealed class OneAtATime
{
    public bool IsBusy { get; private set; }

    public void Run(Func<Task> work)
    {
        if (!IsBusy) RunAlone(work).RunAlone();
    }

    async Task RunAlone(Func<Task> work)
    {
        IsBusy = true;
        try { await work(); }
        finally { IsBusy = false; }
    }
}
