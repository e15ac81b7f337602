using Engine;

namespace Dunnick.InGame.State;

/// <summary>Fills the field and hands over to play.</summary>
public sealed class FlowStateInGameStart : InGameState
{
    const float FallSeconds = .5f;

    public override void StateStart() => RunSequence().RunAlone();

    async Task RunSequence()
    {
        context.GenerateProps();
        await Wait.Seconds(FallSeconds, Life);
        GoOn<FlowStateInGamePlay>();
    }
}
