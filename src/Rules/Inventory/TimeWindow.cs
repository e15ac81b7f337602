namespace Design.Rules;

/// <summary>A stretch of time in which something holds; its last second still counts.</summary>
public readonly record struct TimeWindow(uint Start, uint Duration)
{
    public long End => (long)Start + Duration;

    public bool Runs(uint now) => End >= now;

    /// <summary>A running window grows at its end, an ended one begins anew.</summary>
    public TimeWindow Extend(uint now, uint seconds) =>
        Runs(now) ? this with { Duration = Duration + seconds } : new TimeWindow(now, seconds);
}
