using Brasswick.gRPC;
using Content.Interface;
using Engine;
using Server.Tests;

namespace Game.Tests.Player;

public sealed class CounterTests : EngineTest
{
    [Fact]
    public void Counters_follow_the_inventory_unless_a_reward_is_still_flying()
    {
        SpecDataManager.Inst.Load(TestServer.Design.Tables);
        SpecDataManager.Inst.InitSpecData();
        Own(500);
        var counter = new Counter("Item_Gold", out var number, At.Centre(300, 80));
        new Widget(At.Fill(), "Page") { new Canvas(), counter.With(new UICurrencyView(number, eItem.GOLD)) }.Place();
        Frame();
        Assert.Equal("500", number.Text);

        Own(300);
        Frames(10);
        Assert.InRange(int.Parse(number.Text), 301, 499);
        Frames(30);
        Assert.Equal("300", number.Text);

        UICurrencyView.Lock();
        Own(900);
        Frames(40);
        Assert.Equal("300", number.Text);
        var late = new Counter("Item_Gold", out var other, At.Centre(300, 80));
        new Widget(At.Fill(), "Page") { new Canvas(), late.With(new UICurrencyView(other, eItem.GOLD)) }.Place();
        Assert.Equal("900", other.Text); // it has nothing to hold on to
        UICurrencyView.Unlock();
        Frames(40);
        Assert.Equal("900", number.Text);

        counter.Active = false;
        UICurrencyView.Lock(goldOnTheWay: 50);
        counter.Active = true;
        Frames(40);
        Assert.Equal("850", number.Text);
        UICurrencyView.Unlock();
        Frames(40);
        Assert.Equal("900", number.Text);

        UICurrencyView.GoldKeptBack = 100;
        UICurrencyView.Lock();
        UICurrencyView.Unlock(); // something else has landed
        Frames(40);
        Assert.Equal("800", number.Text);
        UICurrencyView.GoldKeptBack = 0;
        Frames(40);
        Assert.Equal("900", number.Text);

        counter.Get<UICurrencyView>()!.ChangeTargetCurrency(eItem.HEART, () => "5");
        Assert.Equal(("0/5", ArtCatalogue.Find("Item_Heart")), (number.Text, counter.Symbol.Picture.Art));

        static void Own(uint gold) => InventoryInMemory.Instance.InsertOrReplace(new DBInventory { InventoryId = "gold", ItemId = (uint)eItem.GOLD, Count = gold });
    }
}
