using Engine;
using Zanth.Utils;

/// <summary>Keys of the asset catalogue for things that are named by a member of an enumeration. What has no template has an empty key.</summary>
public static class AddressableKeyMapping
{
    static readonly Dictionary<ePopupType, string> popups = new()
    {
        [ePopupType.NONE] = "LobbyLivesBuy/PopupLobbyLives",
        [ePopupType.TOAST] = "Toast/PopupToast",
        [ePopupType.LOBBY_START] = "LobbyStart/PopupLobbyStart",
        [ePopupType.BATTLE_END] = "BattleEnd/PopupBattleEnd",
        [ePopupType.BATTLE_CLEAR] = "BattleClear/PopupBattleClear",
        [ePopupType.BATTLE_FAIL] = "BattleFail/PopupBattleFail",
        [ePopupType.CONTENT_INTRODUCE] = "ContentIntroduce/PopupContentIntroduce",
        [ePopupType.PAUSE] = "Pause/PopupPause",
        [ePopupType.BATTLE_TIME_ALERT] = "BattleTimeAlert/PopupBattleTimeAlert",
        [ePopupType.LOBBY_BOOSTER_BUY] = "BoosterBuy/PopupBoosterBuy",
        [ePopupType.SETTING] = "LobbySetting/PopupLobbySetting",
        [ePopupType.PROFILE_EDIT] = "LobbyProfile/PopupLobbyProfile_Edit",
        [ePopupType.COMMON] = "Common/PopupCommon",
        [ePopupType.LOBBY_HEART_BUY] = "LobbyLivesBuy/PopupLobbyLivesBuy",
        [ePopupType.PAUSE_EXIT] = "PauseExit/PopupPause_Exit",
        [ePopupType.SEASON_PASS] = "Pass/PopupLobbyPass",
        [ePopupType.SEASON_PASS_GUIDE] = "Pass/PopupLobbyPass_Info",
        [ePopupType.SEASON_PASS_CLOSE] = "Pass/PopupLobbyPass_Close",
        [ePopupType.SEASON_PASS_CLOSE_REWARD] = "Pass/PopupLobbyPass_CloseReward",
        [ePopupType.SEASON_PASS_CHEST_REWARD] = "Pass/PopupLobbyPass_ChestReward",
        [ePopupType.MILESTONE_INTRO] = "LobbyMilestone/PopupLobbyMilestone_01",
        [ePopupType.MILESTONE] = "LobbyMilestone/PopupLobbyMilestone_02",
        [ePopupType.MILESTONE_GUIDE] = "LobbyMilestone/PopupLobbyMilestone_Info",
        [ePopupType.COMPETITION] = "LobbyChallenge/PopupLobbyChallenge_02",
        [ePopupType.COMPETITION_GUIDE] = "LobbyChallenge/PopupLobbyChallenge_Info",
        [ePopupType.COMPETITION_START] = "LobbyChallenge/PopupLobbyChallenge_01",
        [ePopupType.COMPETITION_REWARD] = "LobbyChallenge/PopupLobbyChallenge_Reward",
        [ePopupType.COMPETITION_LOADING] = "LobbyChallenge/PopupLobbyChallenge_Loading",
        [ePopupType.ATTENDANCE] = "LobbyDaily/PopupLobbyDaily",
        [ePopupType.LOGIN] = "LobbySetting/PopupLobbySetting_Save",
        [ePopupType.LOGIN_RESULT] = "LobbySetting/PopupLobbySetting_Account",
        [ePopupType.DELETE_ACCOUNT] = "LobbySetting/PopupLobbySetting_Delete",
        [ePopupType.ACCOUNT_RESTORE] = "RestoreAccount/PopupLobbySetting_Delete",
        [ePopupType.SEASON_PASS_BUY] = "Pass/PopupLobbyPass_Buy",
        [ePopupType.SEASON_PASS_INTRO] = "Pass/PopupLobbyPass_Start",
        [ePopupType.LOBBY_START_INTRO] = "LobbyStart/PopupLobbyStart_StreakBox_Info",
        [ePopupType.NICKNAME] = "LobbyProfile/PopupName",
        [ePopupType.SHOP] = "Shop/PopupShop",
        [ePopupType.PACK_UNLOCK] = "PackUnlock/PopupPackUnlock",
        [ePopupType.SHOP_REWARD] = "Shop/PopupShopReward",
        [ePopupType.PURCHASE_RESULT] = "Common/PopupPurchaseResult",
        [ePopupType.REVIEW] = "Review/PopupReview",
        [ePopupType.AD_CHOICE] = "ADS/PopupADS_01",
        [ePopupType.AD_BUY] = "ADS/PopupADS_02",
        [ePopupType.RACE_INTRO] = "LiveOps_ZazuzOzud/PopupLiveOpsZazuzOzud_01",
        [ePopupType.RACE] = "LiveOps_ZazuzOzud/PopupLiveOpsZazuzOzud_02",
        [ePopupType.BOXCONTENTTOOLTIP] = "PopupBoxContentTooltip/PopupBoxContentTooltip",
        [ePopupType.JETPACK] = "LiveOps_Hero/PopupLiveOpsHero_01",
        [ePopupType.JETPACK_GUIDE] = "LiveOps_Hero/PopupLiveOpsHero_Info",
        [ePopupType.TUTORIAL_ORDER] = "Tutorial/PopupTutorial_Order",
        [ePopupType.LEVEL_BOX] = "Lobby_LevelChest/PopupLevelChest",
        [ePopupType.LEVEL_BOX_REWARD] = "Lobby_LevelChest/PopupLevelChectOpen",
    };

    static readonly Dictionary<PropType, string> specialProps = new()
    {
        [PropType.Booster_Rocket] = "Booster_rocket",
        [PropType.Booster_Time] = "Booster_time_new",
        [PropType.Booster_Rocket_AD] = "Booster_rocket_AD",
        [PropType.Ticket_1] = "Collection_red",
        [PropType.Ticket_2] = "Collection_green",
        [PropType.Ticket_3] = "Collection_blue",
        [PropType.Ticket_4] = "Collection_purple",
    };

    public static string GetPopupAddress(ePopupType type) => popups.TryGetValue(type, out string? name) ? $"Popup/{name}{TemplateAttribute.Suffix}" : "";

    public static string ParseToPropAddress(PropType type)
    {
        if (specialProps.TryGetValue(type, out string? name)) return $"Item/{name}{TemplateAttribute.Suffix}";
        return type is PropType.None or PropType.P9999_Error || !Enum.IsDefined(type) ? "" : $"Props/{type.ToEnumString()}{TemplateAttribute.Suffix}";
    }

    /// <summary>Every prop that has a template, in the order of their keys.</summary>
    public static PropType[] GetAllPropIds() =>
        [.. Enum.GetValues<PropType>().Where(type => ParseToPropAddress(type).Length > 0).OrderBy(ParseToPropAddress, StringComparer.Ordinal)];

    /// <summary>Tiles have no templates of their own.</summary>
    public static string GetTileGuid(string tileId) => "";
}
