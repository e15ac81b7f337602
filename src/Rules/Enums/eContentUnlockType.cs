/// <summary>What unlocks a locked content.</summary>
public enum eContentUnlockType
{
    NONE = -1,
    STAGE_CLEAR = 1,
}
