using Brasswick.Analytics;
using Com.Brasswick.AppLovin;
using Engine;
using Game.Tests.Player;

namespace Game.Tests.Adverts;

/// <summary>Whoever asks for an advert hears how it ended, and nobody sees too many.</summary>
public class AdvertTests : PlayerTest
{
    void Begin()
    {
        Enter();
        AdNetworkManager.AdNetworkInit();
        Until(() => Engine.Adverts.Rewarded.IsReady && Engine.Adverts.Interstitial.IsReady);
        Facade.stage = (int)SpecCall.Option(eOption.AD_UNLOCK_STAGE_B);
    }

    [Fact]
    public void Every_request_is_answered_whatever_happens()
    {
        PersistentRoot.Make();
        Enter();
        Assert.False(AtOnce(AdNetworkManager.ShowRewardAd("AD_HEART"))); // none is ready yet
        AdNetworkManager.AdNetworkInit();
        foreach (var (ending, isRewarded) in (ReadOnlySpan<(string, bool)>)[("Close", false), ("Watch", true), ("Close", false), ("Fail", false)])
        {
            Until(() => Engine.Adverts.Rewarded.IsReady);
            Engine.Adverts.Showings.Answer(ending);
            Assert.Equal(isRewarded, Run(AdNetworkManager.ShowRewardAd("AD_HEART")));
            Assert.False(AdNetworkManager.IsShowing); // or the lobby would wait for ever
        }
        Assert.Equal(4, Data.Info.AdWatchCount);
    }

    /// <summary>Stages and seconds since the last advert, compared with what the tables ask for.</summary>
    [Theory]
    [InlineData(false, 0, 5, true)]
    [InlineData(false, -1, 5, false)]
    [InlineData(false, 0, -5, false)]
    [InlineData(true, 0, 5, true)]
    [InlineData(true, -1, 5, false)]
    [InlineData(true, 0, -5, false)]
    public void Adverts_between_stages_keep_their_distance(bool hasPaid, int stages, int seconds, bool isShown)
    {
        Begin();
        Data.Info.SetIsShowAdChoice();
        if (hasPaid) Data.Shop.AddPurchaseCount();
        Data.Info.ResetAdData();
        stages += (int)SpecCall.Option(hasPaid ? eOption.AD_CONDITION_PLAY_COUNT_PU : eOption.AD_CONDITION_PLAY_COUNT);
        seconds += (int)SpecCall.Option(hasPaid ? eOption.AD_CONDITION_PLAY_SEC_PU : eOption.AD_CONDITION_PLAY_SEC);
        for (int i = 0; i < stages; i++) Data.Info.AddAdStagePlayCount();
        Clock.Advance(seconds);
        Frame();
        Assert.Equal(isShown ? 1 : 0, Leave());
    }

    [Fact]
    public void Some_players_are_left_in_peace()
    {
        Begin();
        Assert.Equal(0, Leave()); // nobody has told them about adverts yet
        Data.Info.SetIsShowAdChoice();
        Assert.True(Run(AdNetworkManager.ShowRewardAd("AD_HEART")));
        Assert.Equal(0, Leave()); // has just watched one
        Clock.Advance(61);
        Frame();
        Data.Info.SetAdRemoved();
        Assert.Equal((0, true), (Leave(), Data.Info.LastAdTimeSec > 0));
    }

    /// <summary>The window of the result asks, and so does the way home that it opens.</summary>
    [Fact]
    public void Behind_an_advert_nobody_asks_for_the_next_one()
    {
        Begin();
        Data.Info.SetIsShowAdChoice();
        int loads = 0;
        Engine.Adverts.Interstitial.Loaded += _ => loads++;
        AdNetworkManager.TryShowInterstitialAd("StageExit");
        Assert.True(AdNetworkManager.IsShowing);
        Assert.Equal((0, 1), (Leave(), loads));
    }

    /// <summary>Leaves a stage and answers how many adverts that has brought.</summary>
    int Leave()
    {
        int before = Data.Info.AdWatchCount;
        AdNetworkManager.TryShowInterstitialAd("StageExit");
        Frames(10);
        return Data.Info.AdWatchCount - before;
    }

    [Fact]
    public void A_network_without_adverts_is_asked_less_and_less_often()
    {
        Engine.Adverts.CanLoad = false;
        var times = new List<double>();
        Engine.Adverts.Rewarded.LoadFailed += _ => times.Add(Time.Scaled);
        _ = new AdNetworkAppLovin(Engine.Adverts.Rewarded, EnumAdType.rewarded);
        while (times.Count < 9) Frame(.1);
        Assert.Equal([2, 4, 8, 16, 32, 64, 128, 2], times.Zip(times.Skip(1), (one, next) => (int)(next - one)));
    }
}
