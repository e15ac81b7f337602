namespace Server.State;

/// <summary>What one player owns: one row for each item.</summary>
sealed class Inventory(Database database, uint uid)
{
    readonly Dictionary<int, Row?> rows = [];

    public uint Count(eItem item) => Read((int)item)?.Count ?? 0;

    /// <summary>The row of an item as it was before the call.</summary>
    public ItemState? Read(int item) => Find(item) is { } row ? new ItemState(row.Count, row.Metadata) : null;

    /// <summary>All rows in the order of their creation.</summary>
    public List<PlayerInventoryInfo> List(int skip, int take) => database.List(
        $"SELECT id, item, count, metadata FROM inventory WHERE uid = {uid} ORDER BY id LIMIT {take} OFFSET {skip}",
        row => new PlayerInventoryInfo
        {
            Id = row.GetString(0),
            ItemId = (uint)row.GetInt64(1),
            Count = (uint)row.GetInt64(2),
            Metadata = row.GetString(3),
        });

    public int RowCount => (int)database.Number($"SELECT count(*) FROM inventory WHERE uid = {uid}");

    /// <summary>Makes the rows fit for the rules of today, whatever version and whatever clock has written them.</summary>
    public void Refresh(DesignTables tables, Ids ids, uint now)
    {
        AddMissingRows(tables, ids);
        foreach (var (item, text) in database.List($"SELECT item, metadata FROM inventory WHERE uid = {uid} AND item < {(int)eItem.USER_DATA_INFO}",
            row => (row.GetInt32(0), row.GetString(1))))
            if (WrongClock.Correct(item, text, now) is var corrected && corrected != text) SetText(item, corrected);
        rows.Clear();
    }

    // Nobody can be given an item without a row.
    void AddMissingRows(DesignTables tables, Ids ids)
    {
        var owned = database.List($"SELECT item FROM inventory WHERE uid = {uid}", row => row.GetInt32(0)).ToHashSet();
        foreach (var item in tables.ServerItem.All)
        {
            if (owned.Contains(item.ItemId) || item.MainType is not (eItemMainType.CURRENCY or eItemMainType.POINT or eItemMainType.INFO
                or eItemMainType.BENEFIT or eItemMainType.USER_DATA)) continue;
            // Fewer hearts than the maximum, without a charge that runs, would never fill up.
            var isHeart = item.Type == eItem.HEART;
            var count = isHeart ? (uint)tables.Whole(eOption.HEART_MAX_COUNT) : item.InitCount.FirstOrDefault();
            var metadata = isHeart ? Metadata.Write(new HeartRecord()) : item.InitMetadata.FirstOrDefault() ?? "{}";
            database.Execute($"INSERT INTO inventory (uid, item, id, count, metadata) VALUES ({uid}, {item.ItemId}, {ids.Next()}, {count}, {metadata})");
        }
    }

    /// <summary>Writes what a call did, and tells it as the client wants to hear it.</summary>
    public BaseInventoryFlowData Apply(InventoryFlow flow)
    {
        var told = new BaseInventoryFlowData();
        foreach (var line in flow.Rewards)
        {
            SetCount(line);
            told.Rewards.Add(new InventoryReward { Id = Find(line.ItemId)!.Id, ItemId = (uint)line.ItemId, ChangeCount = line.Change, AfterCount = line.After });
        }
        foreach (var line in flow.Consumes)
        {
            SetCount(line);
            told.Consumes.Add(new InventoryConsume { Id = Find(line.ItemId)!.Id, ItemId = (uint)line.ItemId, ChangeCount = line.Change, AfterCount = line.After });
        }
        foreach (var (item, text) in flow.Changes)
        {
            SetText(item, text);
            told.Changes.Add(new InventoryChange { Id = Find(item)!.Id, ItemId = (uint)item, Metadata = text });
        }
        return told;
    }

    void SetCount(InventoryFlow.Line line) =>
        database.Execute($"UPDATE inventory SET count = {line.After} WHERE uid = {uid} AND item = {line.ItemId}");

    void SetText(int item, string text) =>
        database.Execute($"UPDATE inventory SET metadata = {text} WHERE uid = {uid} AND item = {item}");

    Row? Find(int item)
    {
        if (rows.TryGetValue(item, out var row)) return row;
        return rows[item] = database.First($"SELECT id, count, metadata FROM inventory WHERE uid = {uid} AND item = {item}",
            found => new Row(found.GetString(0), (uint)found.GetInt64(1), found.GetString(2)));
    }

    sealed record Row(string Id, uint Count, string Metadata);
}
