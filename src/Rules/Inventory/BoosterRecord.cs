using System.Text.Json.Serialization;

namespace Design.Rules;

/// <summary>The text of a pre-stage booster's row.</summary>
public sealed record BoosterRecord
{
    public uint InfiniteStartedAt { get; init; }
    public uint InfiniteDuration { get; init; }

    /// <summary>While it runs, the booster costs nothing.</summary>
    [JsonIgnore]
    public TimeWindow Infinite
    {
        get => new(InfiniteStartedAt, InfiniteDuration);
        init => (InfiniteStartedAt, InfiniteDuration) = value;
    }
}
