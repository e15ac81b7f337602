using Game.Tests.Player;
using Vov;

namespace Game.Tests.Shop;

/// <summary>What is on sale, and for how long.</summary>
public sealed class ShopTests : PlayerTest
{
    static TShopInfo Card(string shopId) => Facade.Spec.TShopInfo.GetByShopId(shopId)!;

    static bool IsOnSale(string shopId) => ShopManager.AblePurchase(Card(shopId));

    static string Recommended()
    {
        ShopManager.Inst.UpdateRecommendGroup();
        return string.Join(' ', ShopManager.Inst.SpecRecommendGroup.Select(card => card.shop_id));
    }

    [Fact]
    public void Free_coins_come_once_a_day_and_their_badge_says_so()
    {
        Enter();
        RedDotManager.Inst.GetRedDot("SHOP_FREE");
        RedDotManager.Inst.Initialize();
        ShopManager.Inst.Initialize();
        ContentResetManager.Inst.Initialize();
        bool IsLit()
        {
            RedDotManager.Inst.AddRequest(eRedDotFlag.SHOP);
            Frames(30);
            return RedDotManager.Inst.GetRedDot("SHOP_FREE").value;
        }
        Assert.True(IsLit());
        Assert.True(Run(ShopManager.Inst.PurchaseAsync("SHOP_COIN_FREE")));
        Assert.Equal((false, false), (IsOnSale("SHOP_COIN_FREE"), IsLit()));
        LetPass(86400);
        Until(() => IsOnSale("SHOP_COIN_FREE"));
        Assert.True(IsLit());
    }

    [Fact]
    public void Offers_appear_when_they_are_earned_and_go_when_they_are_used_or_late()
    {
        Enter();
        Assert.Equal("SHOP_COIN_FREE SHOP_STARTER SHOP_WEEKLY SHOP_DAILY_BOOST SHOP_COIN_1 SHOP_SEASONPASS", Recommended());
        Data.Shop.AddBuyCount(Card("SHOP_STARTER").id);
        Assert.Equal((false, true), (IsOnSale("SHOP_STARTER"), IsOnSale("SHOP_STARTER_2"))); // the second follows the first

        Data.Stage.TrySetClearedStage(30);
        ShopUnlockManager.Inst.CheckAll();
        Assert.True(IsOnSale("SHOP_DEAL_1"));
        Assert.Equal("SHOP_COIN_FREE SHOP_STARTER_2 SHOP_DEAL_1 SHOP_DAILY_BOOST SHOP_COIN_1 SHOP_SEASONPASS", Recommended());
        Clock.Advance(86401);
        Frames(70);
        Assert.False(IsOnSale("SHOP_DEAL_1"));
    }
}
