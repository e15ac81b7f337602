using Engine;

/// <summary>Tells what is in a prize box of the race.</summary>
static class RacePrize
{
    /// <param name="tier">Counted from 1.</param>
    /// <param name="box">Where the bubble points.</param>
    public static async Task Tell(int tier, UIRect box)
    {
        var prize = DataUtility.GetRewardBundle(EventRaceManager.Prize(tier));
        if (prize.rewards.Count > 1 && await PopupManager.Show(ePopupType.BOXCONTENTTOOLTIP) is PopupBoxContentTooltip bubble)
            bubble.SetData(prize, box, isAuto: true, isUp: true);
    }
}
