/// <summary>Groups of badges that are checked together.</summary>
[Flags]
public enum eRedDotFlag : ulong
{
    NONE = 0,
    SHOP = 1,
    QUEST = 2,
    LIKE_FOLLOW = 4,
    ALL = ulong.MaxValue,
}
