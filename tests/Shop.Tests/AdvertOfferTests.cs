using Game.Tests.Player;

namespace Game.Tests.Shop;

/// <summary>Adverts between levels: the player is told, and can buy them away.</summary>
public sealed class AdvertOfferTests : PlayerTest
{
    [Fact]
    public void The_choice_takes_no_stray_tap_and_leads_to_the_offer()
    {
        Enter();
        OpenStore();
        var choice = (PopupAdChoice)Run(PopupManager.Show(ePopupType.AD_CHOICE))!;
        Assert.True(Data.Info.IsShowAdChoice);
        Frames(45);
        Tap("PopupAdChoice.OnClickBuy");
        Frames(30);
        Assert.Equal([ePopupType.AD_CHOICE], PopupManager.Opened);
        Tap("PopupAdChoice.OnClickBuy");
        Frames(60);
        Assert.Equal([ePopupType.AD_BUY], PopupManager.Opened);

        Tap("ShopViewModule_ButtonBuy.OnClickBuy");
        Until(() => PopupManager.GetPopup<PopupPurchaseResult>() is { Object.IsActive: true });
        Assert.True(Data.Info.IsAdRemoved);
        PopupManager.Hide(ePopupType.PURCHASE_RESULT);
        Frames(60);
        Assert.Empty(PopupManager.Opened);
        Assert.False(UICurrencyView.IsLock);
    }
}
