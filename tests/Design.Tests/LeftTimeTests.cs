/// <summary>Texts of remaining time, and helpers that read the design data.</summary>
public sealed class LeftTimeTests : EngineTest, IDisposable
{
    public LeftTimeTests()
    {
        SpecDataManager.Inst.InitLocalizeData("""
            { "Stable": [{ "key": "LeftTime_Days_Short", "en": "{0}d" }, { "key": "LeftTime_Hours_Short", "en": "{0}h" },
                { "key": "LeftTime_Minutes_Short", "en": "{0}m" }, { "key": "LeftTime_Seconds_Short", "en": "{0}s" },
                { "key": "LeftTime_Hours_Long", "en": "{0} hours" }, { "key": "LeftTime_Days_Long", "en": "{0} days" }] }
            """);
        Assert.True(SpecDataManager.Inst.Load(TestTables.Json("""
            { "TOption": [{ "key": "LEVEL_CLEAR_STAR_3_RATE", "value": 70 }, { "key": "LEVEL_CLEAR_STAR_2_RATE", "value": 40 }] }
            """)));
        SpecDataManager.Inst.InitSpecData();
    }

    public void Dispose() => SpecDataManager.Inst.Dispose();

    [Theory]
    [InlineData(2 * 86400, "2d", "48h", "48:00:00", "2880:00", "2d")]
    [InlineData(2 * 86400 + 5 * 3600, "2d 5h", "53h", "53:00:00", "3180:00", "2d 5h")]
    [InlineData(86399, "23:59:59", "23h 59m", "23:59:59", "1439:59", "23h")]
    [InlineData(7230, "02:00:30", "2h", "02:00:30", "120:30", "2h")]
    [InlineData(2700, "00:45:00", "45m", "00:45:00", "45:00", "45:00")]
    [InlineData(65, "00:01:05", "1m 5s", "00:01:05", "01:05", "01:05")]
    [InlineData(0, "00", "0s", "00", "00", "00")]
    [InlineData(-3, "-03", "-3s", "-03", "-03", "-03")]
    public void Remaining_time_reads_well(long seconds, string common, string item, string hours, string minutes, string narrow)
    {
        Assert.Equal(common, seconds.ToLeftTimeStringCommon());
        Assert.Equal(item, seconds.ToLeftTimeStringForItem());
        Assert.Equal(hours, seconds.ToLeftTimeStringHHMMSS());
        Assert.Equal(minutes, seconds.ToLeftTimeStringMMSS());
        Assert.Equal(narrow, TimeSpan.FromSeconds(seconds).ToLeftTimeStringNarrow());
    }

    [Fact]
    public void Long_words_are_a_choice() =>
        Assert.Equal("2 days 5 hours", new TimeSpan(2, 5, 0, 0).ToLeftTimeStringCommon(useShort: false));

    [Theory]
    [InlineData(70, 3)]
    [InlineData(69.9f, 2)]
    [InlineData(40, 2)]
    [InlineData(39.9f, 1)]
    public void Stars_follow_the_time_left(float time, int stars) => Assert.Equal(stars, Utils.GetLevelStarCount(time, 100));
}
