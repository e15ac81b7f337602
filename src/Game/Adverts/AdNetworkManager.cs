using Engine;
using Zanth.Module;

/// <summary>Shows adverts: those that players ask for because of a reward, and now and then one on the way out of a stage.</summary>
public static class AdNetworkManager
{
    public const string RewardedAd = "RewardedAd", InterstitialAd = "InterstitialAd";

    /// <summary>Whoever has just earned a reward is left in peace for so many seconds.</summary>
    const float SecondsAfterReward = 60;

    static bool isPlaying;
    static double peaceUntil;

    static AdNetworkManager() => StaticState.OnReset(() => (isPlaying, peaceUntil) = (false, 0), outlivesRestart: true);

    /// <summary>The player has come so far that stages may end with an advert.</summary>
    /// <param name="isPrev">Asks for the stage before.</param>
    public static bool IsUnlockInterstitialAd(bool isPrev) =>
        Facade.stage >= (int)SpecCall.Option(eOption.AD_UNLOCK_STAGE_B) - (isPrev ? 1 : 0);

    /// <summary>True once the reward has been earned. A player for whom there is no advert reads so.</summary>
    /// <param name="at">The occasion.</param>
    public static async Task<bool> ShowRewardAd(string at)
    {
        var end = await Play(Adverts.Rewarded, RewardedAd, at);
        if (end == AdNetworkState.Failed) PopupManager.ShowToast("AD_Toast_Wait_And_Do_After".Localize()).RunAlone();
        if (end == AdNetworkState.Rewarded) peaceUntil = Time.Real + SecondsAfterReward;
        return end == AdNetworkState.Rewarded;
    }

    /// <summary>Shows an advert when the last one is long enough ago.</summary>
    public static void TryShowInterstitialAd(string at)
    {
        if (!IsInterstitialDue()) return;
        if (PDManager.Data.Info.IsAdRemoved) OnAdClosed();
        else Play(Adverts.Interstitial, InterstitialAd, at).RunAlone();
    }

    /// <summary>Enough stages and enough time have passed; those who pay see fewer.</summary>
    static bool IsInterstitialDue()
    {
        var player = PDManager.Data.Info;
        if (!IsUnlockInterstitialAd(false) || !(player.IsAdRemoved || player.IsShowAdChoice) || Time.Real < peaceUntil) return false;
        if (player.LastAdTimeSec == 0) return true;
        var (stages, seconds) = PDManager.Data.Shop.PayCount > 0
            ? (eOption.AD_CONDITION_PLAY_COUNT_PU, eOption.AD_CONDITION_PLAY_SEC_PU)
            : (eOption.AD_CONDITION_PLAY_COUNT, eOption.AD_CONDITION_PLAY_SEC);
        return player.AdStagePlayCount >= (int)SpecCall.Option(stages)
            && player.LastAdTimeSec + (long)SpecCall.Option(seconds) < TimeSystem.Inst.CurrentUnixTimestamp;
    }

    /// <summary>From the request for an advert until it has left the screen. Its events come from another thread.</summary>
    static async Task<AdNetworkState> Play(AdvertUnit unit, string type, string at)
    {
        if (isPlaying) return AdNetworkState.Failed;
        isPlaying = true;
        bool isFailed = false, isOver = false, isEarned = false;
        void Fail(string _) => isFailed = true;
        void Earn(AdvertInfo _) => isEarned = true;
        void End(AdvertInfo _) => isOver = true;
        unit.LoadFailed += Fail;
        unit.DisplayFailed += Fail;
        unit.ReceivedReward += Earn;
        unit.Hidden += End;
        try
        {
            if (!unit.IsReady) unit.Load();
            await Wait.Until(() => unit.IsReady || isFailed);
            if (!isFailed)
            {
                LogManager.AD_START(type, at);
                PDManager.Data.Info.AddAdWatchCount();
                unit.Show();
                await Wait.Until(() => isOver || isFailed);
            }
            if (isFailed) LogManager.AD_FAIL(type, at);
            else if (!isEarned) OnAdClosed();
            return isFailed ? AdNetworkState.Failed : isEarned ? AdNetworkState.Rewarded : AdNetworkState.Closed;
        }
        finally
        {
            unit.LoadFailed -= Fail;
            unit.DisplayFailed -= Fail;
            unit.ReceivedReward -= Earn;
            unit.Hidden -= End;
            isPlaying = false;
        }
    }

    /// <summary>The way to the next one begins.</summary>
    static void OnAdClosed()
    {
        PDManager.Data.Info.ResetAdData();
        PDManager.SaveImmediately();
    }
}
