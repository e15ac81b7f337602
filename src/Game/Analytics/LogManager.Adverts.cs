using Engine;

// Adverts: asked for, missing, paid out.
public static partial class LogManager
{
    /// <param name="adType">"RewardedAd" or "InterstitialAd".</param>
    /// <param name="at">The occasion.</param>
    public static void AD_START(string adType, string at) => Report(nameof(AD_START), ("ad_type", adType), ("at", at));

    public static void AD_FAIL(string adType, string at) => Report(nameof(AD_FAIL), ("ad_type", adType), ("at", at));

    /// <summary>Counts the rewards of each occasion along.</summary>
    public static void AD_REWARD(string adType, string at, string reward, string rewardAmount)
    {
        string key = $"{adType}_{at}";
        int count = Preferences.Get(key, 0) + 1;
        Preferences.Set(key, count);
        Report(nameof(AD_REWARD), ("ad_type", adType), ("at", at), ("reward", reward), ("reward_amount", rewardAmount), ("at_cumulative_count", count));
    }

    /// <summary>Somebody has paid for an advert being seen.</summary>
    public static void AD_IMPRESSION(AdvertInfo advert) =>
        Report("ad_impression", ("ad_platform", "AppLovin"), ("ad_source", advert.Network), ("ad_unit_name", advert.UnitId),
            ("ad_format", advert.Format), ("value", advert.Revenue), ("currency", "USD"));
}
