using Design.Rules;
using Zanth.Module;

/// <summary>What the lobby says beside the hearts.</summary>
public static class HeartTime
{
    extension(Utils)
    {
        /// <summary>The time that hearts stay endless, the time until the next one comes, or that there are enough.</summary>
        public static void CheckHeartTime(out bool hasTimeBoost, out string heartInfo)
        {
            hasTimeBoost = TimeContentManager.Inst.HasTimeBoost(eTimeBoostType.INF_HEART);
            heartInfo = hasTimeBoost ? PDManager.Data.Periodic.GetData((int)eTimeBoostType.INF_HEART, ePeriodicKey.TIMEBOOST)?.LeftTimeMMSSString ?? ""
                : ItemSystem.GetAmount(eItem.HEART) < TimeContentManager.GetHeartMaxAmount() ? UntilNext().ToLeftTimeStringMMSS()
                : "LobbyHome_Heart_Full".Localize();
        }
    }

    static long UntilNext()
    {
        var interval = (long)SpecCall.Option(eOption.HEART_CHARGE_INTERVAL_SEC);
        var start = InventoryUtils.GetMetaData<HeartRecord>(eItem.HEART).HeartChargeStartedAt;
        return start == 0 ? interval : interval + start - TimeSystem.Inst.CurrentUnixTimestamp;
    }
}
