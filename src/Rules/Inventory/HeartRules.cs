namespace Design.Rules;

/// <summary>How hearts fill up again.</summary>
public static class HeartRules
{
    /// <summary>The most hearts that come back by themselves.</summary>
    public static uint Cap(DesignTables tables, HeartRecord heart, uint now) =>
        (uint)(tables.Whole(eOption.HEART_MAX_COUNT) + heart.CountMaxBuffList.Where(cap => cap.Window.Runs(now)).Sum(cap => cap.Count));

    /// <summary>Hearts that have come back since the charge started and are still missing.</summary>
    public static uint Due(uint held, uint cap, uint chargeStart, uint now, uint interval) =>
        chargeStart == 0 || held >= cap || now < chargeStart || interval == 0 ? 0 : Math.Min((now - chargeStart) / interval, cap - held);

    /// <summary>A heart that has come back uses up the time it took. What has passed since counts for the next one.</summary>
    public static uint StartAfterReturn(uint chargeStart, uint hearts, uint interval) =>
        chargeStart == 0 ? 0 : chargeStart + hearts * interval;

    /// <summary>A charge starts when a heart leaves a stock that was exactly full.</summary>
    public static uint StartAfterTake(uint chargeStart, uint held, uint cap, uint now) =>
        held == cap && held > 0 ? now : chargeStart;
}
