/// <summary>The player's records. The numbers are part of the stored data.</summary>
public enum eUserData
{
    Info = 0,
    Stage = 1,
    Periodic = 2,
    Shop = 3,
    EventSchedule = 4,
    SeasonPass = 5,
    MileStone = 6,
    Competition = 7,
    Attendance = 8,
    Tutorial = 9,
    Jetpack = 10,
    Race = 11,
    VideoBonus = 12,
}
