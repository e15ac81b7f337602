using Engine;
using Game.Tests.Player;

namespace Game.Tests.Account;

/// <summary>What players get, or are asked, for telling others.</summary>
public sealed class GiftTests : PlayerTest
{
    [Fact]
    public void A_visit_to_each_page_is_thanked_for_once()
    {
        PersistentRoot.Make();
        Enter();
        var before = Amount(eItem.GOLD);
        PopupManager.Show(ePopupType.SETTING).RunAlone();
        Frames(30);
        var settings = PopupManager.GetPopup<PopupLobbySetting>()!;
        Tap("PopupLobbySetting.OnClickFacebookLike");
        Frames(30);
        Tap("PopupLobbyFollowLike.OnClickFacebook");
        Until(() => !PopupManager.IsOpened(ePopupType.FOLLOW_LIKE));
        Assert.EndsWith("/facebook", Assert.Single(Links.Opened.Entries));
        Assert.Equal((before + 100, false, true), (Amount(eItem.GOLD), settings.goFacebookLike.Active, settings.goInstagramFollow.Active));
        AssertAgreement();
    }
}
