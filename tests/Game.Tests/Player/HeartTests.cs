namespace Game.Tests.Player;

/// <summary>Hearts come back to the second, and the server sees it the same way.</summary>
public sealed class HeartTests : PlayerTest
{
    /// <summary>The start finds hearts that came back while nobody played.</summary>
    [Theory]
    [InlineData(3, 2500, 4, 1100)]
    [InlineData(2, 4000, 4, 1400)]
    [InlineData(2, 20000, 5, null)] // hours offline: the stock is full, and nothing is left over
    [InlineData(3, 1700, 3, 100)]
    [InlineData(3, -500, 3, 2300)] // hearts bought in between, or a clock set back
    [InlineData(5, 20000, 5, null)]
    [InlineData(7, 20000, 7, null)]
    public void Hearts_come_back_in_time(uint held, int secondsOfCharge, uint expected, int? untilNext)
    {
        Enter();
        Settle();
        var start = GameTime - secondsOfCharge;
        SetServerItem(eItem.HEART, held, $$"""{"HeartChargeStartedAt":{{start}},"InfiniteStartedAt":0,"InfiniteDuration":0,"CountMaxBuffList":[]}""");
        Kill();
        Enter();
        Settle();
        Assert.Equal(expected, ItemSystem.GetAmount(eItem.HEART));
        if (untilNext is { } seconds)
        {
            var next = start + secondsOfCharge + seconds;
            while (GameTime < next - 1) Frame(0.5);
            Assert.Equal(expected, ItemSystem.GetAmount(eItem.HEART));
            while (GameTime < next) Frame(0.1);
            for (int i = 0; i < 3; i++) Frame(0.1);
            Assert.Equal(expected + 1, ItemSystem.GetAmount(eItem.HEART));
        }
        AssertAgreement();
    }

    /// <summary>A heart is missing since the stage began that it was lost in, also when the game was closed in the middle of it.</summary>
    [Theory]
    [InlineData(600, 4)]
    [InlineData(24 * 3600, 5)]
    public void A_lost_stage_costs_its_heart_from_its_beginning(int seconds, uint expected)
    {
        Enter();
        var begun = GameTime;
        Run(Manager.MainStage.StartAsync(1, [], "", ""));
        LetPass(seconds);
        Run(Manager.MainStage.FailAsync(useHeart: true, 1, "", ""));
        Assert.Equal(4u, ItemSystem.GetAmount(eItem.HEART));
        Frames(30);
        Assert.Equal(expected, ItemSystem.GetAmount(eItem.HEART));
        var due = InventoryUtils.GetMetaData<HeartRecord>(eItem.HEART).HeartChargeStartedAt - (expected - 4) * 1800; // a heart that has come back used up its time
        Assert.InRange(due, begun, begun + 1);
        AssertAgreement();
    }
}
