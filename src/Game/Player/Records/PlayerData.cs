using Brasswick.gRPC;

namespace Vov;

/// <summary>All records of the player. The server keeps each as the text of an inventory row of its own.</summary>
public sealed class PlayerData
{
    static readonly Dictionary<eUserData, eItem> rows = new()
    {
        [eUserData.Info] = eItem.USER_DATA_INFO,
        [eUserData.Stage] = eItem.USER_DATA_STAGE,
        [eUserData.Periodic] = eItem.USER_DATA_PERIODIC,
        [eUserData.Shop] = eItem.USER_DATA_SHOP,
        [eUserData.EventSchedule] = eItem.USER_DATA_EVENT_SCHEDULE,
        [eUserData.SeasonPass] = eItem.USER_DATA_SEASON_PASS,
        [eUserData.MileStone] = eItem.USER_DATA_MILESTONE,
        [eUserData.Competition] = eItem.USER_DATA_COMPETITION,
        [eUserData.Attendance] = eItem.USER_DATA_ATTENDANCE,
        [eUserData.Tutorial] = eItem.USER_DATA_TUTORIAL,
        [eUserData.Jetpack] = eItem.USER_DATA_JETPACK,
        [eUserData.Race] = eItem.USER_DATA_RACE,
        [eUserData.VideoBonus] = eItem.USER_DATA_VIDEOBONUSE,
    };

    readonly SortedDictionary<eUserData, IPlayerDataBase> _dic = new()
    {
        [eUserData.Info] = new PlayerInfo(),
        [eUserData.Stage] = new PlayerStage(),
        [eUserData.Periodic] = new PlayerPeriodic(),
        [eUserData.Shop] = new PlayerShop(),
        [eUserData.EventSchedule] = new PlayerEventSchedule(),
        [eUserData.SeasonPass] = new PlayerSeasonPass(),
        [eUserData.MileStone] = new PlayerMileStone(),
        [eUserData.Competition] = new PlayerCompetition(),
        [eUserData.Attendance] = new PlayerAttendance(),
        [eUserData.Tutorial] = new PlayerTutorial(),
        [eUserData.Jetpack] = new PlayerJetpack(),
        [eUserData.Race] = new PlayerRace(),
        [eUserData.VideoBonus] = new PlayerVideoBonus(),
    };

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
        if (rawString == "") return;
        try
        {
            _dic[type] = StoredText.Read(_dic[type].GetType(), rawString) ?? _dic[type];
        }
        catch (Exception error)
        {
            throw new InvalidDataException($"The player's record {type} can't be read.", error);
        }
    }

    /// <summary>The row that keeps a record.</summary>
    public static InventoryData? GetInventoryData(eUserData type) =>
        InventoryInMemory.Instance.TryGetInventoryData((uint)rows[type], out var row) ? row : null;

    public string GetSerializedData(eUserData type) => StoredText.Write(_dic[type]);

    public void InitializeData()
    {
        foreach (var record in _dic.Values) record.InitData();
    }

    public void CreatePlayerData()
    {
        foreach (var record in _dic.Values) record.CreateData();
    }
}
