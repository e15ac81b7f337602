namespace ZazuzOzud;

/// <summary>Which opponent reaches the finish first, and where all of them are then.</summary>
public sealed class FastestTimeResult
{
    public bool Success { get; init; }
    public PersonaFinalState? Winner { get; init; }
    public float TimeToReachTarget { get; init; }
    public int TargetLevel { get; init; }
    public IReadOnlyList<PersonaFinalState> AllParticipantsFinalState { get; init; } = [];
}
