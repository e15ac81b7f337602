namespace Server;

/// <summary>What a developer can set from outside the program. Everything left out stays as it is.</summary>
sealed record Order
{
    /// <summary>Takes the place of all faults set.</summary>
    public IReadOnlyList<Fault>? Faults { get; init; }
    /// <summary>Seconds added to the clock.</summary>
    public long? Clock { get; init; }
    public bool? Maintenance { get; init; }
    public int? UpdateStatus { get; init; }
    public bool EndSessions { get; init; }
    public bool CutStreams { get; init; }
    public uint? Ban { get; init; }
    public uint? Unregister { get; init; }
    public ItemOrder? SetItem { get; init; }

    public async Task Obey(FaultRules faults, ServerClock clock, Switches switches)
    {
        if (Faults is not null)
        {
            faults.Clear();
            foreach (var fault in Faults) faults.Add(fault);
        }
        clock.Offset = Clock ?? clock.Offset;
        switches.Maintenance = Maintenance ?? switches.Maintenance;
        switches.UpdateStatus = UpdateStatus ?? switches.UpdateStatus;
        if (EndSessions) await switches.EndSessions();
        if (CutStreams) switches.CutStreams();
        if (Ban is { } banned) await switches.Ban(banned);
        if (Unregister is { } gone) await switches.Unregister(gone);
        if (SetItem is { } item) await switches.SetItem(item.Uid, item.Item, item.Count, item.Metadata);
    }

    internal sealed record ItemOrder(uint Uid, int Item, uint? Count = null, string? Metadata = null);
}
