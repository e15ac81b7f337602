/*
 * Works out distances from the input alone, so any moment of a race can be asked for in any order.
 * Calculate takes off the entry delay and hands the running time to
 * CalculateDistanceByPersonaType. That method gathers the moments at which the speed may change,
 * sorts them, and adds up length times average speed for each stretch between them. The player's
 * distance comes straight from the cleared levels instead.
 */
namespace ZazuzOzud;

/// <summary>Where the racers are. Nothing is stored: a position follows from the time, the persona and the player's own progress.</summary>
public static class ZazuzOzudProgressCalculator
{
    /// <summary>
    /// One list per thread, reused to spare allocations, because FindFastestAsync calculates on
    /// pool threads. Nothing called while the cuts are being walked may start another distance
    /// calculation on the same thread, as that would clear the list.
    /// </summary>
    [ThreadStatic] static List<float>? scratch;

    /// <summary>An opponent's distance. It goes on past the finish; whoever shows it stops it there.</summary>
    public static float Calculate(CalculationInput input) =>
        input.ElapsedTime < input.PersonaData.EntryDelay ? 0 : CalculateDistanceByPersonaType(input, input.ElapsedTime - input.PersonaData.EntryDelay);

    /// <summary>The player's distance: whole levels, from the moments they were cleared.</summary>
    public static float CalculatePlayer(IReadOnlyList<PlayerLevelRecord>? playerLevelRecords, float elapsedTime) =>
        ClearedLevels(playerLevelRecords, elapsedTime) * ZazuzOzudConstants.DistancePerLevel;

    /// <summary>
    /// Whole levels only: 350 units from start level 10 give level 13.
    /// </summary>
    public static int CalculateCurrentLevelFromDistance(int startLevel, float totalDistance) =>
        startLevel + (int)(totalDistance / ZazuzOzudConstants.DistancePerLevel);

    public static int GetPlayerClearedLevelsAtTime(CalculationInput input, float elapsedTime) => ClearedLevels(input.PlayerLevelRecords, elapsedTime);

    /// <summary>
    /// The cast comes before the division, so 3 of 10 levels give 0.3 and not 0; a race without
    /// levels gives 0.
    /// </summary>
    public static float GetPlayerProgressAtTime(CalculationInput input, float elapsedTime) =>
        input.PersonaData.TotalLevelsForRace <= 0 ? 0 : (float)GetPlayerClearedLevelsAtTime(input, elapsedTime) / input.PersonaData.TotalLevelsForRace;

    /// <summary>When the player had covered a share of the race; the time asked about when that has not come.</summary>
    public static float GetPlayerProgressTriggerTime(CalculationInput input, float targetProgress)
    {
        // The fraction is dropped: half of 10 levels is 5, half of 15 is 7.
        var level = (int)(input.PersonaData.TotalLevelsForRace * targetProgress);
        // Takes the first match in list order, so the records must stand in ascending order to
        // give the earliest time.
        return input.PlayerLevelRecords.FirstOrDefault(record => record.Level >= level)?.ElapsedTime ?? input.ElapsedTime;
    }

    /// <summary>The distance after so many seconds of running. The run is cut where the speed may change.</summary>
    public static float CalculateDistanceByPersonaType(CalculationInput input, float activeSeconds)
    {
        // Cuts are in seconds of running, not of the race. The full time is itself a cut, so the
        // last stretch ends exactly there.
        var cuts = scratch ??= [];
        cuts.Clear();
        cuts.Add(activeSeconds);
        AddTriggerCuts(cuts, input, activeSeconds);
        AddLevelCuts(cuts, input, activeSeconds);
        cuts.Sort();

        var (distance, start) = (0f, 0f);
        foreach (var end in cuts)
        {
            // A trigger and a level may cut at the same moment; the empty stretch is skipped, as
            // AverageSpeed divides by the length.
            if (start >= end) continue;
            // The level reached at the start of a stretch sets the correction for all of it.
            var speed = Speed(input, CalculateCurrentLevelFromDistance(input.StartLevel, distance));
            distance += (end - start) * AverageSpeed(input, start, end, speed, distance);
            start = end;
        }
        return distance;
    }

    /// <summary>
    /// Record times count from the start of the race, so the entry delay comes off: a level cleared
    /// at 100 with a delay of 4 cuts at 96. WhenAIProgressReached adds no cuts, since its moment
    /// depends on the distance itself; it is judged at the start of each stretch.
    /// </summary>
    static void AddTriggerCuts(List<float> cuts, CalculationInput input, float activeSeconds)
    {
        var persona = input.PersonaData;
        switch (persona.TriggerType)
        {
            case ZazuzOzudPersonaTriggerType.RaceStart:
                Add(persona.TriggerDuration);
                break;
            case ZazuzOzudPersonaTriggerType.WhenSlowerThanPlayer:
                foreach (var record in input.PlayerLevelRecords) Add(record.ElapsedTime - persona.EntryDelay);
                break;
            case ZazuzOzudPersonaTriggerType.WhenPlayerProgressReached:
                var reached = GetPlayerProgressTriggerTime(input, persona.TriggerVariableValue) - persona.EntryDelay;
                if (reached < 0) break;
                Add(reached);
                Add(reached + persona.TriggerDuration);
                break;
            // Both conditions keep the loop's step above zero, without which it would not end. An
            // interval of 600 with a duration of 60 cuts at 600, 660, 1260 and 1320.
            case ZazuzOzudPersonaTriggerType.JitterInterval when persona.TriggerVariableValue > 0 && persona.TriggerVariableValue + persona.TriggerDuration > 0:
                for (var cycle = 0f; cycle < activeSeconds; cycle += persona.TriggerVariableValue + persona.TriggerDuration)
                {
                    Add(cycle + persona.TriggerVariableValue);
                    Add(cycle + persona.TriggerVariableValue + persona.TriggerDuration);
                }
                break;
        }

        void Add(float time)
        {
            if (time > 0 && time < activeSeconds) cuts.Add(time);
        }
    }

    // Levels differ in their correction. Where they begin is reckoned without the trigger, which is near enough to cut the run.
    static void AddLevelCuts(List<float> cuts, CalculationInput input, float activeSeconds)
    {
        var time = 0f;
        for (var level = 0; level < input.PersonaData.TotalLevelsForRace; level++)
        {
            var speed = Clamp(Speed(input, input.StartLevel + level));
            // At zero speed the level is never finished, so no later level can begin.
            if (speed <= 0) return;
            time += ZazuzOzudConstants.DistancePerLevel / speed;
            if (time >= activeSeconds) return;
            cuts.Add(time);
        }
    }

    /// <summary>
    /// Expects start below end and the speed before clamping. For RaceStart with a duration of 180,
    /// the stretch from 100 to 180 is boosted for all its 80 seconds and the one from 180 to 200
    /// for none.
    /// </summary>
    static float AverageSpeed(CalculationInput input, float start, float end, float speed, float distance)
    {
        var persona = input.PersonaData;
        // The change is applied before the limit: a raw speed of 2 with a change of -0.5 gives 1,
        // where limiting first would give 0.75.
        var (plain, boosted) = (Clamp(speed), Clamp(speed * (1 + persona.SpeedChangeRate)));
        return persona.TriggerType switch
        {
            ZazuzOzudPersonaTriggerType.RaceStart => Mix(Math.Clamp(persona.TriggerDuration, start, end) - start),
            ZazuzOzudPersonaTriggerType.WhenSlowerThanPlayer =>
                Pick(GetPlayerClearedLevelsAtTime(input, persona.EntryDelay + start) - new CalculationResult(distance).Level >= persona.TriggerVariableValue),
            ZazuzOzudPersonaTriggerType.WhenPlayerProgressReached =>
                Pick(GetPlayerProgressAtTime(input, persona.EntryDelay + end) >= persona.TriggerVariableValue),
            ZazuzOzudPersonaTriggerType.WhenAIProgressReached =>
                Pick(persona.TotalLevelsForRace > 0 && distance / ZazuzOzudConstants.DistancePerLevel / persona.TotalLevelsForRace >= persona.TriggerVariableValue),
            ZazuzOzudPersonaTriggerType.JitterInterval => Mix(BoostedTime(persona, start, end)),
            _ => plain,
        };

        float Pick(bool isTriggered) => isTriggered ? boosted : plain;
        float Mix(float boostedSeconds) => (boosted * boostedSeconds + plain * (end - start - boostedSeconds)) / (end - start);
    }

    // Each cycle runs plainly first and boosted for the rest.
    static float BoostedTime(ZazuzOzudPersonaData persona, float start, float end)
    {
        var (plain, cycle) = (persona.TriggerVariableValue, persona.TriggerVariableValue + persona.TriggerDuration);
        // An interval of zero or less means no boost at all, matching the condition under which
        // the cuts are made.
        if (plain <= 0 || cycle <= 0) return 0;
        return Until(end) - Until(start);

        // Boosted seconds from the start of the run up to a time. With 600 plain and 60 boosted,
        // 1290 holds one full cycle of 660, worth 60, and 30 seconds past the next plain part: 90.
        float Until(float time)
        {
            var cycles = MathF.Floor(time / cycle);
            return cycles * persona.TriggerDuration + Math.Max(0, time - cycles * cycle - plain);
        }
    }

    /// <summary>
    /// The level is the game's, counted from StartLevel, not the race's. The result may exceed the
    /// limits; callers clamp it.
    /// </summary>
    static float Speed(CalculationInput input, int level) =>
        ZazuzOzudConstants.GetLevelRangeCorrectionValue(level) * input.PersonaData.BaseSpeed * input.TierCorrectionValue;

    static float Clamp(float speed) => Math.Clamp(speed, ZazuzOzudConstants.MinAiSpeed, ZazuzOzudConstants.MaxAiSpeed);

    /// <summary>
    /// Takes the highest level and not the last record, so order doesn't matter here. A null list
    /// compares as false in the loop and gives 0.
    /// </summary>
    static int ClearedLevels(IReadOnlyList<PlayerLevelRecord>? records, float elapsedTime)
    {
        var most = 0;
        for (var i = 0; i < records?.Count; i++)
            if (records[i].ElapsedTime <= elapsedTime) most = Math.Max(most, records[i].Level);
        return most;
    }
}
