namespace Dunnick.HoleBattle;

/// <summary>Real battles on all maps. Who draws a town sees here whether it can be won.</summary>
public sealed class PlayThroughTests : BattleTest
{
    /// <summary>A player who thinks, errs and looks around needs longer than the simulated one.</summary>
    const float TimeToSpare = .3f;

    /// <summary>Heaps fall differently each time, and now and then one buries a bomb.</summary>
    const int Tries = 3;

    public static IEnumerable<TheoryDataRow<int>> Levels => Enumerable.Range(1, HoleLevels.Count).Select(level => new TheoryDataRow<int>(level).WithTrait("Town", $"{level}"));

    [Theory]
    [MemberData(nameof(Levels))]
    public void A_child_wins_with_time_to_spare(int level)
    {
        var results = Enumerable.Range(1, Tries).Select(seed => Try(level, seed)).TakeWhile(result => result != null).ToList();
        Assert.True(results.Count < Tries, string.Join('\n', results));
    }

    /// <summary>
    /// For whoever tunes: twenty battles in each town, with their results.
    /// <c>-explicit only -preEnumerateTheories -trait Town=7</c> chooses one.
    /// </summary>
    [Theory(Explicit = true)]
    [MemberData(nameof(Levels))]
    public void Who_knows_no_tricks_always_wins(int level)
    {
        Assert.All(Enumerable.Range(1, 20), seed =>
        {
            string? result = Try(level, seed, looksAround: .2f);
            Assert.True(Battle.IsVictory, result);
        });
    }

    /// <summary>Nothing when it was won, or else how it went.</summary>
    string? Try(int level, int seed, float looksAround = 0)
    {
        Play(level, seed);
        var player = new SteeringPlayer(Battle, looksAround);
        for (int frame = 0; frame < 60 * 300 && Battle.Flow == eBattleFlow.BATTLE; frame++)
        {
            ReadNews();
            player.Steer();
            Frame();
        }
        string goals = string.Join(", ", Battle.Missions.Values.Select(goal => $"{goal.PropId} {goal.Left}"));
        string result = $"{Towns.All[level - 1].Name}: {Battle.Timer.LeftTime:0} s of {Battle.LevelData.time} left, hole {Battle.Hole.Level}, "
            + $"stars {Battle.Stars}, fevers {BattleSpecialAbilityManager.Inst.FeverCount}, gold {Battle.BonusGold}, still wanted: {goals}";
        TestContext.Current.TestOutputHelper!.WriteLine(result);
        bool isWon = Battle is BonusGoldBattleController ? Battle.BonusGold > Battle.Map.Props.Sum(prop => prop.gold) / 2
            : Battle.IsVictory && Battle.Timer.LeftTime > TimeToSpare * Battle.LevelData.time;
        return isWon ? null : result;
    }
}
