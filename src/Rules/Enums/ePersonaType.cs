/// <summary>Characters of the simulated race opponents.</summary>
public enum ePersonaType
{
    REGULAR = 1,
    FAST_START = 2,
    FACEMAKER = 3,
    LAST_BOOST = 4,
    LAST_SLOW = 5,
    TEMP_BOOST = 6,
    TURTLE_A = 7,
    TURTLE_B = 8,
    TURTLE_C = 9,
}
