using Content.Icons;
using Dunnick.Common;
using Dunnick.InGame.Effect;
using Dunnick.InGame.Effects;
using Dunnick.InGame.Prop;
using Dunnick.InGame.State;
using Dunnick.InGame.Touch;
using Dunnick.InGame.UI;
using Dunnick.Pool;
using Dunnick.StateMachine;
using Engine;
using Zanth.Module;
using Zanth.Pattern;

namespace Dunnick.InGame;

/// <summary>Owns one match stage: builds it, runs its states, and takes it down again.</summary>
public sealed partial class InGameManager : SingletonBehaviour<InGameManager>, IStateMachine, ITouchBlocker, ISelectableBlocker
{
    const float SettleSeconds = .5f;

    readonly Queue<StateBase> nextStates = [];
    StateBase? flowState;
    bool isEntered, isLeaving;

    public required Env env { private get; init; }
    public required InGameContext context { private get; init; }

    /// <summary>Where the player comes from and goes to.</summary>
    public static IStageHost? Host { get; set; }

    static InGameManager() => StaticState.OnReset(() => Host = null);

    public override bool IsDontDestroy => false;
    public StateBase? CurrentFlowState => flowState;
    public InGameContext Context => context;

    protected override void OnFireAwake()
    {
        env.Deactivate();
        TouchManager.AddBlocker(this);
    }

    /// <summary>Pools outlive a restart, and what lies in them would keep the stage alive.</summary>
    protected override void OnStart() => UniversalSceneHandler.Restarting.Add(() =>
    {
        if (isEntered) Close();
    }, Life);

    protected override void OnFireDestroy()
    {
        TouchManager.RemoveBlocker(this);
        SelectableBlockerManager.Inst.RemoveBlocker(this);
    }

    // ---- in -----------------------------------------------------------------------------------------------------------

    /// <summary>Builds the stage that the player is at and starts it. False when that can't be, or when one runs already.</summary>
    public async Task<bool> StartScene()
    {
        if (isEntered) return false;
        isEntered = true;
        if (Facade.CurrentScreenFadeInOut is not { IsShown: true }) Cover(() => { });
        try
        {
            if (await MakeInGameEnterInfo() is { } enterInfo)
            {
                await Enter(enterInfo);
                return true;
            }
            isEntered = false;
            Facade.CurrentScreenFadeInOut?.FadeIn(Colour.Black);
            if (Facade.IsGameStart) GoHome(); // a retry: the lobby is not there any more
            return false;
        }
        catch (OperationCanceledException) { return false; } // left on the way in
        catch (Exception error)
        {
            Log.Exception(error, this);
            Close();
            Facade.CurrentScreenFadeInOut?.FadeIn(Colour.Black);
            GoHome();
            return false;
        }
    }

    async Task Enter(InGameEnterInfo enterInfo)
    {
        CountPlay();
        env.Activate();
        PopupManager.DestroyAll();
        if (Host is { } host) await host.Hide();
        SelectableBlockerManager.Inst.AddBlocker(this);
        context.Initialize(enterInfo);
        var life = context.StageLife;

        Facade.PropDB.UnloadAllProps();
        var loading = Task.WhenAll(
            Facade.PropDB.PreloadProps([.. enterInfo.StageInfo.StagePropList.Select(entry => entry.propType), .. PropKinds.Special]),
            PropIcons.Prepare(context.Missions!.Select(mission => (int)mission.PropType)),
            GameObjectPoolManager.PreloadPool<InGamePropMerger>(GameObjectPoolType.InGamePropMerger),
            GameObjectPoolManager.PreloadPool<UIEffectMoverFromWorld>(GameObjectPoolType.InGameTimeObject));
        await Wait.Seconds(SettleSeconds, life);
        await loading;
        life.ThrowIfCancellationRequested();
        // Reading models and pictures leaves a hundred megabytes behind, in pieces so large that nobody would collect them for a long time. Only while all
        // threads stand still does the system get all of them back, and that would tear music.
        if (Audio.Music == null || !Facade.IsBGM) GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        else GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);

        context.InitializeInGameUI();
        Facade.CurrentScreenFadeInOut?.FadeIn(Colour.Black);
        Begin(new FlowStateInGameStart());
        SoundManager.PlayInGameBGM();
    }

    // ---- out ----------------------------------------------------------------------------------------------------------

    /// <summary>Takes the stage down and leaves the player to the host.</summary>
    public void EndScene() => Leave(() =>
    {
        AdNetworkManager.TryShowInterstitialAd("StageExit");
        GoHome();
    });

    /// <summary>Plays the same stage again from its beginning.</summary>
    public void RestartScene() => Leave(() => StartScene().RunAlone());

    /// <summary>Behind the cover. Nothing is won or lost any more while it falls.</summary>
    void Leave(Action then)
    {
        if (isLeaving) return;
        isLeaving = true;
        (flowState as InGameState)?.EndLife();
        flowState = null;
        Cover(() =>
        {
            Close();
            then();
        });
    }

    /// <summary>From behind the cover to the lobby.</summary>
    internal static void GoHome()
    {
        Facade.IsGameStart = false;
        // It has stood until now, so that nobody sees the left stage again while the cover falls.
        if (PopupManager.GetPopup<PopupBattleClear_Dunnick>() is { } result) PopupManager.DestroyPopup(result);
        if (PDManager.Data.Stage.IsInPlaying)
        {
            // Nothing was reported: one of the first stages was left, or the game has failed the player. Neither may cost a heart later.
            PDManager.Data.Stage.StopPlaying();
            PDManager.SaveImmediately();
        }
        RedDotManager.Inst.AddRequest(eRedDotFlag.ALL);
        ShopUnlockManager.Inst.CheckAll();
        Utils.CleanUpMemory().RunAlone();
        if (Host is { } host) host.Show();
        else UniversalSceneHandler.GoToLobby();
    }

    void Close()
    {
        context.Reset();
        GameObjectPoolManager.Clear();
        DynamicBalanceManager.Inst.UpdateBalance();
        nextStates.Clear();
        flowState = null;
        SelectableBlockerManager.Inst.RemoveBlocker(this);
        TouchManager.Inst.CancelAllTouches();
        TimeSystem.Inst.SetTimeScaleDefaultAll();
        env.Deactivate();
        isEntered = isLeaving = false;
    }

    static void Cover(Action then)
    {
        Facade.CurrentScreenFadeInOut = Facade.ScreenFadeInOutLoading;
        if (Facade.CurrentScreenFadeInOut is { } cover) cover.FadeOut(Colour.Black, then);
        else then();
    }

    // ---- states -------------------------------------------------------------------------------------------------------

    public T AddNextState<T>() where T : StateBase, new()
    {
        var state = new T();
        state.StateSetup(this);
        nextStates.Enqueue(state);
        return state;
    }

    /// <summary>At most one change of state a frame, so that no state is skipped.</summary>
    protected override void OnUpdate()
    {
        if (flowState == null) return;
        flowState.StateRunning(Time.Delta);
        if (!nextStates.TryDequeue(out var next)) return;
        flowState.StateEnd(false);
        Begin(next);
    }

    void Begin(StateBase state)
    {
        flowState = state;
        state.StateSetup(this);
        state.StateInit(context);
        state.StateStart();
    }

    // ---- what may be touched ------------------------------------------------------------------------------------------

    bool ITouchBlocker.IsAllowListener(string listenerName) => flowState is FlowStateInGamePlay { IsUp: false };
    void ITouchBlocker.OnClicked(string listenerName) { }

    bool ISelectableBlocker.IsAllowSelectable(string selectableName) => selectableName != "Btn_Pause" || flowState is FlowStateInGamePlay;
    void ISelectableBlocker.OnClicked(string selectableName) { }
    int ISelectableBlocker.GetPriority() => 0;
}
