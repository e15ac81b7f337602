using Design.Rules;
using Radu.Velmo.V1;

namespace Brasswick.gRPC;

/// <summary>
/// Keeps the inventory right while calls are on their way. The file holds what the server has said last; the player sees that,
/// with every call on top that the server has not answered yet. So a call and its result are never there without each other,
/// whenever the program ends.
/// </summary>
sealed class InventoryLedger(
    IGrpcOfflineStorageSystem offlineStorageSystem, IGrpcMessageParser messageParser, Func<string, GrpcQueueItem?> findQueueItem)
{
    /// <summary>The server's rows so far, while the whole inventory is being read.</summary>
    Dictionary<string, DBInventory>? _reading;

    static InventoryInMemory Memory => InventoryInMemory.Instance;

    static InventoryDB File => InventoryDB.Instance;

    /// <summary>Shows the inventory without the server: the rows of the file, and what the open calls have made of them.</summary>
    public void Load(IEnumerable<DBInventory> rows)
    {
        var seen = new OrderedDictionary<string, DBInventory>();
        foreach (var row in rows) seen.Add(row.InventoryId, row);
        foreach (var (_, response) in GetOpenCalls(null))
        {
            foreach (var line in FlowLine.Of(response.InventoryFlow!)) seen[line.Id] = Row(seen, line.Id, line.ItemId).Clone(line.AfterCount);
            foreach (var change in response.InventoryFlow!.Changes) seen[change.Id] = Row(seen, change.Id, change.ItemId).Clone(change.Metadata);
        }
        ShowAll(seen.Values);
    }

    public void BeginRead() => _reading = [];

    public void AddRead(string inventoryId, uint itemId, uint count, string metadata)
    {
        if (_reading != null)
            _reading[inventoryId] = new DBInventory
            {
                InventoryId = inventoryId,
                ItemId = itemId,
                Count = count,
                Metadata = metadata == "" ? DBInventory.NoMetadata : metadata,
            };
    }

    public void AbandonRead() => _reading = null;

    /// <summary>Puts the rows read in place of all there were. Nothing has changed until now.</summary>
    /// <param name="order">The ids of the rows: of several rows of an item, the game finds the first.</param>
    public void EndRead(IEnumerable<string> order)
    {
        var rows = new OrderedDictionary<string, DBInventory>();
        foreach (var id in order) rows.TryAdd(id, _reading![id]);
        _reading = null;
        File.ReplaceAll(rows.Values);
        foreach (var change in PredictAgain(null, rows)) rows[change.Id] = Row(rows, change.Id, change.ItemId).Clone(change.Metadata);
        ShowAll(rows.Values);
    }

    /// <summary>The server corrects its own rows alike.</summary>
    static void ShowAll(IEnumerable<DBInventory> rows)
    {
        var now = (uint)new GrpcSyncManifestMetadata().t;
        Memory.ReplaceAll(rows.Select(row => row.Clone(WrongClock.Correct((int)row.ItemId, row.Metadata, now))));
    }

    /// <summary>
    /// The server has accepted a call. What was not predicted the player sees only now: all of it without a prediction, else the texts that
    /// the server alone sets. True when the inventory should be read again: the call has set a text that a later, still open call sets too.
    /// </summary>
    public bool Accept(GrpcQueueItem item, BaseInventoryFlowData flow)
    {
        var rows = Write(flow);
        if (item.GetLocalServerResponseMessage()?.InventoryFlow is not { } predicted) return Show(item, rows, flow.Changes);
        var news = flow.Changes.Where(change => rows.ContainsKey(change.Id) && predicted.Changes.All(known => known.Id != change.Id)).ToList();
        return news.Count > 0 && Show(item, news.DistinctBy(change => change.Id).ToDictionary(change => change.Id, change => rows[change.Id]), news);
    }

    /// <summary>The server has refused a predicted call, or done something else instead: what the player has seen of it goes.</summary>
    public void Correct(GrpcQueueItem item, BaseInventoryFlowData flow)
    {
        var rows = Write(flow);
        var predicted = item.GetLocalServerResponseMessage()?.InventoryFlow ?? new BaseInventoryFlowData();
        foreach (var line in FlowLine.Of(predicted)) rows.TryAdd(line.Id, Known(line.Id, line.ItemId));
        foreach (var change in predicted.Changes) rows.TryAdd(change.Id, Known(change.Id, change.ItemId));
        Show(item, rows, [.. flow.Changes, .. predicted.Changes]);
    }

    /// <summary>Keeps what the server has said. Pages of a running read are older than that.</summary>
    Dictionary<string, DBInventory> Write(BaseInventoryFlowData flow)
    {
        var rows = new Dictionary<string, DBInventory>();
        foreach (var line in FlowLine.Of(flow)) rows[line.Id] = Known(line.Id, line.ItemId).Clone(line.AfterCount);
        // A change says nothing about the count, and an empty text nothing at all.
        foreach (var change in flow.Changes.Where(change => change.Metadata != ""))
            rows[change.Id] = (rows.GetValueOrDefault(change.Id) ?? Known(change.Id, change.ItemId)).Clone(change.Metadata);
        if (rows.Count > 0) File.InsertAllOrReplace(rows.Values);
        foreach (var row in rows.Values)
            if (_reading?.ContainsKey(row.InventoryId) == true)
                _reading[row.InventoryId] = row;
        return rows;
    }

    /// <summary>Brings rows as the server has them before the player's eyes, with the open calls on top.</summary>
    bool Show(GrpcQueueItem item, Dictionary<string, DBInventory> rows, IEnumerable<InventoryChange> changes)
    {
        var openChanges = PredictAgain(item.GetRequestId(), rows);
        var changed = changes.Select(change => change.Id).ToHashSet();
        foreach (var row in rows.Values)
            Memory.InsertOrReplace(!changed.Contains(row.InventoryId) && Memory.TryGetInventoryData(row.InventoryId, out var seen) ? row.Clone(seen.Metadata) : row);
        return openChanges.Exists(change => changed.Contains(change.Id));
    }

    /// <summary>
    /// Lays the open calls over new counts, in the order in which they were made, and brings their after-counts up to date: the
    /// server's will be compared with them. Answers the texts they set.
    /// </summary>
    /// <param name="settled">The call that has just been answered; none when the rows are the whole inventory.</param>
    List<InventoryChange> PredictAgain(string? settled, IDictionary<string, DBInventory> rows)
    {
        var changes = new List<InventoryChange>();
        foreach (var (call, response) in GetOpenCalls(settled))
        {
            var flow = response.InventoryFlow!;
            changes.AddRange(flow.Changes);
            var isNew = false;
            foreach (var line in FlowLine.Of(flow))
            {
                // The whole inventory lacks only the rows that open calls have made.
                if (settled != null && !rows.ContainsKey(line.Id)) continue;
                var row = Row(rows, line.Id, line.ItemId);
                rows[line.Id] = row = row.Clone(line.After(row.Count));
                isNew |= line.AfterCount != row.Count;
                line.SetAfterCount(row.Count);
            }
            if (!isNew) continue;
            call.SetLocalServerResponse(response);
            offlineStorageSystem.InsertOrReplace(call);
        }
        return changes;
    }

    /// <summary>The stored calls that have a prediction.</summary>
    IEnumerable<(GrpcOfflineStorageItem Call, IGrpcMessageResponse Response)> GetOpenCalls(string? settled)
    {
        foreach (var id in offlineStorageSystem.GetItemIds())
        {
            if (id == settled || offlineStorageSystem.GetItemById(id) is not { } call) continue;
            var response = findQueueItem(id)?.GetLocalServerResponseMessage()
                ?? call.Deserialize(messageParser, GrpcOfflineStorageItem.MessageType.Response) as IGrpcMessageResponse;
            if (response?.InventoryFlow != null) yield return (call, response);
        }
    }

    /// <summary>A row as the server has it.</summary>
    static DBInventory Known(string id, uint itemId) =>
        File.FindById<DBInventory>(id) ?? (Memory.TryGetInventoryData(id, out var row) ? row.ToRow() : New(id, itemId));

    static DBInventory Row(IDictionary<string, DBInventory> rows, string id, uint itemId) =>
        rows.TryGetValue(id, out var row) ? row : New(id, itemId);

    static DBInventory New(string id, uint itemId) => new() { InventoryId = id, ItemId = itemId };
}
