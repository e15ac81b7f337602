using System.Text.Json.Serialization;

namespace Server;

/// <summary>The ways in which a call can go wrong.</summary>
[JsonConverter(typeof(JsonStringEnumConverter<FaultEffect>))]
public enum FaultEffect
{
    /// <summary>The call counts, its answer never comes.</summary>
    DropAnswer,
    /// <summary>As if the call had never arrived.</summary>
    DropRequest,
    /// <summary>The answer comes late.</summary>
    Delay,
    /// <summary>The call is refused with a result code.</summary>
    Refuse,
    /// <summary>The call fails with a gRPC status.</summary>
    Status,
    /// <summary>The call counts rightly, but its answer tells a wrong count.</summary>
    Alter,
    /// <summary>The answer has no status.</summary>
    NoStatus,
    /// <summary>The answer has no inventory flow.</summary>
    NoFlow,
}
