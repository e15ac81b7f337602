namespace Design.Rules;

/// <summary>How another player, or a simulated one, looks.</summary>
public sealed record ProfileRecord
{
    public uint ProfileIndex { get; init; }
    public uint FrameIndex { get; init; }
    public string SourceId { get; init; } = "";
    public string Nickname { get; init; } = "";
}
