namespace Engine;

/// <summary>Adverts for nothing: a page with a countdown in place of a film.</summary>
public static class Adverts
{
    internal const string Watch = "Watch", Close = "Close", Click = "Click", Fail = "Fail";

    /// <summary>How showings end: Watch, Close (too early for the reward), Click (watched too) or Fail.</summary>
    public static StandIn Showings { get; } = new(Watch, Close, Click, Fail);

    /// <summary>False lets every load fail.</summary>
    public static bool CanLoad { get; set; } = true;

    /// <summary>The game's own film in place of the plain page; answers whether it was watched to its end.</summary>
    public static Func<Task<bool>>? Film { get; set; }

    public static AdvertUnit Rewarded { get; private set; } = new("REWARDED", hasReward: true);
    public static AdvertUnit Interstitial { get; private set; } = new("INTER", hasReward: false);

    static Adverts() => StaticState.OnReset(() =>
    {
        CanLoad = true;
        Rewarded = new("REWARDED", hasReward: true);
        Interstitial = new("INTER", hasReward: false);
    }, outlivesRestart: true);

    /// <summary>Makes everything ready and says so from another thread.</summary>
    public static void Start(Action started)
    {
        Run().RunAlone();

        async Task Run()
        {
            await Wait.NextFrame();
            await Task.Run(started);
        }
    }
}
