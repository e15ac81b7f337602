using System.Globalization;
using Brasswick.Analytics;
using Dunnick.Common;
using Engine;
using KR315.gRPC.Velmo;

// How the player stands.
public static partial class LogManager
{
    /// <summary>Brings up to date what every report says about the player. Before the records are there it stays as it is.</summary>
    public static void SetCustomFixedValue()
    {
        if (!PDManager.Inst.IsInitialized) return;
        var (player, shop, stage) = (PDManager.Data.Info, PDManager.Data.Shop, PDManager.Data.Stage);
        Set("user_id", GrpcManager.Uid);
        Set("player_id", GrpcManager.Uid);
        Set("server", "WW");
        Set("pay_count", shop.PayCount);
        Set("pay_amount", shop.GetTotalPurchasePrice().ToString("N2", CultureInfo.InvariantCulture));
        Set("ad_count", 0);
        Set("total_play_time", player.TotalPlaySec / 60);
        Set("total_session_count", player.TotalSessionCount);
        Set("daily_visit_count", player.DailyVisitCount);
        Set("best_stage", stage.NextStage);
        Set("current_stage", Facade.IsGameStart ? Facade.stage : 0);
        Set("time_stamp_day", (int)DateTimeOffset.FromUnixTimeMilliseconds(Time.Clock.UtcMilliseconds).ToLocalTime().DayOfWeek);
        Set("current_spec_id", GrpcManager.Instance.Spec.CurrentGameSpecVersion);
        Set("ab_test_tag", ABTestWrapper.Inst.GetGroup());
        Set("current_coin", ItemSystem.GetAmount(eItem.GOLD));
        Set("current_heart", ItemSystem.GetAmount(eItem.HEART));

        static void Set(string name, object value) => BwzEvent.SetCustomFixedValue(name, value);
    }
}
