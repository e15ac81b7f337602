namespace Design.Rules;

/// <summary>The text of the attendance row: the last gift taken.</summary>
public sealed record AttendanceRecord
{
    public string RewardId { get; init; } = "";
    public uint RewardedAt { get; init; }
}
