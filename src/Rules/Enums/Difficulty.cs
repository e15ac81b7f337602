/// <summary>Difficulty of a stage.</summary>
public enum Difficulty
{
    None = 0,
    Normal = 1,
    Hard = 2,
    VeryHard = 3,
}
