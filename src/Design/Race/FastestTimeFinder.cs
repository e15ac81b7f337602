/*
 * Searches for the moment each opponent completes the tier's levels, takes the earliest and works
 * out where everyone is then. FindFastest calls FindTimeToReachLevel for each input, which halves
 * a time span and asks ZazuzOzudProgressCalculator for the position at each middle.
 */
namespace ZazuzOzud;

/// <summary>Finds when opponents reach the finish.</summary>
public static class FastestTimeFinder
{
    const float MaxSimulationTime = 3600;
    const float Precision = 1;
    const int MaxIterations = 100;

    public static FastestTimeResult FindFastest(IReadOnlyList<CalculationInput> inputs, int tier)
    {
        var target = ZazuzOzudConstants.GetTierMaxLevelCount(tier);
        var (time, winner) = (float.MaxValue, -1);
        // The strict comparison leaves a tie with the opponent that comes first in the inputs.
        for (var i = 0; i < inputs.Count; i++)
            if (FindTimeToReachLevel(inputs[i], target) is { } reached && reached < time)
                (time, winner) = (reached, i);
        if (winner < 0) return new FastestTimeResult();

        // States keep the order of the inputs, so the winner's index fits both; At clears
        // Identity, so match them by position.
        var states = inputs.Select(input => input.At(time))
            .Select(input => new PersonaFinalState(input, new(ZazuzOzudProgressCalculator.Calculate(input)))).ToArray();
        return new FastestTimeResult
        {
            Success = true,
            Winner = states[winner],
            TimeToReachTarget = time,
            TargetLevel = target,
            AllParticipantsFinalState = states,
        };
    }

    /// <summary>Finds the fastest time on another thread.</summary>
    public static Task<FastestTimeResult> FindFastestAsync(IReadOnlyList<CalculationInput> inputs, int tier) => Task.Run(() => FindFastest(inputs, tier));

    /// <summary>The second in which an opponent has covered so many levels; nothing when an hour is not enough.</summary>
    public static float? FindTimeToReachLevel(CalculationInput baseInput, int levelsToComplete)
    {
        var (low, high) = (0f, MaxSimulationTime);
        float? found = null;
        // Halving needs a level that doesn't fall as time grows. From 3600 seconds, 12 halvings
        // bring the span to about 0.88, below Precision, and end the loop.
        for (var i = 0; i < MaxIterations && high - low >= Precision; i++)
        {
            var middle = low + (high - low) * 0.5f;
            if (new CalculationResult(ZazuzOzudProgressCalculator.Calculate(baseInput.At(middle))).Level >= levelsToComplete) found = high = middle;
            else low = middle;
        }
        return found;
    }
}
