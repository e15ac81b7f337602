using System.Numerics;
using Brasswick.gRPC;
using Engine;
using Game.Tests.Player;
using Server;
using Zanth.Module;

namespace Game.Tests.Events;

/// <summary>The daily gift and the video bonus, with the server that has the last word.</summary>
public sealed class GiftTests : PlayerTest
{
    const double Day = 86400;

    void Begin()
    {
        Enter();
        ContentResetManager.Inst.Initialize();
        AdNetworkManager.AdNetworkInit();
        Engine.Adverts.Showings.Answer("Watch");
    }

    void Pass(double seconds)
    {
        LetPass(seconds);
        Frame();
    }

    void Open(ePopupType type)
    {
        Run(PopupManager.Show(type));
        Frames(150);
    }

    void TapThrice(string control)
    {
        var place = Targets.Find(control)!.Value.Pixel;
        for (int i = 0; i < 3; i++) Tap(place);
    }

    /// <summary>Two weeks with gaps: the clock goes on by so many days each time, and the game is closed in between.</summary>
    [Fact]
    public void Each_day_pays_one_gift_however_often_the_player_taps_or_comes()
    {
        Begin();
        uint gifts = 0;
        foreach (int days in (ReadOnlySpan<int>)[0, 1, 1, 3, 1, 6, 2])
        {
            Settle();
            Kill();
            Clock.Advance(days * Day);
            Begin();
            Open(ePopupType.ATTENDANCE);
            var goods = Goods();
            TapThrice("SlotAttendance.OnClickSlot");
            Assert.Equal(++gifts, Amount(eItem.ATTENDANCE_INFO));
            Assert.NotEqual(goods, Goods());
            goods = Goods();
            if (gifts % 2 == 0) PopupManager.Hide(ePopupType.ATTENDANCE); // the back key, long before the cards have turned
            else
            {
                Frames(150);
                Tap("PopupAttendance.OnClickClaim");
            }
            Until(() => !UICurrencyView.IsLock && !ScreenLockManager.IsScreendLocked);
            Frames(60);
            Open(ePopupType.ATTENDANCE);
            Assert.False(PopupManager.IsOpened(ePopupType.ATTENDANCE));
            Assert.Equal(goods, Goods());
            AssertAgreement();
        }
    }

    /// <summary>All that gifts consist of; endless hearts run in the text of the hearts.</summary>
    static string Goods() => string.Join(" ", InventoryInMemory.Instance.InventoryDatas
        .Where(row => row.ItemId < (uint)eItem.WINNING_STREAK).Select(row => $"{row.Count} {row.Metadata}"));

    [Fact]
    public void The_game_day_begins_at_ten_and_the_cards_lie_still_until_one_is_picked()
    {
        Begin();
        Pass((TimeSystem.Inst.RemainTimeToNextDayUtc10 - TimeSpan.FromMinutes(1)).TotalSeconds);
        Open(ePopupType.ATTENDANCE);
        string cards = Cards();
        PopupManager.Hide(ePopupType.ATTENDANCE);
        Frames(60);
        Open(ePopupType.ATTENDANCE);
        Assert.Equal(cards, Cards());
        Tap("SlotAttendance.OnClickSlot");
        Assert.False(Data.Attendance.CanReward());
        Pass(120);
        Assert.True(Data.Attendance.CanReward());

        static string Cards() => string.Join(" ", PopupManager.GetPopup<PopupAttendance>()!.slots.Select(slot => slot.Spec.Id));
    }

    /// <summary>Who knows the cards taps where they will be.</summary>
    [Fact]
    public void A_tap_on_the_place_of_a_card_still_on_its_way_closes_nothing_and_one_beside_leaves()
    {
        Begin();
        Run(PopupManager.Show(ePopupType.ATTENDANCE));
        Frames(45);
        Tap(new Vector2(862, 1135));
        Assert.True(PopupManager.IsOpened(ePopupType.ATTENDANCE));
        Tap(new Vector2(540, 60));
        Assert.False(PopupManager.IsOpened(ePopupType.ATTENDANCE));
    }

    [Fact]
    public void A_film_that_was_watched_is_paid_even_if_the_server_refuses_at_first()
    {
        PersistentRoot.Make();
        Begin();
        Until(() => Engine.Adverts.Rewarded.IsReady);
        uint gold = Amount(eItem.GOLD);
        Open(ePopupType.VIDEOBONUS);
        Settle();
        Backend.Faults.Add("ShopService/Purchase", FaultEffect.Refuse, value: (int)Radu.Velmo.V1.VelmoResponseStatus.ShopServiceCanNotConsume);
        Tap("PopupVideoBonus.OnClickAD");
        Until(() => PopupManager.IsOpened(ePopupType.TOAST));
        Assert.Equal((1, 0), (Data.Info.AdWatchCount, Data.VideoBonus.RewardStatc));
        AssertAgreement();

        Tap("PopupVideoBonus.OnClickAD");
        Until(() => Data.VideoBonus.RewardStatc == 1);
        Assert.Equal((1, gold + 20), (Data.Info.AdWatchCount, Amount(eItem.GOLD)));
        AssertAgreement();
    }

    [Fact]
    public void A_film_pays_also_whoever_leaves_before_the_server_answers()
    {
        Begin();
        Until(() => Engine.Adverts.Rewarded.IsReady);
        Open(ePopupType.VIDEOBONUS);
        Settle();
        Backend.Faults.Add("ShopService/Purchase", FaultEffect.Delay, value: 2000);
        Tap("PopupVideoBonus.OnClickAD");
        Until(() => Data.Info.AdWatchCount == 1);
        PopupManager.DestroyAll();
        Until(() => Data.VideoBonus.RewardStatc == 1);
        Frames(30);
        Assert.DoesNotContain(Errors, entry => entry.Level == LogLevel.Exception);
        AssertAgreement();
    }

    [Fact]
    public void The_film_pays_each_frame_once_and_begins_anew_next_day()
    {
        Begin();
        Pass(TimeSystem.Inst.RemainTimeToNextDayUtc10.TotalSeconds + 5);
        Open(ePopupType.VIDEOBONUS);
        for (int step = 1; step <= 5; step++)
        {
            Until(() => Engine.Adverts.Rewarded.IsReady);
            TapThrice("PopupVideoBonus.OnClickAD");
            Until(() => Data.VideoBonus.RewardStatc == step);
            Assert.False(Data.VideoBonus.CanReward());
            Pass(4000);
            Frames(30);
        }
        Assert.True(Data.VideoBonus.IsFnished);
        AssertAgreement();
        Pass(Day);
        Until(() => Data.VideoBonus.CanReward());
        Assert.Equal(0, Data.VideoBonus.RewardStatc);
    }

    [Fact]
    public void The_pack_ends_the_film_and_the_next_day_offers_another()
    {
        Begin();
        new SceneObject("Later") { new CoroutineHelper() }.Place();
        OpenStore();
        Store.Purchases.Answer("Buy");
        Open(ePopupType.VIDEOBONUS);
        Tap("ShopViewModule_ButtonBuy.OnClickBuy");
        Until(() => PopupManager.IsOpened(ePopupType.PURCHASE_RESULT));
        PopupManager.Hide(ePopupType.PURCHASE_RESULT);
        Until(() => Data.VideoBonus.IsFnished);
        Assert.False(PopupManager.IsOpened(ePopupType.VIDEOBONUS));
        AssertAgreement();

        Pass(Day);
        Until(() => Data.VideoBonus.CanReward());
        Open(ePopupType.VIDEOBONUS);
        Assert.Equal("SHOP_VIDEOBONUS_2", PopupManager.GetPopup<PopupVideoBonus>()!.slotMoreBuyVideoBonus.Spec.shop_id);
    }
}
