/// <summary>Why a stage was lost.</summary>
public enum eFailType
{
    NONE,
    TIMEOUT,
    /// <summary>The rack is full.</summary>
    BOMB,
    QUIT,
}
