using Dunnick.InGame.UI;
using Engine;

namespace Dunnick.InGame.State;

/// <summary>The time has run out, or the rack is full. The player chooses how it goes on.</summary>
public sealed class FlowStateInGameFail : InGameState
{
    public override void StateStart()
    {
        var reason = context.LimitTime <= 0 ? eFailType.TIMEOUT : eFailType.BOMB;
        var blow = reason == eFailType.BOMB ? context.SlotController.Rattle(Life) : Task.CompletedTask;
        ShowResult<PopupBattleFail>(blow, popup => popup.SetDunnickData(reason, context, Continue)).RunAlone();
    }

    /// <summary>Play goes on, once that has been paid for.</summary>
    /// <param name="withAd">Paid with an advert.</param>
    public void Continue(bool withAd)
    {
        if (withAd) GoOn<FlowStateInGameAdContinue>();
        else GoOn<FlowStateInGameContinue>();
    }
}
