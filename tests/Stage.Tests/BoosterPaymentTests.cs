using Dunnick.InGame;
using Dunnick.InGame.State;
using Dunnick.InGame.UI;
using Engine;
using Game.Tests.Session;
using Radu.Velmo.V1;
using Server;

namespace Game.Tests.Stage;

public class BoosterPaymentTests : SessionTest
{
    [Fact]
    public void A_booster_costs_one_and_the_server_agrees()
    {
        uint owned = BeginStage();
        TapFan();
        Assert.Equal(owned - 1, Amount(eItem.ITEM_SMALLIZE));
        Assert.Equal(1, UIBattleItem.ItemUseCountSmallize);
        AssertAgreement();
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_refused_booster_comes_back_and_its_slot_says_so()
    {
        uint owned = BeginStage();
        Backend.Faults.Add("MainStageService/UseInGameItem", FaultEffect.Refuse, value: (int)MainStageErrorCode.MainStageInGameItemNotEnough);
        TapFan();
        AssertAgreement();
        Assert.Equal(owned, Amount(eItem.ITEM_SMALLIZE));
        Assert.Equal($"{owned}", Scenes.FindAll<UISlotBattleItem>().First(slot => slot.Type == eItem.ITEM_SMALLIZE).txtAmount.Text);
    }

    /// <summary>Answers how many fans the player has.</summary>
    uint BeginStage()
    {
        GameStart.Play(40);
        Until(() => InGameManager.IsInstantiated && InGameManager.Inst.CurrentFlowState is FlowStateInGamePlay && !Facade.ScreenFadeInOutLoading!.IsCovering);
        return Amount(eItem.ITEM_SMALLIZE);
    }

    void TapFan()
    {
        var spot = StageDump.Find($"{(int)eItem.ITEM_SMALLIZE}")!.Value;
        Assert.True(spot.IsReachable);
        Touches.Press(0, spot.Pixel);
        Touches.Release(0, spot.Pixel);
        Frames(5);
    }
}
