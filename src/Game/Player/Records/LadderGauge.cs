namespace Vov;

/// <summary>What a gauge shows of a reward ladder: the points inside the current level, and how many lead to the next.</summary>
sealed class LadderGauge
{
    public int MaxLevel { get; private set; }
    public int TrimedPoint { get; private set; }
    public int NeedPoint { get; private set; }

    public void Update(IEnumerable<EventMilestoneReward?> ladder, int level, int points)
    {
        var rows = ladder.OfType<EventMilestoneReward>().ToList();
        MaxLevel = rows.Count == 0 ? 0 : rows.Max(row => row.Order);
        TrimedPoint = 0;
        // At the top the gauge keeps the length of the last level.
        if (level >= MaxLevel) return;
        var start = rows.Find(row => row.Order == level)?.RequiredPoint ?? 0;
        TrimedPoint = points - start;
        NeedPoint = rows.Find(row => row.Order == level + 1) is { } next ? next.RequiredPoint - start : 0;
    }

    public void Clear() => MaxLevel = TrimedPoint = NeedPoint = 0;
}
