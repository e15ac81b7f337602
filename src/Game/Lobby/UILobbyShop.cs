using Engine;

/// <summary>The lobby's page with everything that is for sale.</summary>
public sealed class UILobbyShop : Component, ILobbyPage
{
    const float TabBar = 168;

    public required ShopView shopView;

    /// <param name="coins">The lobby's counter, into which coins fly.</param>
    public static Widget Build(Widget coins)
    {
        var page = ShopView.Build(out var shop, bottom: TabBar);
        shop.trGold = coins;
        return page.With(new UILobbyShop { shopView = shop });
    }

    public void Show()
    {
        shopView.Init(isShowSequence: true, initialFolded: false);
        AppsflyerManager.SendStoreOpenEvent();
    }
}
