using Dunnick.UI;
using Engine;
using Zanth.Module;
using Zanth.Pattern;
using Zanth.Utils;

/// <summary>The lobby as the player sees it: five pages between two bars.</summary>
[NoneSingletonPrefab]
public sealed class LobbyUI : SingletonBehaviour<LobbyUI>
{
    public override bool IsDontDestroy => false;

    public UILobbyTop Top { get; init; } = null!;
    public UILobbyBottom Bottom { get; init; } = null!;
    public UILobbyHome Home { get; init; } = null!;
    public UILobbyHud Hud { get; init; } = null!;

    /// <summary>The player looks at the home page, or at the packs beside it.</summary>
    public bool IsAtHome => Bottom.tabView.ViewType is UILobbyBottom.eViewType.TAB_3 or UILobbyBottom.eViewType.TAB_2;

    public static Widget Build(out LobbyUI ui)
    {
        var home = UILobbyHome.Build(out var page, out var hud);
        var topBar = UILobbyTop.Build(out var top);
        var pages = Pager.Build(out var pager, (int)UILobbyBottom.eViewType.TAB_3,
            UILobbyShop.Build((Widget)top.currency1.Object), UILobbyPack.Build(out _), home, SoonPage.Build("Team", "Lobby_Team_Soon"),
            TempLeaderboard.Build(out _));
        var tabs = UILobbyBottom.Build(out var bottom);
        bottom.pager = pager;
        ui = new() { Top = top, Bottom = bottom, Home = page, Hud = hud };
        return new Widget(At.Fill(), "Lobby") { new Canvas(), ui, pages, topBar, tabs, RewardStarts() };
    }

    /// <summary>The places at which rewards burst out.</summary>
    static Widget RewardStarts()
    {
        var centre = new Widget(At.Centre(0, 0), "Rewards") { new ObjectReference(eObjectRefType.LOBBY_DROPITEM_CENTER) };
        foreach (var point in DroppedItem.Points) centre.Add(new Widget(At.Centre(0, 0, point.X, point.Y)));
        return centre;
    }

    public void Init()
    {
        ItemSystem.GoHome = GoHome;
        Bottom.Init();
    }

    bool GoHome()
    {
        if (Bottom.tabView.ViewType == UILobbyBottom.eViewType.TAB_3) return false;
        Bottom.Select(UILobbyBottom.eViewType.TAB_3);
        return true;
    }
}
