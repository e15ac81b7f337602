namespace Server;

/// <summary>The faults that are set; the first that fits a call is used up by it.</summary>
public sealed class FaultRules
{
    readonly Lock turn = new();
    readonly List<Fault> faults = [];
    int withheld;

    /// <summary>Whether somebody waits at this moment for an answer that never comes.</summary>
    public bool IsAnswerWithheld => Volatile.Read(ref withheld) > 0;

    public void Add(Fault fault)
    {
        lock (turn) faults.Add(fault);
    }

    public void Add(string rpc, FaultEffect effect, int times = 1, int value = 0, int item = 0) => Add(new Fault(rpc, effect, times, value, item));

    public void Clear()
    {
        lock (turn) faults.Clear();
    }

    /// <summary>Until whoever asked gives up.</summary>
    internal async Task Withhold(CancellationToken end)
    {
        Interlocked.Increment(ref withheld);
        await Task.Delay(Timeout.Infinite, end).ContinueWith(_ => { }, TaskScheduler.Default);
        Interlocked.Decrement(ref withheld);
    }

    internal Fault? Take(string rpc)
    {
        lock (turn)
        {
            var index = faults.FindIndex(fault => fault.Rpc == "*" || fault.Rpc == rpc);
            if (index < 0) return null;
            var fault = faults[index];
            if (fault.Times > 1) faults[index] = fault with { Times = fault.Times - 1 };
            else faults.RemoveAt(index);
            return fault;
        }
    }
}
