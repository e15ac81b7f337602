using Content.Interface;
using Dunnick.UI;
using Engine;
using Zanth.Pattern;
using Zanth.Utils;

/// <summary>The lobby as the player sees it: five pages between two bars.</summary>
[NoneSingletonPrefab]
public sealed class LobbyUI : SingletonBehaviour<LobbyUI>
{
    public override bool IsDontDestroy => false;

    public UILobbyTop Top { get; private set; } = null!;
    public UILobbyBottom Bottom { get; private set; } = null!;
    public UILobbyHome Home { get; private set; } = null!;
    public UILobbyHud Hud { get; private set; } = null!;

    /// <summary>The player looks at the home page, or at the packs beside it.</summary>
    public bool IsAtHome => Bottom.tabView.ViewType is UILobbyBottom.eViewType.TAB_3 or UILobbyBottom.eViewType.TAB_2;

    public static Widget Build(out LobbyUI ui)
    {
        var home = UILobbyHome.Build(out var page, out var hud);
        var pages = Pager.Build(out var pager, (int)UILobbyBottom.eViewType.TAB_3,
            SoonPage.Build("Shop", "Pack_ComingSoon"), UILobbyPack.Build(out _), home, SoonPage.Build("Team", "Lobby_Team_Soon"),
            TempLeaderboard.Build(out _));
        var topBar = UILobbyTop.Build(out var top);
        var tabs = UILobbyBottom.Build(out var bottom);
        bottom.pager = pager;
        ui = new() { Top = top, Bottom = bottom, Home = page, Hud = hud };
        return new Widget(At.Fill(), "Lobby") { new Canvas(), ui, pages, topBar, tabs };
    }

    /// <summary>Opens a popup. What the game doesn't have yet is announced.</summary>
    public static void Open(ePopupType type)
    {
        if (PopupManager.Exists(type)) PopupManager.Show(type).RunAlone();
        else PopupManager.ShowToast("Pack_ComingSoon".Localize()).RunAlone();
    }

    public void Init() => Bottom.Init();
}
