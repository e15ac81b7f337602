using System.Globalization;
using Brasswick.gRPC;
using Design.Rules;
using Engine;
using Zanth.Module;

/// <summary>
/// What calls give and take: the rules that the server has too, and a report of every item in the same breath. Also reads the records
/// that inventory rows keep beside their counts.
/// </summary>
public static class InventoryUtils
{
    static readonly HashSet<string> unreadable = [];

    static InventoryUtils() => StaticState.OnReset(unreadable.Clear);

    static InventoryInMemory Inventory => InventoryInMemory.Instance;

    static uint Now => (uint)TimeSystem.Inst.CurrentUnixTimestamp;

    /// <summary>Gives the player an item, and whatever that means for its kind.</summary>
    /// <param name="at">The occasion. Without both texts nothing is reported.</param>
    public static void Grant(this InventoryChanges changes, eItem item, uint count, string at, string atDetail) =>
        changes.Reporting(at, atDetail, () => changes.Grant((int)item, count));

    /// <summary>Takes an item from the player. Whether there is enough is for the caller to ask first.</summary>
    public static void Take(this InventoryChanges changes, eItem item, uint count, string at, string atDetail) =>
        changes.Reporting(at, atDetail, () => changes.Take((int)item, count));

    /// <summary>Reports every item that a rule gives or takes.</summary>
    public static void Reporting(this InventoryChanges changes, string at, string atDetail, Action rule)
    {
        var (granted, taken) = (changes.Granted.Count, changes.Taken.Count);
        rule();
        if (at == "" || atDetail == "") return;
        foreach (var (itemId, count) in changes.Granted.Skip(granted)) SendItemAppEventEarn((eItem)itemId, count, at, atDetail);
        foreach (var (itemId, count) in changes.Taken.Skip(taken)) SendItemAppEventSpent((eItem)itemId, count, at, atDetail);
    }

    // ---- records --------------------------------------------------------------------------------------------------------

    public static bool IsMetaDataEmpty(InventoryData? row) => row?.Metadata is null or "" or "{}";

    /// <summary>The record of a row. One that is missing or can't be read is a new one.</summary>
    public static T GetMetaData<T>(InventoryData? row) where T : class, new() => Metadata.Read<T>(row?.Metadata, Complain);

    /// <summary>The record of an item that the player has.</summary>
    public static T GetMetaData<T>(eItem item) where T : class, new() =>
        GetMetaData<T>(Inventory.TryGetInventoryData((uint)item, out var row) ? row : null);

    public static string SerializeMetaData<T>(T record) where T : class => Metadata.Write(record);

    /// <summary>Some records are read in every frame: one complaint is enough.</summary>
    static void Complain(string text)
    {
        if (unreadable.Add(text)) Log.Warning(text);
    }

    // ---- reports --------------------------------------------------------------------------------------------------------

    /// <param name="forceType">The kind to report it as, if not the item's own.</param>
    /// <param name="isThere">The inventory has it already.</param>
    public static void SendItemAppEventEarn(
        eItem item, uint count, string at, string atDetail, eItemAppEventType forceType = eItemAppEventType.NONE, bool isThere = false)
    {
        var (amount, free, freeAfter) = GetAppEventAmountOrTime(item, count);
        var before = Held(item) - (isThere ? Math.Min(count, Held(item)) : 0);
        var after = before + count;
        switch (Kind(item, forceType))
        {
            case eItemAppEventType.HARD_CURRENCY: LogManager.HARD_CURRENCY_EARNED(item, amount, before, after, at, atDetail); break;
            case eItemAppEventType.ENERGY: LogManager.ENERGY_EARNED(item, amount, before, after, free, freeAfter, at, atDetail); break;
            case eItemAppEventType.INGAME_ITEM: LogManager.INGAME_ITEM_EARNED(item, amount, before, after, at, atDetail); break;
            case eItemAppEventType.BOOSTER_ITEM: LogManager.BOOSTER_ITEM_EARNED(item, amount, before, after, free, freeAfter, at, atDetail); break;
            case eItemAppEventType.BENEFIT: LogManager.BENEFIT_EARNED(item, amount, before, after, free, freeAfter, at, atDetail); break;
        }
    }

    /// <param name="argA">Of a booster used in a stage: the how manieth it was.</param>
    public static void SendItemAppEventSpent(
        eItem item, uint count, string at, string atDetail, eItemAppEventType forceType = eItemAppEventType.NONE, int argA = 0)
    {
        var (amount, free, freeAfter) = GetAppEventAmountOrTime(item, count);
        var before = Held(item);
        var after = before - Math.Min(count, before);
        switch (Kind(item, forceType))
        {
            case eItemAppEventType.HARD_CURRENCY: LogManager.HARD_CURRENCY_SPENT(item, amount, before, after, at, atDetail); break;
            case eItemAppEventType.ENERGY: LogManager.ENERGY_USED(item, amount, before, after, free, freeAfter, at, atDetail); break;
            case eItemAppEventType.INGAME_ITEM: LogManager.INGAME_ITEM_SPENT(item, amount, before, after, argA, at, atDetail); break;
            case eItemAppEventType.BOOSTER_ITEM: LogManager.BOOSTER_ITEM_USED(item, amount, before, after, free, freeAfter, at, atDetail); break;
        }
    }

    /// <summary>How much of an item, as reports say it. Of a boost: the seconds it brings, and those it runs from now on.</summary>
    public static (string Amount, uint Free, uint FreeAfter) GetAppEventAmountOrTime(eItem item, uint count)
    {
        var row = Row(item);
        var added = count * (uint)row.arg_a;
        TimeWindow? window = (row.MainType, (eItem)row.target_id) switch
        {
            (eItemMainType.BUFF_HEART_MAX, _) => new(Now, Seasons.Open(Facade.Spec.Tables, eGameEventType.SEASON_PASS, Now)?.Left(Now) ?? 0),
            (eItemMainType.BUFF_INF, eItem.HEART) => GetMetaData<HeartRecord>(eItem.HEART).Infinite.Extend(Now, added),
            (eItemMainType.BUFF_INF, eItem.BOOST_TIMEUP or eItem.BOOST_SIZEUP) =>
                GetMetaData<BoosterRecord>((eItem)row.target_id).Infinite.Extend(Now, added),
            (eItemMainType.BUFF_MULT, eItem.MILESTONE_INFO) => GetMetaData<TicketRecord>(eItem.MILESTONE_INFO).Doubled.Extend(Now, added),
            _ => null,
        };
        return window is { } boost ? ("Time", added, (uint)(boost.End - Now)) : (count.ToString(CultureInfo.InvariantCulture), 0, 0);
    }

    static eItemAppEventType Kind(eItem item, eItemAppEventType forceType) =>
        forceType != eItemAppEventType.NONE ? forceType : Row(item).appevent_type;

    static uint Held(eItem item) => Row(item).MainType is eItemMainType.CURRENCY or eItemMainType.INFO ? Inventory.GetState((int)item)?.Count ?? 0 : 0;

    static ServerItem Row(eItem item) => Facade.Spec.Tables.ServerItem[(int)item] ?? throw new InvalidOperationException($"There is no item {item}.");
}
