using Design.Rules;
using Newtonsoft.Json;
using Radu.Velmo.V1;

namespace Brasswick.gRPC;

/// <summary>
/// Everything that one call will do to the inventory, row by row. The game records what it expects of the server, shows the
/// player the result at once, and the queue compares it with the server's own later.
/// </summary>
public sealed class GrpcInventoryAction : IDisposable
{
    readonly OrderedDictionary<string, RewardActionData> _rewards = [];
    readonly OrderedDictionary<string, ConsumeActionData> _consumes = [];
    readonly OrderedDictionary<string, ChangeActionData> _changes = [];

    static InventoryInMemory Memory => InventoryInMemory.Instance;

    /// <summary>Adds to the row of an item and answers the row's id.</summary>
    public string AddReward(uint itemId, uint changeCount)
    {
        if (!Memory.TryGetInventoryData(itemId, out var row))
            throw new InvalidOperationException(
                $"itemId가 {itemId}에 해당하는 InventoryId가 없습니다. Unique타입을 Reward하는 것이라면 AddReward(uint) 메서드를 사용하세요.");
        Reward(row.InventoryId, itemId, changeCount);
        return row.InventoryId;
    }

    /// <summary>Makes a new row with one of an item, for items that have a row each.</summary>
    public string AddReward(uint itemId)
    {
        var inventoryId = Ulid.NewClientInventoryId();
        Reward(inventoryId, itemId, 1);
        return inventoryId;
    }

    /// <summary>Takes from the row of an item and answers the row's id.</summary>
    public string AddConsume(uint itemId, uint changeCount)
    {
        if (!Memory.TryGetInventoryData(itemId, out var row))
            throw new InvalidOperationException($"itemId가 {itemId}에 해당하는 InventoryId가 없습니다.");
        Consume(row, changeCount);
        return row.InventoryId;
    }

    /// <summary>Takes one from a certain row.</summary>
    public string AddConsume(string inventoryId)
    {
        if (!Memory.TryGetInventoryData(inventoryId, out var row))
            throw new InvalidOperationException($"{inventoryId}에 해당하는 InventoryId가 없습니다.");
        Consume(row, 1);
        return inventoryId;
    }

    /// <summary>Sets a row's metadata; without an id, that of a new row. The last text wins.</summary>
    public void SetChange(string? inventoryId, uint itemId, string metadata)
    {
        var id = string.IsNullOrEmpty(inventoryId) ? Ulid.NewClientInventoryId() : inventoryId;
        _changes[id] = new ChangeActionData(id, itemId, metadata);
    }

    public void SetChange(string? inventoryId, uint itemId, object metadata) => SetChange(inventoryId, itemId, JsonConvert.SerializeObject(metadata));

    /// <summary>Records what the grant rules have worked out. Client and server share them, and so agree to the last count.</summary>
    public void Add(InventoryFlow flow)
    {
        foreach (var line in flow.Rewards) AddReward((uint)line.ItemId, line.Change);
        foreach (var line in flow.Consumes) AddConsume((uint)line.ItemId, line.Change);
        foreach (var text in flow.Changes)
            if (Memory.TryGetInventoryData((uint)text.ItemId, out var row))
                SetChange(row.InventoryId, row.ItemId, text.Metadata);
    }

    public PlayerInventoryDiffRequest ToDiffRequest(string reason) => new()
    {
        Reason = reason,
        Rewards =
        {
            _rewards.Values.Select(reward => new PlayerInventorySetRequestReward
            {
                InventoryId = reward.InventoryId, ItemId = reward.ItemId, Count = reward.ChangeCount,
            }),
        },
        Consumes =
        {
            _consumes.Values.Select(consume => new PlayerInventorySetRequestConsume
            {
                InventoryId = consume.InventoryId, ItemId = consume.ItemId, Count = consume.ChangeCount,
            }),
        },
        Changes =
        {
            _changes.Values.Select(change => new PlayerInventorySetRequestChange
            {
                InventoryId = change.InventoryId, ItemId = change.ItemId, Metadata = change.Metadata,
            }),
        },
    };

    /// <summary>
    /// Does it all to the inventory now, and answers as the server will. Called once. Either everything happens or, when a row is
    /// missing, nothing. It becomes lasting with the call: the queue stores both together.
    /// </summary>
    public T ToLocalResponse<T>() where T : IGrpcMessageResponse, new()
    {
        CombineRewardAndConsume();
        var rows = new OrderedDictionary<string, DBInventory>();
        var flow = new BaseInventoryFlowData();
        SetRewardsToInventoryFlow(flow, rows);
        SetConsumesToInventoryFlow(flow, rows);
        SetChangesToInventoryFlow(flow, rows);
        foreach (var row in rows.Values) Memory.InsertOrReplace(row);
        return new T { Status = ExceptionResponseUtility.GetResponseStatus(ResponseStatusExceptionType.Success), InventoryFlow = flow };
    }

    /// <summary>Empties the action; it can be used again.</summary>
    public void Dispose()
    {
        _rewards.Clear();
        _consumes.Clear();
        _changes.Clear();
    }

    void Reward(string inventoryId, uint itemId, uint count) =>
        _rewards[inventoryId] = new RewardActionData(inventoryId, itemId, count + (_rewards.GetValueOrDefault(inventoryId)?.ChangeCount ?? 0));

    void Consume(InventoryData row, uint count) => _consumes[row.InventoryId] =
        new ConsumeActionData(row.InventoryId, row.ItemId, count + (_consumes.GetValueOrDefault(row.InventoryId)?.ChangeCount ?? 0));

    /// <summary>What is given and taken of one row is set against each other: only the larger side stays.</summary>
    void CombineRewardAndConsume()
    {
        foreach (var (id, reward) in _rewards.ToArray())
        {
            if (!_consumes.TryGetValue(id, out var consume)) continue;
            if (reward.ChangeCount > consume.ChangeCount) _rewards[id] = reward with { ChangeCount = reward.ChangeCount - consume.ChangeCount };
            else _rewards.Remove(id);
            if (consume.ChangeCount > reward.ChangeCount) _consumes[id] = consume with { ChangeCount = consume.ChangeCount - reward.ChangeCount };
            else _consumes.Remove(id);
        }
    }

    void SetRewardsToInventoryFlow(BaseInventoryFlowData flow, IDictionary<string, DBInventory> rows)
    {
        foreach (var reward in _rewards.Values)
        {
            var row = Find(reward.InventoryId, rows) ?? new DBInventory { InventoryId = reward.InventoryId, ItemId = reward.ItemId };
            rows[row.InventoryId] = row = row.Clone(FlowLine.Sum(row.Count, reward.ChangeCount));
            flow.Rewards.Add(new InventoryReward { Id = row.InventoryId, ItemId = row.ItemId, ChangeCount = reward.ChangeCount, AfterCount = row.Count });
        }
    }

    void SetConsumesToInventoryFlow(BaseInventoryFlowData flow, IDictionary<string, DBInventory> rows)
    {
        foreach (var consume in _consumes.Values)
        {
            var row = Find(consume.InventoryId, rows) ?? throw new InvalidOperationException($"{consume.InventoryId}에 해당하는 InventoryId가 없습니다.");
            rows[row.InventoryId] = row = row.Clone(FlowLine.Sum(row.Count, -consume.ChangeCount));
            flow.Consumes.Add(new InventoryConsume { Id = row.InventoryId, ItemId = row.ItemId, ChangeCount = consume.ChangeCount, AfterCount = row.Count });
        }
    }

    void SetChangesToInventoryFlow(BaseInventoryFlowData flow, IDictionary<string, DBInventory> rows)
    {
        foreach (var change in _changes.Values)
        {
            var row = Find(change.InventoryId, rows) ?? new DBInventory { InventoryId = change.InventoryId, ItemId = change.ItemId };
            rows[row.InventoryId] = row = row.Clone(change.Metadata);
            flow.Changes.Add(new InventoryChange { Id = row.InventoryId, ItemId = row.ItemId, Metadata = row.Metadata });
        }
    }

    /// <summary>A row as this action has left it so far.</summary>
    static DBInventory? Find(string inventoryId, IDictionary<string, DBInventory> rows) =>
        rows.TryGetValue(inventoryId, out var changed) ? changed : Memory.TryGetInventoryData(inventoryId, out var seen) ? seen.ToRow() : null;

    /// <summary>Actions that wait for their next use.</summary>
    public static class Pool
    {
        const int MostIdle = 10000;

        static readonly Stack<GrpcInventoryAction> _pool = new(2);

        /// <summary>Lends an action until the handle is released.</summary>
        public static Handle Get(out GrpcInventoryAction action)
        {
            if (!_pool.TryPop(out action!)) action = new GrpcInventoryAction();
            return new Handle(action);
        }

        public readonly struct Handle(GrpcInventoryAction action) : IDisposable
        {
            public void Dispose()
            {
                action.Dispose();
                if (_pool.Count < MostIdle) _pool.Push(action);
            }
        }
    }
}
