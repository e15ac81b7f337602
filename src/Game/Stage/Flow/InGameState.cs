using Dunnick.StateMachine;

namespace Dunnick.InGame.State;

/// <summary>A state of the match stage. Most do all their work when they start.</summary>
public abstract class InGameState : StateBase
{
    protected InGameContext context { get; private set; } = null!;

    public override void StateInit(object owner) => context = (InGameContext)owner;
    public override void StateRunning(float dt) { }
    public override void StateEnd(bool isForced) { }
}
