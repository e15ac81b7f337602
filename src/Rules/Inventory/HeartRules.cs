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

    /// <summary>Every heart gained uses up the charge time of one, so the start may come to lie in the future.</summary>
    public static uint StartAfterGrant(uint chargeStart, uint hearts, uint interval) =>
        chargeStart == 0 ? 0 : chargeStart + hearts * interval;

    /// <summary>A charge starts when a heart leaves a stock that was exactly full.</summary>
    public static uint StartAfterTake(uint chargeStart, uint held, uint cap, uint now) =>
        held == cap && held > 0 ? now : chargeStart;
}
