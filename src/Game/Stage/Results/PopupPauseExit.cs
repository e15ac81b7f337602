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
        var (heart, streak) = (IBattle.Running!.CostsHeart, InGameManager.CostsStreak);
        (goHeart.Active, goStreak.Active, goLosses.Active, txtDesc.Object.Active) = (heart, streak, heart || streak, heart || streak);
        txtDesc.TextLocalizeColor(!streak ? "Ingame_PauseExit_DescHeart" : heart ? "Ingame_PauseExit_Desc" : "Ingame_PauseExit_DescStreak", Kit.Stress);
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
