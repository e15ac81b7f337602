using Dunnick.InGame;
using Dunnick.InGame.State;
using Engine;
using Game.Tests.Session;

namespace Game.Tests.Stage;

public class BoosterPaymentTests : SessionTest
{
    [Fact]
    public void A_booster_costs_one_and_the_server_agrees()
    {
        GameStart.Play(40);
        Until(() => InGameManager.IsInstantiated && InGameManager.Inst.CurrentFlowState is FlowStateInGamePlay && !Facade.ScreenFadeInOutLoading!.IsCovering);
        uint owned = Amount(eItem.ITEM_SMALLIZE);
        var spot = StageDump.Find($"{(int)eItem.ITEM_SMALLIZE}")!.Value;
        Assert.True(spot.IsReachable);
        Touches.Press(0, spot.Pixel);
        Touches.Release(0, spot.Pixel);
        Frames(5);
        Assert.Equal(owned - 1, Amount(eItem.ITEM_SMALLIZE));
        Assert.Equal(1, UIBattleItem.ItemUseCountSmallize);
        AssertAgreement();
        Assert.Empty(Errors);
    }
}
