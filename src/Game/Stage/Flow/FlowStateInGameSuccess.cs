using Dunnick.InGame.UI;
using Engine;

namespace Dunnick.InGame.State;

/// <summary>Every mission is complete: the server hears of it while the player cheers.</summary>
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
        var report = context.BattleData.ClearStage();
        await Wait.Seconds(CheerSeconds, Life);
        await ShowResult<PopupBattleClear_Dunnick>(report, popup => popup.SetData(context));
    }
}
