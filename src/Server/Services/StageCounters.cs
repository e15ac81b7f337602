using Server.Calls;

namespace Server.Services;

/// <summary>The counters that a cleared stage can move on.</summary>
static class StageCounters
{
    /// <summary>Those whose rules allow it. Whether a clear did count is the client's word.</summary>
    public static IEnumerable<eItem> Due(Call call, uint stage)
    {
        if (stage + 1 >= call.Tables.Whole(eOption.LOCK_STAGE_WINNING_STREAK)) yield return eItem.WINNING_STREAK;

        // The run's day may end while a stage is played: the stage's start decides.
        var competition = call.Record<CompetitionRecord>(eItem.INDIVIDUAL_COMPETITION_INFO);
        var started = call.Player.Stage == stage ? call.Player.StartedAt : call.Now;
        if (competition.IsInProgress && started <= competition.StartedAt + GameTime.SecondsPerDay + GameTime.Tolerance
            && call.Count(eItem.INDIVIDUAL_COMPETITION_INFO) < call.Tables.Whole(eOption.COMPETITION_WIN_AMOUNT_FOR_COMPLETE))
            yield return eItem.INDIVIDUAL_COMPETITION_INFO;

        var race = call.Record<RaceRecord>(eItem.RACE_INFO);
        if (race.IsInProgress && call.OpenSeason(eGameEventType.RACE) is not null && call.Count(eItem.RACE_INFO) < RaceCalls.Levels(race))
            yield return eItem.RACE_INFO;
    }
}
