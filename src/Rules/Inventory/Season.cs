namespace Design.Rules;

/// <summary>One season of a live event: from its first to its last second, in Unix seconds.</summary>
public sealed record Season(eGameEventType Event, int Number, uint Start, uint End)
{
    public uint Length => End - Start;
}
