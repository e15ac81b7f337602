using Content.Interface;
using Engine;
using Game.Tests.Player;
using Radu.Velmo.V1;
using Server;
using Zanth.Pattern;

namespace Game.Tests.Shop;

/// <summary>The goods as the player sees them, and what becomes of a press on a price. The server has the last word.</summary>
public sealed class ShopViewTests : PlayerTest
{
    ShopView shop = null!;

    new void Enter()
    {
        SingletonBehaviour.IsLock = false;
        PersistentRoot.Make();
        base.Enter();
        UIFxManager.Inst.Initialize();
        Settle();
    }

    /// <summary>The lobby's page of the shop.</summary>
    void Open()
    {
        Enter();
        AdNetworkManager.AdNetworkInit();
        Until(() => Engine.Adverts.Rewarded.IsReady);
        var counter = new Widget(At.Top(10, 10));
        var page = UILobbyShop.Build(counter);
        new Widget(At.Fill(), "Lobby") { new Canvas(), page, counter }.Place();
        shop = page.Get<UILobbyShop>()!.shopView;
        page.Get<UILobbyShop>()!.Show();
        Frames(60);
    }

    string Goods => string.Join(' ', shop.scroll.Content.Object.GetAllBelow<ShopProductViewCommon>().Select(card => card.Spec.id));

    /// <summary>Presses the price of a product. The counters stand still until all is over.</summary>
    void Buy(string shopId)
    {
        Press(shopId);
        Until(() => !UICurrencyView.IsLock);
        Frames(30);
    }

    void Press(string shopId) => shop.scroll.Content.Object.GetAllBelow<ShopProductViewCommon>()
        .Find(card => card.Spec.shop_id == shopId)!.Get<ShopViewModule_ButtonBuy>()!.OnClickBuy();

    [Fact]
    public void The_back_key_leaves_a_film_and_a_payment_and_nothing_behind_them()
    {
        Enter();
        PopupManager.Show(ePopupType.SHOP).RunAlone();
        foreach (var asked in (Func<Task<bool>>[])[AdvertClip.Play, () => StoreSheet.Ask(new(new("coins", ProductType.Consumable, "coins"), 1))])
        {
            var answer = asked();
            Frames(60);
            Assert.False(answer.IsCompleted);
            Keys.PressBack();
            Assert.False(Run(answer));
            Frame();
            Assert.True(PopupManager.IsOpened(ePopupType.SHOP));
        }
    }

    [Fact]
    public void A_gift_leaves_the_list_and_its_coins_fly()
    {
        Open();
        Assert.Equal("1 2 3 6 7 8 9 10 12 13 14 15 16 17", Goods);
        Assert.False(shop.goFoldBtn.Active);
        uint gold = Amount(eItem.GOLD);
        Press("SHOP_COIN_FREE");
        Until(() => Goods == "2 3 6 7 8 9 10 12 13 14 15 16 17");
        Assert.Equal((gold + 20, true), (Amount(eItem.GOLD), UICurrencyView.IsLock));
        Until(() => !UICurrencyView.IsLock);
        AssertAgreement();
    }

    [Fact]
    public void Who_lacks_coins_is_led_to_them()
    {
        Open();
        SetServerItem(eItem.GOLD, 10, null);
        Run(Manager.PlayerInventoryListAllAsync(true));
        Buy("SHOP_DAILY_BOOST");
        Assert.Equal("You need more coins for that.", Told);
        Assert.True(shop.scroll.Offset.Y > 500);
        Assert.Equal((10u, false), (Amount(eItem.GOLD), UICurrencyView.IsLock));
    }

    [Fact]
    public void After_a_refusal_the_counters_go_on_and_no_second_advert_is_needed()
    {
        Open();
        uint gold = Amount(eItem.GOLD);
        Engine.Adverts.Showings.Answer("Close");
        Buy("SHOP_COIN_AD");
        Assert.Equal((1, gold, false), (Data.Info.AdWatchCount, Amount(eItem.GOLD), UICurrencyView.IsLock));

        Until(() => Engine.Adverts.Rewarded.IsReady);
        Engine.Adverts.Showings.Answer("Watch");
        Backend.Faults.Add("ShopService/Purchase", FaultEffect.Refuse, value: (int)VelmoResponseStatus.ShopServiceItemNotEnabled);
        Buy("SHOP_COIN_AD");
        Assert.Equal("This product is not available now.", Told);
        Settle();
        Assert.Equal((2, gold, false), (Data.Info.AdWatchCount, Amount(eItem.GOLD), UICurrencyView.IsLock));

        Buy("SHOP_COIN_AD");
        Assert.Equal((2, gold + 20), (Data.Info.AdWatchCount, Amount(eItem.GOLD)));
        AssertAgreement();
    }

    [Fact]
    public void A_new_day_that_begins_during_an_advert_shows_also_when_nobody_watches_that_to_its_end()
    {
        Open();
        Buy("SHOP_COIN_FREE");
        Until(() => !UICurrencyView.IsLock);
        string evening = Goods;
        Engine.Adverts.Showings.Answer("Close");
        Press("SHOP_COIN_AD");
        Clock.Advance(24 * 3600);
        ContentResetManager.Inst.ContentReset();
        Assert.Equal(evening, Goods); // the card that is being sold has to stay
        Until(() => Goods.StartsWith("1 "));
    }

    [Fact]
    public void What_is_paid_with_money_flies_when_the_buyer_has_read_the_thanks()
    {
        Open();
        OpenStore();
        bool isHome = false;
        ItemSystem.GoHome = () => isHome = true;
        Press("SHOP_STARTER");
        Until(() => PopupManager.GetPopup<PopupPurchaseResult>() is { Object.IsActive: true });
        Frames(60);
        Assert.Equal((true, false), (UICurrencyView.IsLock, isHome));
        PopupManager.Hide(ePopupType.PURCHASE_RESULT);
        Until(() => !UICurrencyView.IsLock);
        Frames(30);
        Assert.True(isHome);
        Assert.Equal("1 2 4 6 7 8 9 10 12 13 14 15 16 17", Goods);
    }

    [Fact]
    public void The_popup_recommends_first_and_shows_what_was_bought()
    {
        Enter();
        shop = ((PopupShop)Run(PopupManager.Show(ePopupType.SHOP))!).shopView;
        Frames(60);
        Assert.Equal(("1 3 6 10 12", true), (Goods, shop.goFoldBtn.Active));
        shop.OnClickFoldBtn();
        Frames(60);
        Assert.Equal("1 2 3 6 7 8 9 10 12 13 14 15 16 17", Goods);

        Buy("SHOP_COIN_FREE");
        Frames(60);
        Assert.Equal([ePopupType.SHOP_REWARD], PopupManager.Opened);
        Assert.Equal("20", Assert.Single(PopupManager.GetPopup<PopupShopReward>()!.trCellRoot.OfType<RewardCell>()).txtAmount.Text);
        Assert.False(UICurrencyView.IsLock);
    }

    static string Told => PopupManager.GetPopup<PopupToast>()!.txtNormal.Text;
}
