using Engine;
using Vov;

public sealed partial class PopupLobbyFollowLike
{
    public enum eType { Facebook, Instagram }

    readonly OneAtATime visit = new();

    /// <summary>The player has been at one of the pages.</summary>
    public Relay OnReward { get; } = new();

    /// <summary>The gift for a visit, as it is promised.</summary>
    public static string RewardText(eType type) => ShopManager.Inst.GetReward(ShopIdOf(type)) is [var first, ..] ? $"+{first.Count}" : "";

    /// <summary>Fills the popup after it was shown.</summary>
    public void SetType(eType type)
    {
        (goFacebook.Active, GoInstagrame.Active) = (type == eType.Facebook, type == eType.Instagram);
        (txtFacebookReward.Text, txtInstagramReward.Text) = (RewardText(eType.Facebook), RewardText(eType.Instagram));
    }

    static string ShopIdOf(eType type) => type == eType.Facebook ? "LOBBY_FACEBOOK_LIKE" : "LOBBY_INSTAGRAM_FOLLOW";

    void OnClickFacebook() => visit.Run(async () =>
    {
        await Visit(GamePages.Facebook);
        if (await TakeGift(eType.Facebook)) PDManager.Data.Info.SetIsFacebookLike();
        Leave();
    });

    void OnClickInstagram() => visit.Run(async () =>
    {
        await Visit(GamePages.Instagram);
        if (await TakeGift(eType.Instagram)) PDManager.Data.Info.SetIsInstagramFollow();
        Leave();
    });

    /// <summary>The gift comes when a window that stands for the page has been read.</summary>
    async Task Visit(string page)
    {
        GamePages.Open(page);
        await Wait.While(() => StandIn.IsAsking, Life);
    }

    /// <summary>A gift that could not be had stays on offer.</summary>
    static async Task<bool> TakeGift(eType type)
    {
        string shopId = ShopIdOf(type);
        if (!await UICurrencyView.LockFor(() => ShopManager.Inst.PurchaseAsync(shopId))) return false;
        var gift = new RewardBundle(true);
        foreach (var (item, count) in ShopManager.Inst.GetReward(shopId)) gift.Add(item.Type, count);
        if (await PopupManager.Show<PopupShopReward>() is { } reward) reward.SetData(gift);
        PopupManager.Hide(ePopupType.SETTING); // the coins fly to a counter that the player should see
        return true;
    }

    void Leave()
    {
        PDManager.SaveImmediately();
        Hide();
        OnReward.Dispatch();
    }
}
