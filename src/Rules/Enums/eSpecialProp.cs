/// <summary>Kind of special prop that a winning streak grants.</summary>
public enum eSpecialProp
{
    NONE = 0,
    Special_Bomb = 1,
    Special_Clock = 2,
    Special_Lightning = 3,
    Special_Fever = 4,
    Special_TNT = 5,
    Special_MileStone_Fuel_Yellow = 6,
    Special_MileStone_Fuel_Red = 7,
    Special_Coin = 8,
}
