using Brasswick.gRPC;

namespace Vov;

/// <summary>All records of the player. The server keeps each as the text of an inventory row of its own.</summary>
public sealed class PlayerData
{
    /// <summary>The inventory row of each record, and how a fresh one is made.</summary>
    static readonly Dictionary<eUserData, (eItem Row, Func<IPlayerDataBase> Make)> kinds = new()
    {
        [eUserData.Info] = (eItem.USER_DATA_INFO, () => new PlayerInfo()),
        [eUserData.Stage] = (eItem.USER_DATA_STAGE, () => new PlayerStage()),
        [eUserData.Periodic] = (eItem.USER_DATA_PERIODIC, () => new PlayerPeriodic()),
        [eUserData.Shop] = (eItem.USER_DATA_SHOP, () => new PlayerShop()),
        [eUserData.EventSchedule] = (eItem.USER_DATA_EVENT_SCHEDULE, () => new PlayerEventSchedule()),
        [eUserData.SeasonPass] = (eItem.USER_DATA_SEASON_PASS, () => new PlayerSeasonPass()),
        [eUserData.MileStone] = (eItem.USER_DATA_MILESTONE, () => new PlayerMileStone()),
        [eUserData.Competition] = (eItem.USER_DATA_COMPETITION, () => new PlayerCompetition()),
        [eUserData.Attendance] = (eItem.USER_DATA_ATTENDANCE, () => new PlayerAttendance()),
        [eUserData.Tutorial] = (eItem.USER_DATA_TUTORIAL, () => new PlayerTutorial()),
        [eUserData.Jetpack] = (eItem.USER_DATA_JETPACK, () => new PlayerJetpack()),
        [eUserData.Race] = (eItem.USER_DATA_RACE, () => new PlayerRace()),
        [eUserData.VideoBonus] = (eItem.USER_DATA_VIDEOBONUSE, () => new PlayerVideoBonus()),
    };

    readonly SortedDictionary<eUserData, IPlayerDataBase> _dic = new(kinds.ToDictionary(kind => kind.Key, kind => kind.Value.Make()));

    public PlayerInfo Info => (PlayerInfo)_dic[eUserData.Info];
    public PlayerStage Stage => (PlayerStage)_dic[eUserData.Stage];
    public PlayerPeriodic Periodic => (PlayerPeriodic)_dic[eUserData.Periodic];
    public PlayerShop Shop => (PlayerShop)_dic[eUserData.Shop];
    public PlayerEventSchedule EventSchedule => (PlayerEventSchedule)_dic[eUserData.EventSchedule];
    public PlayerSeasonPass SeasonPass => (PlayerSeasonPass)_dic[eUserData.SeasonPass];
    public PlayerMileStone MileStone => (PlayerMileStone)_dic[eUserData.MileStone];
    public PlayerCompetition Competition => (PlayerCompetition)_dic[eUserData.Competition];
    public PlayerAttendance Attendance => (PlayerAttendance)_dic[eUserData.Attendance];
    public PlayerTutorial Tutorial => (PlayerTutorial)_dic[eUserData.Tutorial];
    public PlayerJetpack Jetpack => (PlayerJetpack)_dic[eUserData.Jetpack];
    public PlayerRace Race => (PlayerRace)_dic[eUserData.Race];
    public PlayerVideoBonus VideoBonus => (PlayerVideoBonus)_dic[eUserData.VideoBonus];

    /// <summary>All records, in the order of their numbers.</summary>
    public IReadOnlyDictionary<eUserData, IPlayerDataBase> Dic => _dic;

    /// <summary>Replaces a record by the one that a text holds. An empty text leaves the fresh one.</summary>
    /// <exception cref="InvalidDataException">The text is damaged; the record stays.</exception>
    public void OverrideData(eUserData type, string rawString)
    {
        if (rawString == "" || !_dic.TryGetValue(type, out var record)) return;
        try
        {
            _dic[type] = StoredText.Read(record.GetType(), rawString) ?? record;
        }
        catch (Exception error)
        {
            throw new InvalidDataException($"The player's record {type} can't be read.", error);
        }
    }

    /// <summary>The row that keeps a record.</summary>
    public static InventoryData? GetInventoryData(eUserData type) =>
        kinds.TryGetValue(type, out var kind) && InventoryInMemory.Instance.TryGetInventoryData((uint)kind.Row, out var row) ? row : null;

    public string GetSerializedData(eUserData type) => _dic.TryGetValue(type, out var record) ? StoredText.Write(record) : "";

    public void InitializeData()
    {
        foreach (var record in _dic.Values) record.InitData();
    }

    public void CreatePlayerData()
    {
        foreach (var record in _dic.Values) record.CreateData();
    }
}
