using Engine;

namespace Dunnick.HoleBattle;

/// <summary>Real battles on all maps. Who draws a town sees here whether it can be won.</summary>
public sealed class PlayThroughTests : BattleTest
{
    /// <summary>A player who thinks, errs and looks around needs twice as long as the simulated one.</summary>
    const float TimeToSpare = .3f;

    public static IEnumerable<TheoryDataRow<int>> Levels => Enumerable.Range(1, HoleLevels.Count).Select(level => new TheoryDataRow<int>(level));

    [Theory]
    [MemberData(nameof(Levels))]
    public void A_child_wins_with_time_to_spare(int level)
    {
        Play(level);
        var player = new SteeringPlayer(Battle);
        while (Battle.Flow == eBattleFlow.BATTLE)
        {
            player.Steer();
            Frame();
        }
        string result = $"{Towns.All[level - 1].Name}: {Battle.Timer.LeftTime:0} s of {Battle.LevelData.time} left, hole {Battle.Hole.Level}, gold {Battle.BonusGold}, "
            + $"left of the goals: {string.Join(", ", Battle.Missions.Values.Select(goal => $"{goal.PropId} {goal.Left}"))}";
        TestContext.Current.TestOutputHelper!.WriteLine(result);
        if (Battle is BonusGoldBattleController) Assert.True(Battle.BonusGold > Battle.Map.Props.Sum(prop => prop.gold) / 2, result);
        else Assert.True(Battle.IsVictory && Battle.Timer.LeftTime > TimeToSpare * Battle.LevelData.time, result);
    }
}
