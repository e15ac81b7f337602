public sealed partial class ZazuzOzudReward
{
    /// <param name="tier">Counted from 1.</param>
    public void SetReward(int tier)
    {
        var prize = EventRaceManager.Prize(tier).ToArray();
        foreach (var (i, cell) in cells.Index())
        {
            cell.Active = i < prize.Length;
            if (cell.Active) cell.SetData(new((eItem)prize[i].ItemId, prize[i].ItemCount));
        }
    }
}
