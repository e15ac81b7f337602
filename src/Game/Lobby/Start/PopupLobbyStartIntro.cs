using Engine;

public sealed partial class PopupLobbyStartIntro
{
    [Template("Popup/LobbyStart/PopupLobbyStart_StreakBox_Info")]
    static SceneObject Make()
    {
        var root = Build(out var popup);
        popup.popupType = ePopupType.LOBBY_START_INTRO;
        return root;
    }

    public override void Show()
    {
        base.Show();
        foreach (var (i, check) in goChecks.Index()) check.Active = i + 1 == WinningStreak.Length;
    }

    void OnClickStart() => PopupLobbyStart.StartFrom(this);
}
