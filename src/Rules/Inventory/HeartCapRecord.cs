using System.Text.Json.Serialization;

namespace Design.Rules;

/// <summary>Hearts above the normal maximum, and when they count.</summary>
public sealed record HeartCapRecord(uint Count, uint StartedAt, uint Duration)
{
    [JsonIgnore] public TimeWindow Window => new(StartedAt, Duration);
}
