using Dunnick.Common;
using Dunnick.InGame;
using Dunnick.UI;
using Engine;
using Zanth.Module;
using Zanth.Pattern;
using Zanth.Utils;

/// <summary>
/// Brings the lobby up when the player comes, and makes room for every stage. The first stages follow one another without it.
/// </summary>
[NoneSingletonPrefab]
public sealed class LobbyManager : SingletonBehaviour<LobbyManager>, IStageHost
{
    bool isGoingOn;
    LobbyUI? screen;

    public required Env env { private get; init; }

    public override bool IsDontDestroy => false;

    protected override void OnStart()
    {
        TimeSystem.Inst.OnHour.Add(AppEventHelper.SendStateInfoAppEvent, Life);
        Init().RunAlone();
    }

    protected override void OnFireDestroy()
    {
        if (InGameManager.Host == this) InGameManager.Host = null;
    }

    async Task Init()
    {
        env.Activate();
        LogManager.loading_progress(14);
        await Scenes.Load("DN_Scenes/Game" + SceneTemplateAttribute.Suffix, beside: true);
        Life.ThrowIfCancellationRequested();
        InGameManager.Host = this;
        await OnReloadBattle();
    }

    /// <summary>Makes the popups around a stage ahead. Showing them costs nothing then, until a stage is entered: that destroys all popups.</summary>
    public static async Task PreloadPopup()
    {
        await PopupManager.CheckAndGetPopUp(ePopupType.LOBBY_START);
        await PopupManager.CheckAndGetPopUp(ePopupType.BATTLE_CLEAR);
        await PopupManager.CheckAndGetPopUp(ePopupType.BATTLE_END);
    }

    /// <summary>The player is back from a stage, or could not enter it.</summary>
    public void Show()
    {
        if (!isGoingOn) OnReloadBattle().RunAlone();
    }

    /// <summary>Behind the closed cover, once nothing here moves any more.</summary>
    public async Task Hide()
    {
        await Wait.While(() => Facade.CurrentScreenFadeInOut is { IsShown: true, IsClosed: false }, Life);
        env.Deactivate();
        await Wait.While(() => LobbySequenceManager.Inst.IsLobbySequencePlaying, Life);
        if (screen is { } shown) shown.Object.Active = false;
    }

    async Task OnReloadBattle()
    {
        await Wait.NextFrame(Life);
        IAPManager.Inst.InitializeAsync().RunAlone();
        if (UniversalSceneHandler.IsPastLobby && await GoOn()) return;
        Life.ThrowIfCancellationRequested();

        if (Facade.LobbyInitStageClearGold is > 0 and var gold) UICurrencyView.Lock(gold); // until the coins have flown
        env.Activate();
        screen ??= BuildScreen();
        screen.Object.Active = true;
        screen.Init();
        LobbySequenceManager.Inst.Arrive();
        if (Facade.IsPrevClearGame) screen.Home.ShowClearedStage(); // the cart has yet to bring the next one
        Scenes.Activate("Lobby");
        SoundManager.StopAll();
        SoundManager.PlayLobbyBGM();
        if (Host.HasWindow) await SceneryMesh.WaitForAll(Life); // the cart is there when the curtain rises
        if (Facade.CurrentScreenFadeInOut.OrNull() is { } cover)
        {
            cover.FadeIn(Colour.Black);
            await Wait.While(() => cover.IsCovering, Life);
        }
        if (!Facade.IsGameStart) LobbySequenceManager.Inst.PlayLobbySequence();
    }

    /// <summary>New players don't wait for it: their first stages come before.</summary>
    LobbyUI BuildScreen()
    {
        var widgets = LobbyUI.Build(out var built);
        env.Object.Add(built.Home.preview.Object);
        Object.Add(widgets);
        return built;
    }

    /// <summary>Straight into the next stage. False when that can't be entered.</summary>
    async Task<bool> GoOn()
    {
        Facade.IsLobbySequenceDone = true;
        isGoingOn = true;
        try
        {
            bool isOn = await InGameManager.Inst.StartScene() || Facade.IsGameStart;
            if (isOn && screen == null) Cart.Prepare().RunAlone();
            return isOn;
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            Log.Exception(error, this);
            return false;
        }
        finally { isGoingOn = false; }
    }
}
