using Brasswick.gRPC;
using Engine;
using KR315.gRPC.Velmo;
using Server;

namespace Game.Tests.Session;

/// <summary>The way in, and what the player sees when the server disagrees.</summary>
public sealed class SessionTests : SessionTest
{
    const string At = "Test";

    static ServerShop Product(string id) => Facade.Spec.Tables.ServerShop[id]!;

    [Fact]
    public void A_new_player_owns_the_first_goods_and_a_returning_one_all_there_was()
    {
        Enter();
        Assert.True(GrpcManager.IsNewUser && GrpcManager.Uid > 0);
        Assert.Equal(5u, Amount(eItem.HEART));
        Assert.Equal("real", Dump.Read("server.session"));
        Assert.Equal("5", Dump.Read($"items.{(int)eItem.HEART}"));
        var uid = GrpcManager.Uid;
        Manager.Cheat.EarnCurrencyAsync(eItem.GOLD, 77, At, At);
        var gold = Amount(eItem.GOLD);
        Settle();

        Restart();
        Assert.Equal((uid, gold, false), (GrpcManager.Uid, Amount(eItem.GOLD), GrpcManager.IsNewUser));
    }

    [Fact]
    public void Without_a_network_every_call_succeeds_at_once_and_the_server_hears_of_it_later()
    {
        Enter();
        Network.IsCutOff = true;
        Restart();
        var gold = Amount(eItem.GOLD);
        AtOnce(Manager.MainStage.StartAsync(1, [], At, At));
        var clear = Manager.MainStage.ClearAsync(1, false, false, false, 30, [], At, At);
        var bought = Manager.Shop.PurchaseAsync(Product("SHOP_COIN_FREE"), At, At);
        Assert.Equal((200u, 200u), (AtOnce(clear).Status.Code, AtOnce(bought).Status.Code));
        Assert.True(Amount(eItem.GOLD) > gold + 30);
        Assert.Equal("local", Dump.Read("server.session"));

        Network.IsCutOff = false;
        AssertAgreement();
        Assert.Equal(0, Manager.MismatchCount);
    }

    [Fact]
    public void A_refused_purchase_says_so_and_gives_everything_back()
    {
        Enter();
        var gold = Amount(eItem.GOLD);
        var hearts = Manager.Shop.PurchaseAsync(Product("HEART_FREE_5"), At, At); // the hearts are full
        Assert.Equal(10u, Amount(eItem.HEART));
        Assert.Equal((uint)Radu.Velmo.V1.ShopErrorCode.ShopItemNotEnabled, Run(hearts).Status.Code);
        Settle();
        Assert.Equal((5u, gold), (Amount(eItem.HEART), Amount(eItem.GOLD)));
        AssertAgreement();
    }
}
