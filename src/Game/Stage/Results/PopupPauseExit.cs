using Content.Interface;
using Engine;

namespace Dunnick.InGame.UI;

public sealed partial class PopupPauseExit
{
    const string Leaving = "LeaveStage";

    readonly OneAtATime answer = new();

    /// <summary>The player leaves; the stage is about to end.</summary>
    public Relay OnGoToLobby { get; } = new();

    public override void Show()
    {
        var (heart, streak, challenge) = (IBattle.Running!.CostsHeart, InGameManager.CostsStreak, CompetitionManager.Inst.IsAtStake);
        (goHeart.Active, goStreak.Active, goChallenge.Active, goLosses.Active) = (heart, streak, challenge, heart || streak || challenge);
        (txtDesc.Object.Active, txtChallenge.Object.Active) = (heart || streak, challenge);
        txtChallenge.TextLocalizeColor("Ingame_PauseExit_DescChallenge", Kit.Stress);
        txtDesc.TextLocalizeColor(!streak ? "Ingame_PauseExit_DescHeart" : heart ? "Ingame_PauseExit_Desc" : "Ingame_PauseExit_DescStreak", Kit.Stress);
        base.Show();
    }

    /// <summary>Whoever has chosen to leave can't stay any more.</summary>
    public override void Hide()
    {
        if (!answer.IsBusy) base.Hide();
    }

    void GoToLobby() => answer.Run(async () =>
    {
        var battle = IBattle.Running!;
        LoadingManager.AddRequest(Leaving, eLoadingType.SOFT_WAIT_BLOCK);
        try { await battle.BattleData.LeaveStage(); }
        finally { LoadingManager.RemoveRequest(Leaving); }
        await LiveEvents.BeforeLeaving();
        OnGoToLobby.Dispatch();
        base.Hide();
        battle.SendAppEventStageEnd("exit", eFailType.QUIT);
        battle.EndScene();
    });
}
