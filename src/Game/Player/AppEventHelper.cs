/// <summary>Reports how the player stands.</summary>
public static class AppEventHelper
{
    public static void SendStateInfoAppEvent() => LogManager.STATE_INFO(ItemSystem.GetAmount(eItem.GOLD), PDManager.Data.SeasonPass.Level);
}
