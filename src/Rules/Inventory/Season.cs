namespace Design.Rules;

/// <summary>One season of a live event: from its first to its last second, in Unix seconds.</summary>
public sealed record Season(eGameEventType Event, int Number, uint Start, uint End)
{
    /// <summary>Seconds that an open season still has.</summary>
    public uint Left(uint now) => End > now ? End - now : 0;
}
