using Dunnick.StateMachine;
using Engine;

namespace Dunnick.InGame.State;

/// <summary>A state of the match stage. Most do all their work when they start.</summary>
public abstract class InGameState : StateBase
{
    readonly Phase life = new();
    bool hasSuccessor;

    protected InGameContext context { get; private set; } = null!;

    /// <summary>Ends first thing when the state is left, or the stage ends.</summary>
    protected CancellationToken Life => life.Token;

    public override void StateInit(object owner)
    {
        context = (InGameContext)owner;
        life.Begin(within: context.StageLife);
    }

    public override void StateRunning(float dt) { }
    public override void StateEnd(bool isForced) => EndLife();

    internal void EndLife() => life.End();

    /// <summary>Opens the popup that alone leads on. When it can't be opened, the stage is left, so that nobody is stuck.</summary>
    /// <param name="ready">Comes first.</param>
    protected async Task ShowResult<T>(Task ready, Action<T> fill) where T : PopupBase
    {
        try
        {
            await ready;
            Life.ThrowIfCancellationRequested();
            fill(await PopupManager.Show<T>() ?? throw new InvalidOperationException($"The {typeof(T).Name} did not open."));
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            Log.Exception(error);
            InGameManager.Inst.EndScene();
        }
    }

    /// <summary>Names what follows: once, and only while the state is the running one.</summary>
    protected void GoOn<T>() where T : InGameState, new()
    {
        if (hasSuccessor || Life.IsCancellationRequested) return;
        hasSuccessor = true;
        Machine.AddNextState<T>();
    }
}
