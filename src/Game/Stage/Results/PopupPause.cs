using Engine;

namespace Dunnick.InGame.UI;

public sealed partial class PopupPause
{
    readonly OneAtATime answer = new();
    IBattle battle = null!;

    public override void Show()
    {
        battle = IBattle.Running!;
        battle.IsGamePaused = true;
        base.Show();
    }

    /// <summary>However it is closed, the stage goes on.</summary>
    public override void Hide()
    {
        battle.IsGamePaused = false;
        base.Hide();
    }

    static void OnClickSetting() => PopupManager.Show(ePopupType.SETTING).RunAlone();

    void GoToLobby() => answer.Run(async () =>
    {
        if (InGameManager.CostsHeart(Facade.stage))
        {
            if (await PopupManager.Show<PopupPauseExit>() is not { } exit) return;
            exit.OnGoToLobby.RemoveAll();
            exit.OnGoToLobby.Add(Hide);
            return;
        }
        await battle.BattleData.LeaveStage();
        Hide();
        battle.EndScene();
    });
}
