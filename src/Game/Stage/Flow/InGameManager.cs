using Content.Icons;
using Dunnick.Common;
using Dunnick.InGame.Effect;
using Dunnick.InGame.State;
using Dunnick.InGame.Touch;
using Dunnick.Pool;
using Dunnick.StateMachine;
using Engine;
using Zanth.Module;
using Zanth.Pattern;

namespace Dunnick.InGame;

/// <summary>Owns one match stage: builds it, runs its states, and takes it down again.</summary>
public sealed class InGameManager : SingletonBehaviour<InGameManager>, IStateMachine, ITouchBlocker
{
    const float SettleSeconds = .5f;

    readonly Queue<StateBase> nextStates = [];
    StateBase? flowState;
    bool isEntered;

    public required Env env { private get; init; }
    public required InGameContext context { private get; init; }

    /// <summary>Raised when a stage has been won (<see cref="eFailType.NONE"/>) or lost.</summary>
    public static Relay<eFailType> Ended { get; } = new();

    /// <summary>Where the player goes from here.</summary>
    public static IStageHost? Host { get; set; }

    public override bool IsDontDestroy => false;
    public StateBase? CurrentFlowState => flowState;
    public InGameContext Context => context;

    protected override void OnFireAwake()
    {
        env.Deactivate();
        TouchManager.AddBlocker(this);
    }

    protected override void OnFireDestroy() => TouchManager.RemoveBlocker(this);

    /// <summary>Builds the stage that the player is at and starts it. False when that can't be, or when one runs already.</summary>
    public async Task<bool> StartScene()
    {
        if (isEntered) return false;
        isEntered = true;
        try { await Enter(); }
        catch (OperationCanceledException) { return false; } // left on the way in
        catch (Exception error)
        {
            Log.Exception(error, this);
            EndScene();
            return false;
        }
        return true;
    }

    async Task Enter()
    {
        var enterInfo = MakeInGameEnterInfo();
        if (Host is { } host) await host.Hide();
        (Facade.IsGameStart, Facade.IsPrevClearGame) = (true, false);
        env.Activate();
        context.Initialize(enterInfo);
        var life = context.StageLife;

        Facade.PropDB.UnloadAllProps();
        var props = Facade.PropDB.PreloadProps([.. enterInfo.StageInfo.StagePropList.Select(entry => entry.propType)]);
        var icons = PropIcons.Prepare(context.Missions!.Select(mission => (int)mission.PropType));
        var mergers = GameObjectPoolManager.PreloadPool<InGamePropMerger>(GameObjectPoolType.InGamePropMerger);
        await Wait.Seconds(SettleSeconds, life);
        await props;
        await icons;
        await mergers;
        life.ThrowIfCancellationRequested();

        context.InitializeInGameUI();
        flowState = new FlowStateInGameStart();
        flowState.StateSetup(this);
        flowState.StateInit(context);
        flowState.StateStart();
        SoundManager.PlayInGameBGM();
    }

    static InGameEnterInfo MakeInGameEnterInfo() => new()
    {
        StageInfo = Facade.Spec.StageInfo.Get(Facade.stage) ?? throw new InvalidOperationException($"There is no stage {Facade.stage}."),
    };

    /// <summary>Takes the stage down and leaves the player to the host.</summary>
    public void EndScene()
    {
        Clear();
        Facade.IsGameStart = false;
        env.Deactivate();
        TimeSystem.Inst.SetTimeScaleDefaultAll();
        Host?.Show();
    }

    /// <summary>Plays the same stage again from its beginning.</summary>
    public void RestartScene()
    {
        Clear();
        StartScene().RunAlone();
    }

    /// <summary>The running state is not told; its life ends with the stage's.</summary>
    void Clear()
    {
        context.Reset();
        GameObjectPoolManager.Clear();
        nextStates.Clear();
        flowState = null;
        isEntered = false;
    }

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
        flowState = next;
        next.StateInit(context);
        next.StateStart();
    }

    bool ITouchBlocker.IsAllowListener(string listenerName) => flowState is FlowStateInGamePlay;
    void ITouchBlocker.OnClicked(string listenerName) { }
}
