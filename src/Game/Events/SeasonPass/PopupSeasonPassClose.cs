using Engine;

public sealed partial class PopupSeasonPassClose
{
    [Template("Popup/Pass/PopupLobbyPass_Close")]
    static SceneObject Make()
    {
        var root = Build(out var popup);
        popup.popupType = ePopupType.SEASON_PASS_CLOSE;
        return root;
    }
}
