namespace Brasswick.Analytics;

/// <summary>What the collector hears of an advert.</summary>
/// <param name="revenue">In dollars.</param>
public sealed record BrasswickAdInfo(
    EnumAdType ad_type, EnumAdMediation mediation, string? ad_network, string? ad_unit_id, string? ad_placement, double revenue);

public enum EnumAdType { rewarded, interstitial }

/// <summary>Who chose the advert among those of several networks.</summary>
public enum EnumAdMediation { none, AppLovin, AdMob }
