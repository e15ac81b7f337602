namespace Design.Rules;

/// <summary>The text of the competition row: the player's last run.</summary>
public sealed record CompetitionRecord
{
    public uint StartedAt { get; init; }
    public uint ClearedAt { get; init; }
    public uint FailedAt { get; init; }
    public bool IsInProgress { get; init; }
    /// <summary>How many players are left after each win.</summary>
    public IReadOnlyList<uint> OpponentCountPerStage { get; init; } = [];
    public IReadOnlyList<uint> ProfileSeed { get; init; } = [];
    public IReadOnlyList<ProfileRecord> ProfileSources { get; init; } = [];
}
