/// <summary>Group of quests.</summary>
public enum eQuestCategory
{
    MISSION_CENTER = 1,
}
