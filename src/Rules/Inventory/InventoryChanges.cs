namespace Design.Rules;

/// <summary>Collects what one call does to an inventory. Game and server both use it, so that both end with the same counts.</summary>
/// <param name="tables">The design tables to reckon with.</param>
/// <param name="read">What an item's row holds before the call; nothing when the player has no such row.</param>
/// <param name="now">The time of the call in Unix seconds.</param>
/// <param name="unreadable">Told about stored texts that cannot be read.</param>
public sealed class InventoryChanges(DesignTables tables, Func<int, ItemState?> read, uint now, Action<string>? unreadable = null)
{
    const int Heart = (int)eItem.HEART;

    readonly OrderedDictionary<int, uint> rewards = [];
    readonly OrderedDictionary<int, uint> consumes = [];
    readonly OrderedDictionary<int, string> texts = [];
    readonly List<ItemCount> granted = [], taken = [];

    /// <summary>Everything granted so far, one entry for each grant: boxes opened, boosts as the items they came as.</summary>
    public IReadOnlyList<ItemCount> Granted => granted;

    /// <summary>Everything taken so far, one entry for each time.</summary>
    public IReadOnlyList<ItemCount> Taken => taken;

    /// <summary>Gives the player an item, and whatever that means for its kind.</summary>
    public void Grant(int itemId, uint count)
    {
        if (count == 0) return;
        var item = tables.ServerItem[itemId] ?? throw new InvalidOperationException($"There is no item {itemId}.");
        switch (item.MainType)
        {
            // Boxes and boosts count once, however many are given.
            case eItemMainType.BUNDLE:
                foreach (var content in tables.ItemBundle.GetByBundleId(itemId)) Grant(content.ItemId, (uint)content.ItemCount);
                return;
            case eItemMainType.BUFF_INF or eItemMainType.BUFF_MULT:
                ExtendWindow((eItem)item.target_id, (uint)item.arg_a);
                break;
            case eItemMainType.BUFF_HEART_MAX:
                RaiseHeartCap((uint)item.arg_a);
                break;
            default:
                AddReward(itemId, count);
                if (itemId == Heart)
                    SetChargeStart(start => HeartRules.StartAfterGrant(start, count, (uint)tables.Whole(eOption.HEART_CHARGE_INTERVAL_SEC)));
                break;
        }
        granted.Add(new ItemCount(itemId, count));
    }

    /// <summary>Takes an item from the player. Whether there is enough is for the caller to ask first.</summary>
    public void Take(int itemId, uint count)
    {
        if (count == 0) return;
        AddConsume(itemId, count);
        taken.Add(new ItemCount(itemId, count));
        if (itemId == Heart) SetChargeStart(start => HeartRules.StartAfterTake(start, Held(Heart), HeartCap, now));
    }

    /// <summary>A stage begins. Should it be lost, its heart counts as missing since now: a full stock starts its charge already.</summary>
    public void BeginStage()
    {
        if (Held(Heart) == HeartCap) SetChargeStart(_ => now);
    }

    /// <summary>Takes the heart of a lost stage, however long ago that was begun.</summary>
    public void LoseStage()
    {
        var begun = Record<HeartRecord>(Heart).HeartChargeStartedAt;
        Take(Heart, 1);
        if (begun != 0) SetChargeStart(start => Math.Min(start, begun));
    }

    /// <summary>Adds to a count and does nothing else.</summary>
    public void AddReward(int itemId, uint count) => Add(rewards, itemId, count);

    /// <summary>Takes from a count and does nothing else.</summary>
    public void AddConsume(int itemId, uint count) => Add(consumes, itemId, count);

    /// <summary>An item's record as the call has left it so far.</summary>
    public T Record<T>(int itemId) where T : class, new() =>
        texts.TryGetValue(itemId, out var text) ? Metadata.Read<T>(text) : Stored<T>(itemId);

    public void SetRecord<T>(int itemId, T record) where T : class => SetText(itemId, Metadata.Write(record));

    public void SetText(int itemId, string metadata)
    {
        if (read(itemId) is not null) texts[itemId] = metadata;
    }

    /// <summary>The sum of it all: what is given and taken of one item is set against each other.</summary>
    public InventoryFlow ToFlow()
    {
        var up = new List<InventoryFlow.Line>();
        var down = new List<InventoryFlow.Line>();
        foreach (var itemId in rewards.Keys.Union(consumes.Keys))
        {
            var change = (long)rewards.GetValueOrDefault(itemId) - consumes.GetValueOrDefault(itemId);
            var after = (uint)Math.Clamp(Held(itemId) + change, 0, uint.MaxValue);
            if (change != 0) (change > 0 ? up : down).Add(new InventoryFlow.Line(itemId, (uint)Math.Abs(change), after));
        }
        return new InventoryFlow(up, down, [.. texts.Select(text => new InventoryFlow.Text(text.Key, text.Value))]);
    }

    /// <summary>How many of an item the player had before the call.</summary>
    public uint Held(int itemId) => read(itemId)?.Count ?? 0;

    uint HeartCap => HeartRules.Cap(tables, Stored<HeartRecord>(Heart), now);

    T Stored<T>(int itemId) where T : class, new() => Metadata.Read<T>(read(itemId)?.Metadata, unreadable);

    void Add(OrderedDictionary<int, uint> counts, int itemId, uint count)
    {
        if (read(itemId) is null) throw new InvalidOperationException($"The inventory has no row for item {itemId}.");
        counts[itemId] = counts.GetValueOrDefault(itemId) + count;
    }

    void ExtendWindow(eItem target, uint seconds)
    {
        switch (target)
        {
            case eItem.HEART:
                var heart = HeartWithStoredCharge();
                SetRecord(Heart, heart with { Infinite = heart.Infinite.Extend(now, seconds) });
                break;
            case eItem.BOOST_TIMEUP or eItem.BOOST_SIZEUP:
                var booster = Record<BoosterRecord>((int)target);
                SetRecord((int)target, booster with { Infinite = booster.Infinite.Extend(now, seconds) });
                break;
            case eItem.MILESTONE_INFO:
                var tickets = Record<TicketRecord>((int)target);
                SetRecord((int)target, tickets with { Doubled = tickets.Doubled.Extend(now, seconds) });
                break;
        }
    }

    // The pass fills the hearts up to the raised maximum, which holds until its season ends.
    void RaiseHeartCap(uint hearts)
    {
        var missing = (long)hearts + HeartCap - Held(Heart);
        if (missing > 0) Grant(Heart, (uint)missing);
        // A window's last second still counts, and the season is settled in the very second of its end.
        var left = Seasons.Open(tables, eGameEventType.SEASON_PASS, now)?.Left(now) ?? 0;
        SetRecord(Heart, HeartWithStoredCharge() with { CountMaxBuffList = [new HeartCapRecord(hearts, now, Math.Max(left, 1) - 1)] });
    }

    // Boosts leave the charge where it was before the call, also when the call has given hearts already.
    HeartRecord HeartWithStoredCharge() =>
        Record<HeartRecord>(Heart) with { HeartChargeStartedAt = Stored<HeartRecord>(Heart).HeartChargeStartedAt };

    void SetChargeStart(Func<uint, uint> move)
    {
        var heart = Record<HeartRecord>(Heart);
        var start = move(heart.HeartChargeStartedAt);
        if (start != heart.HeartChargeStartedAt) SetRecord(Heart, heart with { HeartChargeStartedAt = start });
    }
}
