using Vov;
using Zanth.Module;

namespace Dunnick.Common;

/// <summary>Counts what may be done so many times between two game days.</summary>
public static class PeriodicHelper
{
    static PlayerPeriodic Periodic => PDManager.Data.Periodic;

    public static int GetDailyCount(ePeriodicId id) => id switch
    {
        ePeriodicId.AdContinue => (int)SpecCall.Option(eOption.AD_CONTINUE_DAILY_COUNT),
        ePeriodicId.AdLevelBox => (int)SpecCall.Option(eOption.AD_LEVELBOX_DAILY_COUNT),
        ePeriodicId.AdHeart => (int)SpecCall.Option(eOption.AD_HEART_DAILY_COUNT),
        _ => 0,
    };

    public static bool IsPermitted(ePeriodicId id) => Find(id) is not { IsComplete: false } today || today.ExtraInt < GetDailyCount(id);

    public static int GetRemainCount(ePeriodicId id) => Math.Max(0, GetDailyCount(id) - (Find(id)?.ExtraInt ?? 0));

    public static void AddCount(ePeriodicId id)
    {
        var today = Find(id) ?? Periodic.AddData(
            (int)id, ePeriodicKey.DUNNICK_CUSTOM, (long)TimeSystem.Inst.RemainTimeToNextDayUtc10.TotalSeconds, autoRemove: true)!;
        today.ExtraInt++;
        PDManager.RequestSave(eUserData.Periodic);
    }

    static PeriodicData? Find(ePeriodicId id) => Periodic.GetData((int)id, ePeriodicKey.DUNNICK_CUSTOM);
}
