/// <summary>Whether several units of an item share one inventory row.</summary>
public enum eItemStackType
{
    STACK = 1,
    UNSTACK = 2,
}
