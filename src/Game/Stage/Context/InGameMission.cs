namespace Dunnick.InGame;

/// <summary>One goal of a stage: how many props of a kind are to be collected.</summary>
public sealed class InGameMission(int index, PropType propType, int count)
{
    public int MissionIndex { get; } = index;
    public PropType PropType { get; } = propType;
    public int MissionCount { get; } = count;
    public int CurrentCount { get; set; }

    public int Remaining => MissionCount - CurrentCount;
    public bool IsComplete => CurrentCount >= MissionCount;
}
