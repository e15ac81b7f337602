using Radu.Velmo.V1;

namespace Brasswick.gRPC;

/// <summary>One amount of an inventory flow, whether it comes or goes.</summary>
readonly struct FlowLine
{
    readonly InventoryReward? _reward;
    readonly InventoryConsume? _consume;

    FlowLine(InventoryReward reward) => _reward = reward;
    FlowLine(InventoryConsume consume) => _consume = consume;

    public string Id => _reward?.Id ?? _consume!.Id;

    public uint ItemId => _reward?.ItemId ?? _consume!.ItemId;

    public long Change => _reward?.ChangeCount ?? -(long)_consume!.ChangeCount;

    /// <summary>The row's count after the call.</summary>
    public uint AfterCount => _reward?.AfterCount ?? _consume!.AfterCount;

    public static IEnumerable<FlowLine> Of(BaseInventoryFlowData flow) =>
        flow.Rewards.Select(reward => new FlowLine(reward)).Concat(flow.Consumes.Select(consume => new FlowLine(consume)));

    /// <summary>A count with this line on top: never below nothing.</summary>
    public uint After(uint count) => Sum(count, Change);

    public void SetAfterCount(uint count)
    {
        if (_reward != null) _reward.AfterCount = count;
        else _consume!.AfterCount = count;
    }

    public static uint Sum(uint count, long change) => (uint)Math.Clamp(count + change, 0, uint.MaxValue);
}
