using System.Text.Json.Serialization;

namespace Design.Rules;

/// <summary>The text of the heart row.</summary>
public sealed record HeartRecord
{
    /// <summary>When the running charge of a heart started; 0: none runs.</summary>
    public uint HeartChargeStartedAt { get; init; }
    public uint InfiniteStartedAt { get; init; }
    public uint InfiniteDuration { get; init; }
    public IReadOnlyList<HeartCapRecord> CountMaxBuffList { get; init; } = [];

    /// <summary>While it runs, a stage costs no heart.</summary>
    [JsonIgnore]
    public TimeWindow Infinite
    {
        get => new(InfiniteStartedAt, InfiniteDuration);
        init => (InfiniteStartedAt, InfiniteDuration) = value;
    }
}
