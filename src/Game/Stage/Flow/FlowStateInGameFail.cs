namespace Dunnick.InGame.State;

/// <summary>The time has run out, or the rack is full.</summary>
public sealed class FlowStateInGameFail : InGameState
{
    public override void StateStart() => InGameManager.Ended.Dispatch(context.LimitTime <= 0 ? eFailType.TIMEOUT : eFailType.BOMB);
}
