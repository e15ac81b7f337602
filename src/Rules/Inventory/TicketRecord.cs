using System.Text.Json.Serialization;

namespace Design.Rules;

/// <summary>The text of the milestone row.</summary>
public sealed record TicketRecord
{
    public uint AppliedStartedAt { get; init; }
    public uint AppliedDuration { get; init; }

    /// <summary>While it runs, tickets count double.</summary>
    [JsonIgnore]
    public TimeWindow Doubled
    {
        get => new(AppliedStartedAt, AppliedDuration);
        init => (AppliedStartedAt, AppliedDuration) = value;
    }
}
