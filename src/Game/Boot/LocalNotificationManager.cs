using Design.Rules;
using Engine;
using Zanth.Module;
using Zanth.Pattern;

/// <summary>Reminds the player of the game while it is in the background: each time anew, and never when it is open.</summary>
public sealed class LocalNotificationManager : SingletonBehaviour<LocalNotificationManager>
{
    const int LastHour = 3600;

    /// <summary>Each kind of reminder; one that fails keeps none of the others back.</summary>
    static readonly Action[] schedulers = [DailyReset, HeartMax, CompetitionReset, CompetitionResetFailWait, SeasonPassReset];

    public override bool IsDontDestroy => true;

    public static bool IsPermitted => Notifications.IsAllowed;

    static long Now => TimeSystem.Inst.CurrentUnixTimestamp;

    protected override void OnFireApplicationPause(bool pauseStatus)
    {
        if (pauseStatus) AddCheckData();
        else ClearNotification();
    }

    public static void ClearNotification() => Notifications.CancelAll();

    /// <summary>Plans everything that is worth a reminder now.</summary>
    public static void AddCheckData()
    {
        if (!PDManager.Inst.IsInitialized || !SplashManager.IsInitialized || !Facade.IsAlarm) return;
        foreach (var schedule in schedulers)
            try { schedule(); }
            catch (Exception error) { Log.Exception(error); }
    }

    /// <param name="force">Shows a player who wants none where to change that.</param>
    public static bool RequestPermission(bool force)
    {
        Log.Info("#Notifications# PermissionRequest");
        if (force && !IsPermitted) AndroidSettingsSystem.OpenAppNotificationSettings();
        return IsPermitted;
    }

    static long UntilNextDay => (long)(TimeSystem.Inst.NextDayUtc10 - TimeSystem.Inst.CurrentTimeUtc10).TotalSeconds;

    static void DailyReset() => Remind("Daily", UntilNextDay);

    /// <summary>Two hearts late, so that nobody comes back to find the last one missing.</summary>
    static void HeartMax()
    {
        uint hearts = ItemSystem.GetAmount(eItem.HEART), most = TimeContentManager.GetHeartMaxAmount();
        long begun = InventoryUtils.GetMetaData<HeartRecord>(eItem.HEART).HeartChargeStartedAt;
        if (hearts >= most || begun == 0 || TimeContentManager.Inst.HasTimeBoost(eTimeBoostType.INF_HEART)) return;
        long wait = begun + (long)SpecCall.Option(eOption.HEART_CHARGE_INTERVAL_SEC) * (most - hearts + 2) - Now;
        if (wait > 0) Remind("HeartMax", wait);
    }

    /// <summary>The end of the season, and a warning three days before.</summary>
    static void SeasonPassReset()
    {
        const long threeDays = 3 * GameTime.SecondsPerDay;
        if (!EventSeasonPassManager.IsUnlocked || !EventSeasonPassManager.Inst.IsOpened) return;
        long left = (long)EventSeasonPassManager.Inst.TimeLeft.TotalSeconds;
        if (left > 0) Remind("SeasonPass_Reset", left);
        if (left > threeDays) Remind("SeasonPass_3_Day_Left", left - threeDays);
    }

    /// <summary>A run's last hour, and the moment at which the next run may begin.</summary>
    static void CompetitionReset()
    {
        var competition = CompetitionManager.Inst;
        bool isRunning = competition.GetState() == CompetitionManager.eState.IN_PROGRESS;
        if (!competition.IsUnlocked || competition.IsInFailTime() || !isRunning && PDManager.Data.Competition.StartedAt < 1) return;
        long wait = isRunning ? competition.SecondsLeft : UntilNextDay;
        if (wait > 0) Remind("Competition_Reset", wait);
        if (wait > LastHour) Remind("Competition_Hour", wait - LastHour);
    }

    static void CompetitionResetFailWait()
    {
        var competition = CompetitionManager.Inst;
        if (competition.IsUnlocked && competition.IsInFailTime()) Remind("Competition_FailWait", competition.SecondsLeft);
    }

    /// <param name="kind">The part that the keys of its texts have in common.</param>
    static void Remind(string kind, long delay) => Notifications.Schedule(new(
        $"LocalPush_{kind}_Title".Localize(), "LocalPush_AppName".Localize(), $"LocalPush_{kind}_Desc".Localize(), "icon_s", "icon_l",
        DateTimeOffset.FromUnixTimeMilliseconds(Time.Clock.UtcMilliseconds).AddSeconds(delay)));
}
