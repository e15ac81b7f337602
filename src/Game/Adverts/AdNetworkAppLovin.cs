using Brasswick.Analytics;
using Engine;

namespace Com.Brasswick.AppLovin;

/// <summary>
/// Keeps one kind of advert ready, shows it, and tells the collector and the campaigns about it. The network speaks from a thread of its own: what
/// concerns the game goes on on the main thread.
/// </summary>
sealed class AdNetworkAppLovin
{
    /// <summary>After so many failures in a row the waits begin anew.</summary>
    const int LongestRetry = 8;

    readonly AdvertUnit unit;
    readonly EnumAdType type;
    TaskCompletionSource<AdNetworkState> showing = new();
    volatile bool isEarned;
    int retryAttempt;

    public AdNetworkAppLovin(AdvertUnit unit, EnumAdType type)
    {
        (this.unit, this.type) = (unit, type);
        unit.Loaded += _ => retryAttempt = 0;
        unit.LoadFailed += error => LoadLater("load", error);
        unit.DisplayFailed += error =>
        {
            showing.TrySetResult(AdNetworkState.Failed);
            LoadLater("display", error);
        };
        unit.Displayed += OnDisplayed;
        unit.Clicked += OnClicked;
        unit.RevenuePaid += OnRevenuePaid;
        unit.ReceivedReward += OnReceivedReward;
        unit.Hidden += OnHidden;
        unit.Load();
    }

    public bool IsReady => unit.IsReady;

    public void Load() => unit.Load();

    /// <summary>From the first picture until the advert has left the screen.</summary>
    public Task<AdNetworkState> Show()
    {
        (isEarned, showing) = (false, new());
        unit.Show();
        return showing.Task;
    }

    void OnDisplayed(AdvertInfo advert)
    {
        BwzEvent.ReportAdStartThread(Describe(advert));
        Tell(advert, type == EnumAdType.rewarded ? ["rv_completed", "is_completed"] : ["interstitial_exit", "is_completed"]);
    }

    void OnClicked(AdvertInfo advert)
    {
        BwzEvent.ReportAdClickedThread(Describe(advert));
        Tell(advert, type == EnumAdType.rewarded
            ? ["rv_requested", "is_requested", "rv_initiated"] : ["interstitial_requested", "is_requested", "interstitial_impression"]);
    }

    void OnRevenuePaid(AdvertInfo advert)
    {
        BwzEvent.ReportAdRevenuePaidThread(Describe(advert));
        MainThread.Post(() =>
        {
            AppsflyerManager.SendAdViewEvent($"{type}", advert.Network, "USD", advert.Revenue);
            LogManager.AD_IMPRESSION(advert);
        });
    }

    void OnReceivedReward(AdvertInfo advert)
    {
        isEarned = true;
        BwzEvent.ReportAdRewardThread(Describe(advert));
    }

    void OnHidden(AdvertInfo advert)
    {
        showing.TrySetResult(isEarned ? AdNetworkState.Rewarded : AdNetworkState.Closed);
        MainThread.Post(unit.Load);
    }

    void Tell(AdvertInfo advert, string[] steps) => MainThread.Post(() => AppsflyerManager.SendAdEvents($"{type}", advert.Network, steps));

    BrasswickAdInfo Describe(AdvertInfo advert) =>
        new(type, EnumAdMediation.AppLovin, advert.Network, advert.UnitId, advert.Placement, advert.Revenue);

    /// <summary>Waits 2 seconds of play, then 4, up to 128.</summary>
    void LoadLater(string what, string error)
    {
        Log.Info($"The {type} advert did not {what}: {error}");
        if (++retryAttempt == LongestRetry) retryAttempt = 1;
        int seconds = 1 << retryAttempt;
        MainThread.Post(() => Run().RunAlone());

        async Task Run()
        {
            await Wait.Seconds(seconds);
            if (!unit.IsReady) unit.Load();
        }
    }
}
