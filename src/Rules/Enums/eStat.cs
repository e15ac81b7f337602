/// <summary>Stats that design data can name.</summary>
public enum eStat
{
    NONE = 0,
    ATK = 100001,
}
