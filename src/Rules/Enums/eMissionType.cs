/// <summary>What a quest counts.</summary>
public enum eMissionType
{
    DAILY_JOIN_GAME = 1,
    STAGE_CLEAR_COUNT = 2,
    STAGE_CLEAR_COUNT_ACC = 3,
}
