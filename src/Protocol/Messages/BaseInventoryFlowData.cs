using Brasswick.gRPC;
using Google.Protobuf;

namespace Radu.Velmo.V1;

public sealed partial class BaseInventoryFlowData
{
    /// <summary>
    /// Whether both flows pay and cost the same, to the last count. Row ids, order, metadata and times do not count: this
    /// tells a right prediction of the client from a wrong one.
    /// </summary>
    public bool IsEssentiallyEqual(IMessage? other) =>
        other is BaseInventoryFlowData flow
        && Rewards.AreEquivalent(flow.Rewards, InventoryRewardComparer.Instance)
        && Consumes.AreEquivalent(flow.Consumes, InventoryConsumeComparer.Instance);

    /// <summary>Entries are equal when their keys are; a missing entry equals nothing.</summary>
    public abstract class EntryComparer<T, TKey>(Func<T, TKey> key) : IEqualityComparer<T> where T : class
    {
        public bool Equals(T? x, T? y) => x != null && y != null && EqualityComparer<TKey>.Default.Equals(key(x), key(y));

        public int GetHashCode(T entry) => key(entry)!.GetHashCode();
    }

    public sealed class InventoryRewardComparer() : EntryComparer<InventoryReward, (uint, uint, uint)>(
        reward => (reward.ChangeCount, reward.AfterCount, reward.ItemId))
    {
        public static readonly InventoryRewardComparer Instance = new();
    }

    public sealed class InventoryConsumeComparer() : EntryComparer<InventoryConsume, (uint, uint, uint)>(
        consume => (consume.ChangeCount, consume.AfterCount, consume.ItemId))
    {
        public static readonly InventoryConsumeComparer Instance = new();
    }

    public sealed class InventoryChangeComparer() : EntryComparer<InventoryChange, (string, uint)>(
        change => (change.Id, change.ItemId))
    {
        public static readonly InventoryChangeComparer Instance = new();
    }
}
