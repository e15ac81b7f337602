/// <summary>Small pieces of the interface that are used again and again, named like their templates.</summary>
public enum ePoolUi
{
    NONE = -1,
    DroppedItem = 1, SlotBattleMission, NavigationArrow, NavigationLockOn, CellItemViewCommon, SlotBattleSubMission, FX_ItemShow,
    LobbyNextStageDropObject, SoftDropFeedBack, DroppedItem_Milestone, SlotSeasonPass = 11, Tutorial_First_Swipe,
    Tutorial_SpeechBubble_Dialogue = 14, Tutorial_Pointer, Tutorial_SpeechBubble, FX_MissionCollect, FX_Splash_Failed,
    Tutorial_SpeechBubble_Small_02, Tutorial_SpeechBubble_Dialogue_Tight, END,
}
