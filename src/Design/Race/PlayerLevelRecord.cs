namespace ZazuzOzud;

/// <summary>When the player had cleared so many levels of the race, in seconds since its start.</summary>
public sealed class PlayerLevelRecord
{
    public int Level;
    public float ElapsedTime;
}
