using Brasswick.Analytics;
using Com.Brasswick.AppLovin;
using Engine;
using Zanth.Module;

/// <summary>Shows adverts: those that players ask for because of a reward, and now and then one on the way out of a stage.</summary>
public static class AdNetworkManager
{
    public const string RewardedAd = "RewardedAd", InterstitialAd = "InterstitialAd";

    /// <summary>Whoever has just earned a reward is left in peace for so many seconds.</summary>
    const float SecondsAfterReward = 60;

    static AdNetworkAppLovin? rewarded, interstitial;
    static double peaceUntil;

    static AdNetworkManager() =>
        StaticState.OnReset(() => (rewarded, interstitial, peaceUntil, IsShowing) = (null, null, 0, false), outlivesRestart: true);

    /// <summary>An advert lies over the game, which goes on behind it.</summary>
    public static bool IsShowing { get; private set; }

    /// <summary>Makes the first adverts ready; once, however often the game starts again.</summary>
    public static void AdNetworkInit()
    {
        if (rewarded != null) return;
        rewarded = new(Adverts.Rewarded, EnumAdType.rewarded);
        interstitial = new(Adverts.Interstitial, EnumAdType.interstitial);
    }

    /// <summary>The player has come so far that stages may end with an advert.</summary>
    /// <param name="isPrev">Asks for the stage before.</param>
    public static bool IsUnlockInterstitialAd(bool isPrev) =>
        Facade.stage >= (int)SpecCall.Option(eOption.AD_UNLOCK_STAGE_B) - (isPrev ? 1 : 0);

    /// <summary>The player has come so far that adverts can be bought away.</summary>
    public static bool IsShowableAdFreeButton() => Facade.stage >= (int)SpecCall.Option(eOption.LOCK_AD_REMOVE);

    /// <summary>True once the reward has been earned. A player for whom there is no advert reads so.</summary>
    /// <param name="at">The occasion.</param>
    public static async Task<bool> ShowRewardAd(string at)
    {
        var end = await Show(rewarded, RewardedAd, at);
        if (end == AdNetworkState.Failed) PopupManager.ShowToast("AD_Toast_Wait_And_Do_After".Localize()).RunAlone();
        if (end == AdNetworkState.Rewarded) peaceUntil = Time.Real + SecondsAfterReward;
        return end == AdNetworkState.Rewarded;
    }

    /// <summary>Shows an advert when the last one is long enough ago.</summary>
    public static void TryShowInterstitialAd(string at)
    {
        if (IsInterstitialDue()) ShowInterstitialAd(at);
    }

    /// <summary>Shows an advert now. Whoever has paid for none is spared it, and it counts as shown.</summary>
    public static void ShowInterstitialAd(string at)
    {
        if (PDManager.Data.Info.IsAdRemoved) OnAdClosed();
        else Show(interstitial, InterstitialAd, at).RunAlone();
    }

    /// <summary>Enough stages and enough time have passed; those who pay see fewer.</summary>
    static bool IsInterstitialDue()
    {
        var player = PDManager.Data.Info;
        if (IsShowing || !IsUnlockInterstitialAd(false) || !(player.IsAdRemoved || player.IsShowAdChoice) || Time.Real < peaceUntil) return false;
        if (player.LastAdTimeSec == 0) return true;
        var (stages, seconds) = PDManager.Data.Shop.PayCount > 0
            ? (eOption.AD_CONDITION_PLAY_COUNT_PU, eOption.AD_CONDITION_PLAY_SEC_PU)
            : (eOption.AD_CONDITION_PLAY_COUNT, eOption.AD_CONDITION_PLAY_SEC);
        return player.AdStagePlayCount >= (int)SpecCall.Option(stages)
            && player.LastAdTimeSec + (long)SpecCall.Option(seconds) < TimeSystem.Inst.CurrentUnixTimestamp;
    }

    /// <summary>From the request for an advert until it has left the screen.</summary>
    static async Task<AdNetworkState> Show(AdNetworkAppLovin? network, string type, string at)
    {
        if (network is not { IsReady: true })
        {
            network?.Load();
            LogManager.AD_FAIL(type, at);
            return AdNetworkState.Failed;
        }
        PDManager.Data.Info.AddAdWatchCount();
        LogManager.AD_START(type, at);
        IsShowing = true;
        var end = await network.Show();
        IsShowing = false;
        if (end == AdNetworkState.Closed) OnAdClosed();
        return end;
    }

    /// <summary>The way to the next one begins.</summary>
    static void OnAdClosed()
    {
        PDManager.Data.Info.ResetAdData();
        PDManager.SaveImmediately();
    }
}
