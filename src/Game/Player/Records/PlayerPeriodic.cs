/*
 * Holds timed entries, each found by its id together with its group key. AddData starts an entry,
 * and EachSecond dispatches the completion of those whose time has run out, then drops the ones
 * marked for automatic removal.
 */
using MessagePack;

namespace Vov;

/// <summary>Everything of the player that ends at a certain time: boosts, offers, the day's allowances.</summary>
[MessagePackObject(AllowPrivate = true)]
public sealed partial class PlayerPeriodic : IPlayerDataBase
{
    [Key("_items")] List<PeriodicData> Items { get; set; } = [];

    public void InitData()
    {
        foreach (var item in Items) item.ForgetWrongClock();
    }

    /// <summary>Starts an entry. Nothing when the group has one with this id.</summary>
    public PeriodicData? AddData(int id, ePeriodicKey key, long duration, bool autoRemove)
    {
        if (Exists(id, key)) return null;
        var item = new PeriodicData(id, key, duration, autoRemove);
        Items.Add(item);
        Save();
        return item;
    }

    public bool Exists(int id, ePeriodicKey key) => GetData(id, key) != null;

    public PeriodicData? GetData(int id, ePeriodicKey key)
    {
        foreach (var item in Items)
            if (item.Id == id && item.PeriodicKey == key) return item;
        return null;
    }

    /// <summary>
    /// Should a group hold an id twice, the first entry wins, as in the lookup by id.
    /// </summary>
    public IEnumerable<PeriodicData> GetData(ePeriodicKey key) => Items.Where(item => item.PeriodicKey == key).DistinctBy(item => item.Id);

    public IEnumerable<int> GetDataKeys(ePeriodicKey key) => GetData(key).Select(item => item.Id);

    public bool RemoveData(int id, ePeriodicKey key) => GetData(id, key) is { } item && RemoveData(item);

    /// <summary>
    /// An entry that is not in the list is left uncleared, and no save is requested.
    /// </summary>
    public bool RemoveData(PeriodicData item)
    {
        if (!Items.Remove(item)) return false;
        item.Clear();
        Save();
        return true;
    }

    /// <summary>Tells the ends that have come.</summary>
    internal void EachSecond()
    {
        // FindAll returns a new list, so handlers and RemoveData can change Items while the loop
        // runs.
        foreach (var item in Items.FindAll(item => item is { IsAwaited: true, LeftTime: 0 }))
        {
            item.OnComplete.Dispatch();
            item.Clear();
            // An entry without AutoRemove stays listed, and AddData refuses its id until it is
            // removed. If a handler has already removed the entry, RemoveData returns false and
            // the immediate save is left out.
            if (item.AutoRemove && RemoveData(item)) PDManager.SaveImmediately();
        }
    }

    static void Save() => PDManager.RequestSave(eUserData.Periodic);
}
