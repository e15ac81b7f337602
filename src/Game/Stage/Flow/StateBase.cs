namespace Dunnick.StateMachine;

/// <summary>One part of a flow: set up when it is lined up, started when it takes over, run every frame.</summary>
public abstract class StateBase
{
    protected IStateMachine Machine { get; private set; } = null!;

    public virtual void StateSetup(IStateMachine machine) => Machine = machine;
    public abstract void StateInit(object owner);
    public abstract void StateStart();
    public abstract void StateRunning(float dt);
    public abstract void StateEnd(bool isForced);
}
