/// <summary>Reports how the player stands, and how a stage ended that nobody was there to end.</summary>
public static class AppEventHelper
{
    public static void SendStateInfoAppEvent() => LogManager.STATE_INFO(ItemSystem.GetAmount(eItem.GOLD), PDManager.Data.SeasonPass.Level);

    /// <summary>The game was closed in the middle of a stage. What was reached in it is lost.</summary>
    public static void SendAppEventStageEndForceQuit()
    {
        var record = PDManager.Data.Stage;
        LogManager.STAGE_END(
            "fail", 0, "ForceQuit", record.FailStackCount + 1, record.FailStackCountThisSession + 1, 0, (int)ItemSystem.GetAmount(eItem.WINNING_STREAK),
            0, 0, 0, 0, 0, 0, 0, 0, 0, "", 0, ItemSystem.GetAmount(eItem.GOLD));
    }
}
