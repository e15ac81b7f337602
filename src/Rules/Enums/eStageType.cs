/// <summary>Kind of a stage.</summary>
public enum eStageType
{
    STAGE = 1,
}
