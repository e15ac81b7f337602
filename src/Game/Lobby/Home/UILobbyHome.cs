using Engine;
using Zanth.Module;

public sealed partial class UILobbyHome : ILobbyPage
{
    public void Show() => UpdateView(Facade.stage);

    /// <summary>Puts a stage on the cart.</summary>
    public void UpdateView(int stage) => cart.SetLevel(stage);

    public void ShowClearedStage() => UpdateView(Math.Min(PDManager.Data.Stage.ClearedStage, PDManager.Data.Stage.MaxStage));

    /// <summary>The cart shows the stage just won, takes its toys, and brings the next one.</summary>
    public Task StartNextStage(CancellationToken visit)
    {
        ShowClearedStage();
        return cart.RunClearAnimationAsync(visit);
    }

    public void ActivatePlayPointer() => goPlayPointer.Active = true;

    /// <summary>Without a heart the player is offered some. Once there is something to bring along, the level start asks for it.</summary>
    public void GoToStage()
    {
        if (ItemSystem.GetAmount(eItem.HEART) == 0 && !TimeContentManager.Inst.HasTimeBoost(eTimeBoostType.INF_HEART))
            PopupManager.Show(ePopupType.LOBBY_HEART_BUY).RunAlone();
        else if (PreBooster.IsAnyUnlocked)
            PopupManager.Show(ePopupType.LOBBY_START).RunAlone();
        else PopupLobbyStart.StartGame();
    }

    public static void GoToSetting() => PopupManager.Show(ePopupType.SETTING).RunAlone();

    protected override void OnEnable() => goPlayPointer.Active = false;

    protected override void OnUpdate()
    {
        playWaits.Enabled = ScreenLockManager.IsScreendLocked || AreWindowsDue;
        playTouches.Interactable = !playWaits.Enabled;
    }

    /// <summary>A lesson may ask for the button.</summary>
    static bool AreWindowsDue =>
        LobbySequenceManager.IsInstantiated && LobbySequenceManager.Inst.AreWindowsDue && !TutorialManager.Inst.IsPlaying;
}
