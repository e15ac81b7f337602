using Engine;

namespace Dunnick.InGame.State;

/// <summary>Every mission is complete.</summary>
public sealed class FlowStateInGameSuccess : InGameState
{
    const float CheerSeconds = 1.5f;

    public override void StateStart()
    {
        context.InGameUI.Celebrate();
        Finish().RunAlone();
    }

    async Task Finish()
    {
        await Wait.Seconds(CheerSeconds, Life);
        InGameManager.Ended.Dispatch(eFailType.NONE);
    }
}
