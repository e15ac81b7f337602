using Engine;
using Vov;
using Zanth.Module;
using Zanth.Pattern;
using Zanth.Utils;

/// <summary>What begins anew each day, week and month, always at 10:00 UTC. All times here are on the clock of the game day.</summary>
public sealed class ContentResetManager : Singleton<ContentResetManager>, IManager
{
    /// <summary>The limits may have changed.</summary>
    public Relay OnContentReset { get; } = new();

    public bool IsInitialized { get; private set; }

    static PlayerInfo Info => PDManager.Data.Info;

    static DateTime Now => TimeSystem.Inst.CurrentTimeUtc10;

    public bool Initialize()
    {
        ManagerController.Inst.Add(this);
        TimeSystem.Inst.OnNextDayUtc10.Add(ContentReset);
        ContentReset();
        return IsInitialized = true;
    }

    public void Dispose()
    {
        ManagerController.Inst.Remove(this);
        TimeSystem.Inst.OnNextDayUtc10.Remove(ContentReset);
        OnContentReset.RemoveAll();
        IsInitialized = false;
    }

    public void ContentReset()
    {
        var now = Now.ToUnixTimestamp();
        if (Info.LastLoginTimeSec == 0 || !IsToday(Info.LastLoginTimeSec))
        {
            Info.SetLastLoginTimeSec(now);
            ResetDay();
        }
        if (Info.LastWeeklyResetTimeSec == 0 || Info.LastWeeklyResetTimeSec.ToDate().IsPastNextWeek(Now))
        {
            Info.SetLastWeeklyResetTimeSec(now);
            ResetBuyCounts(ePurchasePeriodType.WEEKLY);
        }
        if (Info.LastMonthlyResetTimeSec == 0 || Now >= NextMonth(Info.LastMonthlyResetTimeSec.ToDate()))
        {
            Info.SetLastMonthlyResetTimeSec(now);
            ResetBuyCounts(ePurchasePeriodType.MONTHLY);
        }
        OnContentReset.Dispatch();
        PDManager.SaveImmediatelyAll();
        RedDotManager.Inst.AddRequest(eRedDotFlag.ALL);
    }

    void ResetDay()
    {
        Info.AddDailyVisitCount();
        AppEventHelper.SendStateInfoAppEvent();
        ResetBuyCounts(ePurchasePeriodType.DAILY);
        PDManager.Data.Shop.ResetUnlock(eShopUnlockType.DAILY);
        PDManager.Data.VideoBonus.ResetAll();
        // A start reports the login itself; this one is for whoever plays on into a new day.
        if (!IsToday(Info.LastLogInAppEventSendTimeSec))
        {
            Info.SetLastLogInAppEventSendTimeSec();
            LogManager.LOGIN();
        }
        var uploadedAt = Info.LastUploadProfilePictureTimeSec;
        if (uploadedAt == 0 || DaysSince(uploadedAt) >= SpecCall.Option(eOption.FACEBOOK_PICUTRE_UPDATE_DAY))
        {
            Info.DisableUploadProfilePicture();
            FacebookPictureManager.Inst.UploadMyProfileToServer().RunAlone(); // it may be another one by now
        }
    }

    static void ResetBuyCounts(ePurchasePeriodType period)
    {
        foreach (var shop in Facade.Spec.TShopInfo.All)
            if (shop.period_type == period) PDManager.Data.Shop.ResetInstantBuyCount(shop.id);
    }

    static bool IsToday(long time) => DaysSince(time) == 0;

    static long DaysSince(long time) => Now.ToDays() - time.ToDate().ToDays();

    static DateTime NextMonth(DateTime date) => new DateTime(date.Year, date.Month, 1).AddMonths(1);
}
