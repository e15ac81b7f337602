using Engine;
using Vov;

/// <summary>What popups do that sell one thing for coins.</summary>
static class SellingPopups
{
    /// <summary>
    /// Buys and closes the popup. It stays open when the purchase fails, and while a stage is played also for those who need coins first; from the
    /// lobby they are led to the shop.
    /// </summary>
    public static async Task Sell(this PopupBase popup, string shopId)
    {
        if (ShopManager.Inst.CanPay(shopId))
        {
            if (await Purchase(popup, shopId) && PopupManager.IsOpened(popup.PopupType)) popup.Hide();
        }
        else if (Facade.IsGameStart) PopupManager.Show(ePopupType.SHOP).RunAlone();
        else
        {
            LobbyUI.Inst.Bottom.Select(UILobbyBottom.eViewType.TAB_1);
            popup.Hide();
            PopupManager.Hide(ePopupType.LOBBY_START);
        }
    }

    /// <summary>Nobody buys twice by tapping twice.</summary>
    static async Task<bool> Purchase(PopupBase popup, string shopId)
    {
        var touches = popup.Get<CanvasGroup>()!;
        touches.Interactable = false;
        try { return await ShopManager.Inst.PurchaseAsync(shopId); }
        finally { touches.Interactable = true; }
    }
}
