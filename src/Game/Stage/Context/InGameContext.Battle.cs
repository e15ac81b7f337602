namespace Dunnick.InGame;

// The match stage, as its pause and its results see it.
public sealed partial class InGameContext : IBattle
{
    Difficulty IBattle.Difficulty => EnterInfo!.StageInfo.Difficulty;
    int IBattle.Stars => GetCurrentStarCount();
    PropType IBattle.Ticket => EnterInfo!.CurrentChallengeInfo.PropType;
    bool IBattle.IsInfHeart => EnterInfo!.IsInfHeart;

    void IBattle.SendAppEventStageEnd(string result, eFailType failType) => this.SendAppEventStageEnd(result, failType);
    void IBattle.SendAppEventContinue(eFailType failType, int cost) => this.SendAppEventContinue(failType, cost);

    void IBattle.EndScene() => InGameManager.Inst.EndScene();
    void IBattle.RestartScene() => InGameManager.Inst.RestartScene();
}
