using Content.Interface;
using Engine;
using Server.Tests;

namespace Game.Tests.Lobby;

/// <summary>The season pass on the screen.</summary>
public sealed class PassScreenTests : LobbyTest
{
    public PassScreenTests() => Clock.SetUtc(TestServer.Start * 1000L);

    static Vov.PlayerSeasonPass Record => PDManager.Data.SeasonPass;

    PopupSeasonPass Open()
    {
        PopupManager.Show(ePopupType.SEASON_PASS).RunAlone();
        Frames(2);
        return PopupManager.GetPopup<PopupSeasonPass>()!;
    }

    [Fact]
    public void New_stars_fly_into_the_button_and_count_there_first()
    {
        SeasonPassShowcase.Begin(points: 2, unseen: 3);
        LiveEvents.All = [];
        Enter(stage: 24);
        FramesUntilQuiet();
        var button = LobbyUI.Inst.Hud.seasonPass;
        Assert.Equal((true, "1", .5f), (button.goButton.Active, button.txtRedDot.Text, button.imgGauge.Fill));
        Assert.Equal((true, false), (button.rewardParticle.IsActive, button.idleParticle.IsActive));

        Facade.LobbyInitStarCount = 3;
        Return();
        FramesUntil(() => button.txtRedDot.Text == "2", 10);
        Assert.Equal((0, 5, 2), (Facade.LobbyInitStarCount, Record.IconPoint, Record.Point));
    }

    [Theory]
    [InlineData(4, 3, 1, false)] // no new level
    [InlineData(3, 7, 2, true)]
    [InlineData(250, 34, 28, false)] // so near the top there is no way up to show
    public void New_points_count_once_the_pass_has_shown_them(int seen, int unseen, int level, bool isShown)
    {
        SeasonPassShowcase.Begin(points: seen, unseen: unseen);
        var popup = Open();
        Assert.Equal((isShown, isShown), (PopupSeasonPass.IsSequencePlaying, ScreenLockManager.IsScreendLocked));
        FramesUntil(() => !PopupSeasonPass.IsSequencePlaying, 5);
        Assert.Equal((seen + unseen, level), (Record.Point, Record.Level));
        Assert.False(ScreenLockManager.IsScreendLocked);
        Assert.True(popup.ListCell[Record.Level].goRewardNormalRewardable.Active);
    }

    /// <summary>The season may end at any moment; a finger can't reach anything then.</summary>
    [Fact]
    public void A_pass_that_closes_on_the_way_up_frees_the_screen_and_keeps_the_points()
    {
        SeasonPassShowcase.Begin(points: 3, unseen: 7);
        Open();
        Frames(50);
        Assert.True(ScreenLockManager.IsScreendLocked);
        EventSeasonPassManager.OnEventEnd.Dispatch();
        FramesUntil(() => !ScreenLockManager.IsScreendLocked, 1);
        Frames(2);
        Assert.Equal((false, 10, 2), (PopupSeasonPass.IsSequencePlaying, Record.Point, Record.Level));
    }

    [Theory]
    [InlineData(1200, 3, "CLOSE CHEST_REWARD CLOSE_REWARD")]
    [InlineData(0, 3, "CLOSE CLOSE_REWARD")]
    [InlineData(0, 0, "CLOSE")]
    public void The_end_of_a_season_shows_what_there_is_and_frees_the_counters(int chestGold, int rewards, string seen)
    {
        Enter(stage: 24);
        FramesUntilQuiet();
        var bundle = new RewardBundle(true);
        foreach (var item in new[] { eItem.GOLD, eItem.BOOST_SIZEUP, eItem.BOOST_TIMEUP }.Take(rewards)) bundle.Add(item, 2);
        UICurrencyView.Lock();
        var goodbye = EventSeasonPassManager.SayGoodbye(chestGold, bundle, default);
        List<string> shown = [];
        FramesUntil(() =>
        {
            if (PopupManager.Opened.LastOrDefault() is var top and not ePopupType.NONE && PopupManager.OpneCount > 0)
            {
                string name = $"{top}".Replace("SEASON_PASS_", "");
                if (shown.LastOrDefault() != name) shown.Add(name);
                PopupManager.Hide(top);
            }
            return goodbye.IsCompleted;
        }, 20);
        Assert.Equal(seen, string.Join(' ', shown));
        Assert.Equal((false, false), (UICurrencyView.IsLock, ScreenLockManager.IsScreendLocked));
    }

    [Fact]
    public void A_card_can_lead_to_the_offer_which_shows_the_player_with_the_pass()
    {
        SeasonPassShowcase.Begin(points: 3, unseen: 0);
        PDManager.Data.Info.SetAvatarId(1005);
        var (card, button) = (new ShopProductViewCommon(), new UCButton());
        new Widget(At.Fill()) { new Canvas(), card, button, new ShopViewModule_SeasonPass { btn = button } }.Place();
        card.SetData(Facade.Spec.TShopInfo.GetByShopId(EventSeasonPassManager.ShopId)!, "", "", "");
        button.Clicked.Dispatch();
        Frames(2);
        var offer = PopupManager.GetPopup<PopupSeasonPassBuy>()!;
        Assert.Equal(("8", ArtCatalogue.Find("Avatar_1005")), (offer.txtHeart.Text, offer.profileView.imgAvatar.Art));
    }
}
