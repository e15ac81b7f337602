/// <summary>Main kind of an item: decides what granting it does.</summary>
public enum eItemMainType
{
    CURRENCY = 1,
    POINT = 2,
    BUFF_INF = 3,
    BUFF_MULT = 4,
    BUFF_HEART_MAX = 5,
    INFO = 6,
    BUNDLE = 7,
    BENEFIT = 8,
    USER_DATA = 99,
}
