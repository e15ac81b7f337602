using Design.Rules;
using Zanth.Module;

/// <summary>Lets an event run in a showcase.</summary>
static class SampleSeason
{
    /// <summary>Opens the season that the calendar has now, or the first one after it that fits, and answers its number.</summary>
    public static int Begin(eGameEventType type, Func<int, bool>? fits = null)
    {
        int season = Seasons.Open(Facade.Spec.Tables, type, (uint)TimeSystem.Inst.CurrentUnixTimestamp)!.Number;
        while (fits?.Invoke(season) == false) season++;
        var entry = PDManager.Data.EventSchedule.TryAddEventInfo(type, season);
        entry.SetEventState(eEventInfoState.IN_PROGRESS);
        entry.SetValid(true);
        return season;
    }
}
