using Engine;
using Server.Tests;
using Vov;
using Zanth.Utils;

namespace Game.Tests.Events;

/// <summary>The rabbit rises with each stage won, falls to the last level when one is lost, and its boxes outlive the season.</summary>
public sealed class JetpackTests : LiveEventTest
{
    static readonly uint evening = TestServer.At("2026-03-25T18:00:00Z"); // a Wednesday: a season has just begun

    static EventJetpackManager Climb => EventJetpackManager.Inst;
    static PlayerJetpack Record => Data.Jetpack;
    static (int, int, int) State => (Record.Point, Record.Level, Climb.Reached.Count);

    void Begin(bool isHeld = true)
    {
        Enter();
        UserConfig.Inst.모든_이벤트_켜기 = isHeld;
        Facade.stage = Data.Stage.NextStage;
        Climb.Initialize();
        EventScheduleManager.Inst.Initialize();
    }

    void ComeBack(double days)
    {
        Settle();
        Kill();
        Clock.Advance(days * 86400);
        Begin();
    }

    [Fact]
    public void The_ladder_rises_falls_and_pays_once()
    {
        Clock.SetUtc(evening * 1000L);
        Begin();
        Win(Climb, 29);
        Assert.Equal((0, 0, 0), State); // it opens with stage 30
        Win(Climb, 6);
        Assert.Equal((6, 2, 2), State);
        Await(Climb.StageFailed(false));
        Assert.Equal((4, 2, 2), State);
        Await(Climb.StageFailed(false));
        Assert.Equal((4, 2, 2), State);
        uint gold = Amount(eItem.GOLD);
        var box = Record.Items[0];
        Assert.True(Climb.ClaimReward(box));
        Assert.False(Climb.ClaimAllReward([box, Record.Items[1]]));
        Assert.Equal(gold + 100, Amount(eItem.GOLD));

        Win(Climb, 3);
        ComeBack(days: 7);
        Assert.Equal((true, true), (Climb.IsOpened, Climb.IsNeedResetEvent));
        Win(Climb, 2); // they count for nobody until the boxes are open
        Assert.Equal((7, 3, 2), State);
        Assert.Single(((ILiveEvent)Climb).LobbySteps(isFirst: false));
        uint hourglasses = Amount(eItem.BOOST_TIMEUP);
        Assert.True(Climb.ClaimAllReward(Climb.Reached));
        Assert.Equal(hourglasses + 1, Amount(eItem.BOOST_TIMEUP));
        Assert.Empty(((ILiveEvent)Climb).LobbySteps(isFirst: false));
        Assert.Equal((0, 0, 0), State);

        Win(Climb, 2);
        Assert.Equal((2, 1, 1), State);
        Assert.True(Climb.ClaimReward(Record.Items[0]));
        AssertAgreement();
        Assert.Equal(0, Manager.MismatchCount);
        Assert.DoesNotContain(Backend.Log.Records, record => record.Code is not (200 or 0));
    }

    /// <summary>The way up to them is shown as ever, and ends.</summary>
    [Fact]
    public void Boxes_can_be_opened_while_no_season_is_held()
    {
        Clock.SetUtc(evening * 1000L);
        Begin();
        Win(Climb, 32);
        Settle();
        Kill();
        Begin(isHeld: false);
        PopupManager.Show(ePopupType.JETPACK).RunAlone();
        for (int i = 0; i < 60; i++) Frame(.05);
        Tap("PopupJetPack.OnClickClaimAll");
        Assert.Empty(Climb.Reached);
    }

    [Fact]
    public void The_way_says_how_many_points_there_are_between_two_levels()
    {
        Clock.SetUtc(evening * 1000L);
        Begin();
        PersistentRoot.Make();
        Win(Climb, 35);
        Assert.Equal(["6"], Marks());
        Await(Climb.StageFailed(false));
        Assert.Equal([], Marks());

        IEnumerable<string> Marks()
        {
            Run(PopupManager.Show(ePopupType.JETPACK));
            Until(() => !ScreenLockManager.IsScreendLocked);
            var popup = PopupManager.GetPopup<PopupJetPack>()!;
            string[] marks = [.. popup.slotList.Where(slot => slot.goCurrent.Active).Select(slot => slot.tetCurrentCount.Text)];
            popup.Hide();
            for (int i = 0; i < 40; i++) Frame();
            return marks;
        }
    }

    [Fact]
    public void The_button_counts_a_point_when_it_has_flown_in()
    {
        Clock.SetUtc(evening * 1000L);
        Begin();
        Win(Climb, 30);
        Facade.LobbyInitJetpacCount = 0;
        Win(Climb, 1); // the second point: a box waits
        new Widget(At.Fill(), "Lobby") { new Canvas(), UIHudJetpack.Build(At.Centre(150, 150), out var button) }.Place();
        Frame(.1);
        Assert.Equal((false, false, .5f), (button.goGreenDot.Active, button.goClaim.Active, button.imgGauge.Fill));
        button.ShowRewardSequence(default).RunAlone();
        for (int i = 0; i < 40; i++) Frame(.05);
        Assert.Equal((true, true, 0f, "1"), (button.goGreenDot.Active, button.goClaim.Active, button.imgGauge.Fill, button.txtRewardCount.Text));
    }

    /// <summary>The popup sleeps between two showings.</summary>
    [Fact]
    public void The_sky_passes_by_at_every_look()
    {
        Clock.SetUtc(evening * 1000L);
        Begin();
        Win(Climb, 31);
        for (int look = 0; look < 2; look++)
        {
            var climb = AtOnce(PopupManager.Show<PopupJetPack>())!;
            Until(() => !ScreenLockManager.IsScreendLocked);
            Assert.Equal([0, -960], new[] { 0f, 1 }.Select(height =>
            {
                climb.scrollRect.Position = new(0, height);
                Frame();
                return climb.sky.Rect.AnchoredPosition.Y;
            }));
            climb.Hide();
            Frames(30);
        }
    }
}
