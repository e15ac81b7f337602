using MessagePack;

namespace Vov;

/// <summary>How a racer looks to the others.</summary>
[MessagePackObject]
public sealed class RaceProfileInfo
{
    [Key(0)] public int FrameId { get; set; }
    [Key(1)] public int ProfileId { get; set; }
    [Key(2)] public string? NickName { get; set; }
    /// <summary>The uploaded picture; empty when there is none.</summary>
    [Key(3)] public string? SourceId { get; set; }
}
