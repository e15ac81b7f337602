/*
 * Holds the race's fixed measures and reads its tunable corrections from the options at each call,
 * so InitSpecData must have run first. An option without a row gives 0, which brings an opponent's
 * speed to 0.
 */
using Design.Rules;

namespace ZazuzOzud;

/// <summary>The measures of the race. A level is 100 units long; speeds are units a second.</summary>
public static class ZazuzOzudConstants
{
    public const float DistancePerLevel = 100;
    public const float MinAiSpeed = 0;
    public const float MaxAiSpeed = 1.5f;

    static readonly int[] TierMaxParticipants = [5, 4, 3];

    public static int GetTierMaxLevelCount(int tier) => Amounts.RaceLevels(tier);

    /// <summary>
    /// Tier 1 gives 5, tier 2 gives 4; tier 3 and any tier out of range give 3.
    /// </summary>
    public static int GetTierMaxParticipants(int tier) => TierMaxParticipants[tier is >= 1 and <= 3 ? tier - 1 : 2];

    public static float GetTierCorrectionValue(int tier) => (float)SpecCall.Option(tier switch
    {
        1 => eOption.RACE_TIER_CORRECTION_1,
        2 => eOption.RACE_TIER_CORRECTION_2,
        _ => eOption.RACE_TIER_CORRECTION_3,
    });

    /// <summary>
    /// Both bounds are inclusive: 60 takes the first correction, 61 the second. Levels below 1
    /// share the last one with those above 200.
    /// </summary>
    public static float GetLevelRangeCorrectionValue(int level) => (float)SpecCall.Option(level switch
    {
        >= 1 and <= 60 => eOption.RACE_LEVEL_CORRECTION_1,
        >= 61 and <= 100 => eOption.RACE_LEVEL_CORRECTION_2,
        >= 101 and <= 200 => eOption.RACE_LEVEL_CORRECTION_3,
        _ => eOption.RACE_LEVEL_CORRECTION_4,
    });
}
