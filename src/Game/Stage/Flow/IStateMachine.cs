namespace Dunnick.StateMachine;

/// <summary>Whoever runs states one after another.</summary>
public interface IStateMachine
{
    /// <summary>Lines up a state; it takes over at the end of a frame.</summary>
    T AddNextState<T>() where T : StateBase, new();
}
