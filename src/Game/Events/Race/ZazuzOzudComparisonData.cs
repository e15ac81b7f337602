/// <summary>A racer at two moments: the way between them is what the player has missed.</summary>
public sealed record ZazuzOzudComparisonData(ZazuzOzudSnapshot First, ZazuzOzudSnapshot Second)
{
    public int Index => First.Index;
}
