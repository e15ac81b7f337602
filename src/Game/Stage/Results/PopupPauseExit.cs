using Content.Interface;
using Engine;

namespace Dunnick.InGame.UI;

public sealed partial class PopupPauseExit
{
    readonly OneAtATime answer = new();

    /// <summary>The player leaves; the stage is about to end.</summary>
    public Relay OnGoToLobby { get; } = new();

    public override void Show()
    {
        goStreak.Active = InGameManager.CostsStreak;
        txtDesc.TextLocalizeColor(InGameManager.CostsStreak ? "Ingame_PauseExit_Desc" : "Ingame_PauseExit_DescHeart", Kit.Stress);
        base.Show();
    }

    void GoToLobby() => answer.Run(async () =>
    {
        var battle = IBattle.Running!;
        await battle.BattleData.LeaveStage();
        await LiveEvents.BeforeLeaving();
        OnGoToLobby.Dispatch();
        Hide();
        battle.SendAppEventStageEnd("exit", eFailType.QUIT);
        battle.EndScene();
    });
}
