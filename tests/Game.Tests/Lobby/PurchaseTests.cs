using Engine;
using Game.Tests.Player;
using Radu.Velmo.V1;
using Server;

namespace Game.Tests.Lobby;

/// <summary>Hearts and boosters for coins, and the level chest, with the server that has the last word.</summary>
public sealed class PurchaseTests : PlayerTest
{
    const string At = "Test";

    [Fact]
    public void Hearts_are_bought_once_however_often_the_player_taps()
    {
        Enter();
        LoseHearts(2);
        uint gold = Amount(eItem.GOLD);
        Open(ePopupType.LOBBY_HEART_BUY);
        TapThrice("PopupLobbyHeartBuy.OnClickBuy");
        Until(() => !PopupManager.IsOpened(ePopupType.LOBBY_HEART_BUY));
        Assert.Equal((gold - 360, 5u), (Amount(eItem.GOLD), Amount(eItem.HEART)));
        AssertAgreement();
    }

    [Fact]
    public void A_refused_purchase_stays_open_and_says_why()
    {
        PersistentRoot.Make();
        Enter();
        Settle();
        uint gold = Amount(eItem.GOLD), rockets = Amount(eItem.BOOST_SIZEUP);
        Backend.Faults.Add("ShopService/Purchase", FaultEffect.Refuse, value: (int)VelmoResponseStatus.ShopServiceCanNotConsume);
        ((IBoosterOffer)Open(ePopupType.LOBBY_BOOSTER_BUY)).SetData(PreBooster.SizeUp.Offer);
        Tap("PopupBoosterBuy.OnClickBuy");
        Until(() => PopupManager.IsOpened(ePopupType.TOAST));
        Assert.Equal("You cannot afford this.", PopupManager.GetPopup<PopupToast>()!.txtNormal.Text);
        Assert.True(PopupManager.IsOpened(ePopupType.LOBBY_BOOSTER_BUY));
        AssertAgreement();
        Assert.Equal((gold, rockets), (Amount(eItem.GOLD), Amount(eItem.BOOST_SIZEUP)));

        Tap("PopupBoosterBuy.OnClickBuy");
        Until(() => !PopupManager.IsOpened(ePopupType.LOBBY_BOOSTER_BUY));
        Assert.Equal((gold - 600, rockets + 3), (Amount(eItem.GOLD), Amount(eItem.BOOST_SIZEUP)));
        AssertAgreement();
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(1, 1)]
    [InlineData(5, 5)]
    [InlineData(30, 10)]
    [InlineData(-2, 10)]
    public void The_refill_fits_what_is_missing(int missing, int refill) => Assert.Equal(refill, PopupLobbyHeartBuy.RefillFor(missing));

    [Fact]
    public void The_level_chest_pays_once_and_keeps_what_is_too_much()
    {
        Enter();
        FillChest(levels: 7);
        uint gold = Amount(eItem.GOLD);
        Open(ePopupType.LEVEL_BOX_REWARD);
        TapThrice("PopupLevelBoxReward.OnClickClaim");
        Assert.Equal((gold + 100, 2, 2), (Amount(eItem.GOLD), Data.Info.LevelBoxCount, Data.Info.LevelBoxStep));
        Assert.True(UICurrencyView.IsLock); // the counter waits for the coins
        AssertAgreement();
        Frames(90);
        Tap("PopupLevelBoxReward.OnClickClose");
        Assert.False(PopupManager.IsOpened(ePopupType.LEVEL_BOX_REWARD));
        Assert.Equal(gold + 100, Amount(eItem.GOLD));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void An_opened_chest_pays_once_also_if_the_game_is_killed_before_the_server_answers(bool hasArrived)
    {
        Enter();
        FillChest(levels: 5);
        uint gold = Amount(eItem.GOLD);
        Open(ePopupType.LEVEL_BOX_REWARD);
        Network.IsCutOff = !hasArrived;
        Backend.Faults.Add("*", FaultEffect.DropAnswer, times: 99);
        Tap("PopupLevelBoxReward.OnClickClaim");
        Until(() => !hasArrived || Backend.Log.Records.Any(call => call is { Rpc: "ShopService/Purchase" }));
        Kill();
        Network.IsCutOff = false;
        Backend.Faults.Clear();
        Enter();
        Settle();
        Assert.Equal((gold + 100, 0, 2), (Amount(eItem.GOLD), Data.Info.LevelBoxCount, Data.Info.LevelBoxStep));
        AssertAgreement();
    }

    [Fact]
    public void A_chest_that_newer_tables_no_longer_have_goes_on_as_the_last_one()
    {
        Enter();
        Data.Info.SetLevelBoxStep(99);
        FillChest(levels: 20);
        uint gold = Amount(eItem.GOLD);
        Open(ePopupType.LEVEL_BOX_REWARD);
        Tap("PopupLevelBoxReward.OnClickClaim");
        Assert.Equal((gold + 400, 0, 6), (Amount(eItem.GOLD), Data.Info.LevelBoxCount, Data.Info.LevelBoxStep));
    }

    void FillChest(int levels)
    {
        for (int stage = 1; stage <= levels; stage++)
        {
            Manager.MainStage.ClearAsync(stage, false, false, false, 0, [], At, At);
            Data.Info.AddLevelBoxCount(1);
        }
        Settle();
    }

    void LoseHearts(int count)
    {
        for (int i = 0; i < count; i++) Manager.MainStage.FailAsync(true, 5, At, At);
        Settle();
    }

    void TapThrice(string control)
    {
        var place = Targets.Find(control)!.Value.Pixel;
        for (int i = 0; i < 3; i++) Tap(place);
    }

    PopupBase Open(ePopupType type)
    {
        var popup = Run(PopupManager.Show(type))!;
        Frames(30); // whoever knows the window presses as soon as it stands
        return popup;
    }
}
