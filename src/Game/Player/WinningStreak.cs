/// <summary>Levels won in a row, as far as that brings something.</summary>
static class WinningStreak
{
    public static int Most => Facade.Spec.TWinningStreak.All.Max(row => row.count);
    public static int Length => Math.Min((int)ItemSystem.GetAmount(eItem.WINNING_STREAK), Most);
}
