using ZazuzOzud;

/// <summary>The simulated opponents of the race.</summary>
public class RaceTests : EngineTest
{
    public RaceTests()
    {
        Assert.True(SpecDataManager.Inst.Load(TestTables.Json("""
            { "TOption": [{ "key": "RACE_TIER_CORRECTION_1", "value": 1 }, { "key": "RACE_LEVEL_CORRECTION_1", "value": 1 }, { "key": "RACE_LEVEL_CORRECTION_2", "value": 1.5 }] }
            """)));
        SpecDataManager.Inst.InitSpecData();
    }

    static float Distance(EventZazuzOzudPersona row, float time, int startLevel = 1, params PlayerLevelRecord[] player)
    {
        var persona = row.ConvertToPersonaData(tier: 1, seed: 5);
        return ZazuzOzudProgressCalculator.Calculate(CalculationInput.Create(persona, time, player, currentTier: 1, startLevel));
    }

    [Theory]
    [InlineData(ePersonaTriggerType.NONE, 0, 0, 300, 150)]
    [InlineData(ePersonaTriggerType.POINT, 0, 100, 300, 200)] // 100 s at double speed, then 200 s
    [InlineData(ePersonaTriggerType.PLYAER_GAP, 2, 0, 300, 150)] // the player is one level ahead, and never two
    [InlineData(ePersonaTriggerType.PLYAER_GAP, 1, 0, 300, 200)] // from the first clear to the end of the opponent's level
    [InlineData(ePersonaTriggerType.PLAYER_CLEAR_PER, 20, 0, 300, 300)] // the stretch that ends with the clear counts too
    [InlineData(ePersonaTriggerType.AI_CLEAR_PER, 20, 0, 300, 200)] // from its own first level on
    [InlineData(ePersonaTriggerType.TIME, 50, 50, 300, 225)] // every other 50 s
    [InlineData(ePersonaTriggerType.TIME, 0, 50, 300, 150)]
    public void Triggers_change_the_speed(ePersonaTriggerType trigger, float value, float duration, float time, float expected)
    {
        var row = new EventZazuzOzudPersona { base_speed = 0.5f, trigger_type = trigger, trigger_value = value, trigger_duration = duration, speed_multiplier = 100 };
        Assert.Equal(expected, Distance(row, time, player: new PlayerLevelRecord { Level = 1, ElapsedTime = 100 }), 1f);
    }

    [Fact]
    public void Opponents_start_late_speed_up_with_their_level_and_have_a_limit()
    {
        var row = new EventZazuzOzudPersona { base_speed = 1, enter_delay_min = 20, enter_delay_max = 20 };
        Assert.Equal((0, 0, 80), (Distance(row, 10), Distance(row, 20), Distance(row, 100)));
        Assert.Equal(250, Distance(row, 220, startLevel: 60), 0.01f);
        Assert.Equal(150, Distance(new() { base_speed = 9 }, 100), 0.01f);
        Assert.Equal(row.ConvertToPersonaData(1, 3).EntryDelay, row.ConvertToPersonaData(1, 3).EntryDelay);
    }

    [Fact]
    public void The_first_of_the_fastest_wins()
    {
        CalculationInput Racer(float speed) => CalculationInput.Create(new() { BaseSpeed = speed, TotalLevelsForRace = 5 }, 0, [], 1, 1);
        var result = FastestTimeFinder.FindFastest([Racer(0.1f), Racer(0.5f), Racer(0.5f)], tier: 1);
        Assert.True(result.Success);
        Assert.InRange(result.TimeToReachTarget, 1000, 1001);
        Assert.Same(result.AllParticipantsFinalState[1], result.Winner);
        Assert.Equal((5, 1), (result.Winner!.Result.Level, result.AllParticipantsFinalState[0].Result.Level));
        Assert.False(FastestTimeFinder.FindFastest([Racer(0.1f)], tier: 1).Success);
    }
}
