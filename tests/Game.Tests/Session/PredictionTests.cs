using Engine;

namespace Game.Tests.Session;

/// <summary>What the player sees at once is what the server comes to later.</summary>
public sealed class PredictionTests : SessionTest
{
    static readonly int calls = int.Parse(Environment.GetEnvironmentVariable("RANDOM_CALLS") ?? "600");

    [Fact]
    public void Any_mixture_of_calls_with_hours_offline_ends_in_agreement()
    {
        var dice = new Random(1);
        var player = new RandomPlayer(seed: 1);
        Enter();
        for (int call = 0; call < calls; call++)
        {
            player.Act();
            if (dice.Next(10) == 0) Clock.Advance(dice.Next(3000));
            if (dice.Next(50) == 0) Network.IsCutOff = !Network.IsCutOff;
            if (dice.Next(200) == 0) Clock.Advance(dice.Next(3, 12) * 3600);
            if (!Network.IsCutOff && dice.Next(20) == 0) Settle();
        }
        Network.IsCutOff = false;
        AssertAgreement();
        Assert.Equal(0, Manager.MismatchCount);
        Assert.DoesNotContain(Backend.Log.Records, record => record.Code is not (200 or 0));
    }

    [Fact]
    public void A_wrong_prediction_gives_way_to_what_the_server_says()
    {
        Enter();
        Settle();
        uint gold = Amount(eItem.GOLD);
        Manager.Cheat.EarnCurrencyAsyncForMisMatch(eItem.GOLD, 3, "", "");
        Assert.Equal(gold + 9, Amount(eItem.GOLD));
        Until(() => Amount(eItem.GOLD) == gold + 3);
        AssertAgreement();
        Assert.Equal(1, Manager.MismatchCount);
    }

    [Fact]
    public void What_cant_be_predicted_changes_nothing()
    {
        Enter();
        uint gold = Amount(eItem.GOLD);
        Assert.True(Manager.TimeBasedItem.SyncAsync([(uint)eItem.GOLD, (uint)eItem.HEART], [3], "", "").IsFaulted); // a count is missing
        Assert.Equal(gold, Amount(eItem.GOLD));
    }

    [Fact]
    public void Every_item_in_a_box_and_every_boost_is_reported_with_its_occasion()
    {
        Enter();
        LogManager.IsFirebaseInitialized = true;
        Recorder.Analytics.Reports.Clear();
        Manager.Cheat.EarnCurrencyAsync(eItem.BUFF_INF_HEART_00_15, 1, "Gift", "Monday");
        Manager.Cheat.EarnCurrencyAsync((eItem)400001, 1, "Gift", "Monday");
        Manager.Cheat.EarnCurrencyAsync(eItem.GOLD, 1, "", "");
        Assert.Equal(
            ["ENERGY_EARNED Time 900", "HARD_CURRENCY_EARNED 100 ", "BOOSTER_ITEM_EARNED 1 0", "BOOSTER_ITEM_EARNED 1 0"],
            Recorder.Analytics.Reports.Entries.Where(report => report["at_detail"] == "Monday")
                .Select(report => $"{report.Name} {report["amount"]} {report["free_time_result"]}"));
        Assert.DoesNotContain(Recorder.Analytics.Reports.Entries, report => report["at"] == "");
    }
}
