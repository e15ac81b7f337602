namespace Server;

/// <summary>The faults that are set; the first that fits a call is used up by it.</summary>
public sealed class FaultRules
{
    readonly Lock turn = new();
    readonly List<Fault> faults = [];

    public void Add(Fault fault)
    {
        lock (turn) faults.Add(fault);
    }

    public void Add(string rpc, FaultEffect effect, int times = 1, int value = 0, int item = 0) => Add(new Fault(rpc, effect, times, value, item));

    public void Clear()
    {
        lock (turn) faults.Clear();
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
