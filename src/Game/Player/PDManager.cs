using Engine;
using KR315.gRPC.Velmo;
using Vov;
using Zanth.Module;
using Zanth.Pattern;
using Zanth.Utils;

/// <summary>
/// Keeps the player's records: loads them from the inventory and saves what has changed. A change marks its record; whoever has finished
/// something asks for the save, and then everything marked leaves in one call.
/// </summary>
public sealed class PDManager : Singleton<PDManager>, IManager
{
    /// <summary>Records to be saved, in the order in which they were marked.</summary>
    static readonly List<eUserData> _saveRequests = [];

    static bool _isDataLoaded;
    static bool _isNeedSaveImmadiately;
    static readonly Phase saving = new();

    static PDManager() => StaticState.OnReset(() =>
    {
        (_isDataLoaded, _isNeedSaveImmadiately) = (false, false);
        _saveRequests.Clear();
        Data = new();
    });

    /// <summary>The records of the running game. Every load makes new ones: don't keep them over a restart.</summary>
    public static PlayerData Data { get; private set; } = new();

    public bool IsInitialized { get; private set; }

    // ---- loading --------------------------------------------------------------------------------------------------------

    /// <summary>
    /// Writes and reads every record once, aside from the game: the first time of each costs far more than a frame, and the player is looking at a
    /// moving picture.
    /// </summary>
    public static Task Prepare() => Background.Make(() =>
    {
        var sample = new PlayerData();
        foreach (var type in Enum.GetValues<eUserData>()) sample.OverrideData(type, sample.GetSerializedData(type));
        return true;
    });

    /// <summary>
    /// Loads the records, once the inventory is there. False when they are missing or one is damaged: nothing has changed then, and it can
    /// be tried again.
    /// </summary>
    public bool SetPlayerData()
    {
        _isDataLoaded = false;
        try
        {
            Data = LoadUserData();
        }
        catch (Exception error)
        {
            Log.Exception(error);
            return false;
        }
        _isDataLoaded = true;
        // There once, however often this runs: the seconds of earlier records end here.
        TimeSystem.Inst.OnSecond.Add(EachSecond);
        if (IsFirstStart) SetNewUser();
        else SaveImmediatelyAll();
        return true;
    }

    /// <summary>
    /// Nobody has ever saved a record of this player. That holds until the first save is on its way, so a first start that was cut short
    /// begins again.
    /// </summary>
    static bool IsFirstStart => Enum.GetValues<eUserData>().All(type => InventoryUtils.IsMetaDataEmpty(PlayerData.GetInventoryData(type)));

    static PlayerData LoadUserData()
    {
        var data = new PlayerData();
        var rows = data.Dic.Keys.Select(type => (Type: type, Row: PlayerData.GetInventoryData(type))).ToList();
        if (rows.All(record => record.Row == null)) throw new InvalidDataException("The inventory has none of the player's records.");
        foreach (var (type, row) in rows) data.OverrideData(type, row?.Metadata ?? "");
        if (IsFirstStart) data.CreatePlayerData();
        data.InitializeData();
        return data;
    }

    /// <summary>Brings an older save along, then stores all records for the first time.</summary>
    static void SetNewUser()
    {
        Migration.Load();
        DiffForPlayerData(Enum.GetValues<eUserData>());
    }

    static void EachSecond()
    {
        Data.Info.AddTotalPlaySec();
        Data.Periodic.EachSecond();
    }

    // ---- life -----------------------------------------------------------------------------------------------------------

    public bool Initialize()
    {
        ManagerController.Inst.Add(this);
        UserConfig.SaveImmediatelyAll = SaveImmediatelyAll;
        FinalPlayerDataSender.SaveAll.Add(SaveImmediatelyAll);
        StartFrameBasedSave();
        return IsInitialized = true;
    }

    public void Dispose()
    {
        ManagerController.Inst.Remove(this);
        FinalPlayerDataSender.SaveAll.Remove(SaveImmediatelyAll);
        TimeSystem.Inst.OnSecond.Remove(EachSecond);
        (_isDataLoaded, _isNeedSaveImmadiately) = (false, false);
        saving.End();
        IsInitialized = false;
    }

    // ---- saving ---------------------------------------------------------------------------------------------------------

    /// <summary>Marks records that have changed. They leave with the next save that anybody asks for.</summary>
    public static void RequestSave(params ReadOnlySpan<eUserData> listTypes)
    {
        foreach (var type in listTypes) _saveRequests.AddUnique(type);
    }

    /// <summary>Saves what is marked, at the end of this frame.</summary>
    public static void SaveImmediately() => _isNeedSaveImmadiately = true;

    /// <summary>Saves changed records without waiting for the frame's end, for what must be on disk before anything else happens.</summary>
    public static void SaveNow()
    {
        if (_isDataLoaded) SaveMarked();
    }

    public static void SaveImmediatelyAll()
    {
        RequestSave(Enum.GetValues<eUserData>());
        SaveImmediately();
    }

    /// <summary>Starts the loop that saves; an earlier one ends.</summary>
    static void StartFrameBasedSave() => CheckSaveTimerFrameInterval(saving.Begin()).RunAlone();

    static async Task CheckSaveTimerFrameInterval(CancellationToken token)
    {
        while (true)
        {
            await Wait.EndOfFrame(token);
            if (_isNeedSaveImmadiately && _isDataLoaded) SaveMarked();
        }
    }

    static void SaveMarked()
    {
        _isNeedSaveImmadiately = false;
        var types = _saveRequests.ToArray();
        _saveRequests.Clear();
        try
        {
            if (types.Length > 0) DiffForPlayerData(types);
        }
        catch (Exception error)
        {
            Log.Exception(error, "The player's records wait for the next save");
            _saveRequests.InsertRange(0, types.Except(_saveRequests));
        }
    }

    /// <summary>Stores records with one call. It is on disk when this returns, and reaches the server when there is one.</summary>
    static void DiffForPlayerData(IEnumerable<eUserData> types)
    {
        var records = new List<(uint, string)>();
        foreach (var type in types)
            if (PlayerData.GetInventoryData(type) is { } row) records.Add((row.ItemId, Data.GetSerializedData(type)));
            else
            {
                Log.Error($"The inventory has no row for the player's record {type}.");
                RequestSave(type);
            }
        if (records.Count > 0) GrpcManager.Instance.PlayerInventory.DiffAsync(records);
    }
}
