namespace Design.Rules;

/// <summary>The text of the race row: the player's last race.</summary>
public sealed record RaceRecord
{
    public uint StartedAt { get; init; }
    public uint FailedAt { get; init; }
    public uint ClearedAt { get; init; }
    public bool IsInProgress { get; init; }
    /// <summary>The tier, counted from 0.</summary>
    public uint Stage { get; init; }
    public IReadOnlyList<uint> PersonaIds { get; init; } = [];
    public IReadOnlyList<ProfileRecord> ProfileSources { get; init; } = [];
    public int Seed { get; init; }
    public uint SeasonId { get; init; }
}
