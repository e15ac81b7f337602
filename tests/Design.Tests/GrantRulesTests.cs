using Design.Rules;

/// <summary>The rules by which game and server reckon the same inventory.</summary>
public class GrantRulesTests
{
    const int Gold = 100001, Heart = 100002, Sandglass = 120001, Tickets = 130004;
    const int Hour = 300101, SandglassBoost = 300201, RocketBoost = 300301, Double = 310001, HeartCap = 320001, Box = 400001, BigBox = 400002;
    const uint Now = 1_740_000_000;

    static readonly DesignTables tables = TestTables.With("""
        {
          "TOption": [{ "key": "HEART_MAX_COUNT", "value": 5 }, { "key": "HEART_CHARGE_INTERVAL_SEC", "value": 1800 }],
          "ServerItem": [
            { "ItemId": 100001, "Category": "CURRENCY" }, { "ItemId": 100002, "Category": "CURRENCY" },
            { "ItemId": 120001, "Category": "CURRENCY" }, { "ItemId": 130004, "Category": "INFO" },
            { "ItemId": 300101, "Category": "BUFF_INF", "arg_a": 900, "target_id": 100002 },
            { "ItemId": 300201, "Category": "BUFF_INF", "arg_a": 900, "target_id": 120001 },
            { "ItemId": 300301, "Category": "BUFF_INF", "arg_a": 900, "target_id": 100001 },
            { "ItemId": 310001, "Category": "BUFF_MULT", "arg_a": 900, "target_id": 130004 },
            { "ItemId": 320001, "Category": "BUFF_HEART_MAX", "arg_a": 5, "target_id": 100002 },
            { "ItemId": 400001, "Category": "BUNDLE" }, { "ItemId": 400002, "Category": "BUNDLE" }],
          "ItemBundle": [
            { "Id": 1, "BundleId": 400001, "ItemId": 100001, "ItemCount": 50 }, { "Id": 2, "BundleId": 400001, "ItemId": 300201, "ItemCount": 1 },
            { "Id": 3, "BundleId": 400002, "ItemId": 400001, "ItemCount": 1 }, { "Id": 4, "BundleId": 400002, "ItemId": 100001, "ItemCount": 7 }],
          "EventSchedule": [{ "Id": 1, "EventType": 1, "StartDate": "2025-02-01", "EndDate": "2025-04-01",
            "StartCron": "0 0 10 1 * *", "EndCron": "50 59 9 1 * *" }],
          "EventSeason": [{ "Id": 1, "EventId": 1, "SeasonIdx": 1, "MilestoneRewards": ["F", "P"] }],
          "EventMilestoneReward": [
            { "Id": "F0", "GroupId": "F", "ItemId": 400001, "ItemCount": 1 }, { "Id": "F1", "GroupId": "F", "RequiredPoint": 10, "ItemId": 100001, "ItemCount": 5 },
            { "Id": "P0", "GroupId": "P", "ItemId": 400001, "ItemCount": 1 }, { "Id": "P1", "GroupId": "P", "RequiredPoint": 10, "ItemId": 100001, "ItemCount": 8 }]
        }
        """);

    readonly Dictionary<int, ItemState> inventory = new()
    {
        [Gold] = new(10, "{}"),
        [Heart] = new(5, ""),
        [Sandglass] = new(0, "{}"),
        [Tickets] = new(0, "{}"),
    };

    InventoryChanges Changes(uint now = Now) => new(tables, id => inventory.TryGetValue(id, out var row) ? row : null, now);

    void Hearts(uint held, uint chargeStart = 0, TimeWindow infinite = default) =>
        inventory[Heart] = new(held, Metadata.Write(new HeartRecord { HeartChargeStartedAt = chargeStart, Infinite = infinite }));

    [Theory]
    [InlineData(5, 3, "+2=12")]
    [InlineData(5, 5, "")]
    [InlineData(2, 7, "-5=5")]
    [InlineData(0, 12, "-12=0")]
    public void What_is_given_and_taken_of_one_item_is_set_against_each_other(uint grant, uint take, string expected)
    {
        var changes = Changes();
        changes.Grant(Gold, grant);
        changes.Take(Gold, take);
        Assert.Equal(expected, Text(changes.ToFlow()));
    }

    [Theory]
    [InlineData(1000, 4600)]
    [InlineData(0, 0)]
    public void Hearts_gained_use_up_their_charge_time(uint start, uint expected)
    {
        Hearts(2, start);
        var changes = Changes();
        changes.Grant(Heart, 2);
        Assert.Equal(expected, changes.Record<HeartRecord>(Heart).HeartChargeStartedAt);
        Assert.Equal(start != expected, changes.ToFlow().Changes.Count == 1);
    }

    [Theory]
    [InlineData(5, Now)]
    [InlineData(3, 77)]
    [InlineData(6, 77)]
    [InlineData(0, 77)]
    public void A_charge_starts_when_a_full_stock_loses_a_heart(uint held, uint expected)
    {
        Hearts(held, chargeStart: 77);
        var changes = Changes();
        changes.Take(Heart, 1);
        Assert.Equal(expected, changes.Record<HeartRecord>(Heart).HeartChargeStartedAt);
    }

    [Theory]
    [InlineData(2, 4000, 2)]
    [InlineData(2, 20000, 3)]
    [InlineData(5, 20000, 0)]
    [InlineData(2, -10, 0)]
    public void Hearts_come_back_up_to_the_maximum(uint held, int secondsAgo, uint expected) =>
        Assert.Equal(expected, HeartRules.Due(held, cap: 5, chargeStart: (uint)(Now - secondsAgo), Now, interval: 1800));

    [Theory]
    [InlineData(100, 900, 1000, 100, 960)]
    [InlineData(100, 899, 1000, 1000, 60)]
    public void A_window_grows_while_it_runs_and_begins_anew_afterwards(uint start, uint length, uint now, uint newStart, uint newLength) =>
        Assert.Equal(new TimeWindow(newStart, newLength), new TimeWindow(start, length).Extend(now, 60));

    [Fact]
    public void Boosts_of_one_call_add_up_and_count_once_each()
    {
        var changes = Changes();
        changes.Grant(SandglassBoost, 3);
        changes.Grant(SandglassBoost, 1);
        changes.Grant(Double, 1);
        changes.Grant(RocketBoost, 1); // acts on an item that has no boost
        Assert.Equal(new TimeWindow(Now, 1800), changes.Record<BoosterRecord>(Sandglass).Infinite);
        Assert.Equal(new TimeWindow(Now, 900), changes.Record<TicketRecord>(Tickets).Doubled);
        Assert.Equal("", Text(changes.ToFlow()));
        Assert.Equal(2, changes.ToFlow().Changes.Count);
    }

    [Fact]
    public void An_infinite_heart_boost_leaves_the_charge_where_it_was_before_the_call()
    {
        Hearts(2, chargeStart: 1000, infinite: new(Now - 900, 900));
        var changes = Changes();
        changes.Grant(Heart, 2);
        changes.Grant(Hour, 1);
        var heart = changes.Record<HeartRecord>(Heart);
        Assert.Equal((1000u, new TimeWindow(Now - 900, 1800)), (heart.HeartChargeStartedAt, heart.Infinite));
    }

    [Theory]
    [InlineData(3, "+7=10")]
    [InlineData(10, "")]
    public void The_raised_maximum_fills_the_hearts_and_ends_with_its_season(uint held, string expected)
    {
        Hearts(held);
        var changes = Changes();
        changes.Grant(HeartCap, 1);
        Assert.Equal(expected, Text(changes.ToFlow()));
        var end = Seasons.Open(tables, eGameEventType.SEASON_PASS, Now)!.End;
        Assert.Equal((10u, 10u, 5u), (Cap(Now), Cap(end - 1), Cap(end)));

        uint Cap(uint time) => HeartRules.Cap(tables, changes.Record<HeartRecord>(Heart), time);
    }

    [Fact]
    public void A_box_is_opened_once_with_the_boxes_inside()
    {
        var changes = Changes();
        changes.Grant(BigBox, 2);
        Assert.Equal("+57=67", Text(changes.ToFlow()));
        Assert.Equal([new(Gold, 50), new(SandglassBoost, 1), new(Gold, 7)], changes.Granted);
        Assert.Equal(new TimeWindow(Now, 900), changes.Record<BoosterRecord>(Sandglass).Infinite);
    }

    [Fact]
    public void An_item_without_a_row_is_refused()
    {
        inventory.Remove(Gold);
        Assert.Throws<InvalidOperationException>(() => Changes().Grant(Gold, 1));
        Assert.Throws<InvalidOperationException>(() => Changes().Grant(Box, 1));
    }

    [Fact]
    public void Texts_hold_every_key_in_order_and_are_read_in_any_case()
    {
        Assert.Equal("""{"HeartChargeStartedAt":0,"InfiniteStartedAt":0,"InfiniteDuration":0,"CountMaxBuffList":[]}""", Metadata.Write(new HeartRecord()));
        Assert.Equal("""{"StartedAt":0,"FailedAt":0,"ClearedAt":0,"IsInProgress":false,"Stage":0,"PersonaIds":[],"ProfileSources":[{"ProfileIndex":0,"FrameIndex":0,"SourceId":"","Nickname":"마루"}],"Seed":0,"SeasonId":0}""",
            Metadata.Write(new RaceRecord { ProfileSources = [new() { Nickname = "마루" }] }));

        var cap = Metadata.Read<HeartRecord>("""{"heartChargeStartedAt":5,"heart_charge_started_at":6,"CountMaxBuffList":[{"count":3,"STARTEDAT":1,"Duration":2}]}""");
        Assert.Equal((5u, new HeartCapRecord(3, 1, 2)), (cap.HeartChargeStartedAt, cap.CountMaxBuffList[0]));
        Assert.Equal([1, 2], Metadata.Read<Message>("""{"ids":[1,2]}""").Ids);

        var reports = new List<string>();
        foreach (var broken in new[] { "{", "null", """{"HeartChargeStartedAt":-1}""", """{"CountMaxBuffList":null}""" })
            Assert.Equal(0u, Metadata.Read<HeartRecord>(broken, reports.Add).HeartChargeStartedAt);
        Assert.Empty(Metadata.Read<Message>("""{"ids":null}""", reports.Add).Ids);
        Assert.Equal(5, reports.Count);
    }

    /// <summary>Made like those of the protocol: its list is never replaced.</summary>
    sealed class Message { public List<int> Ids { get; } = []; }

    [Fact]
    public void A_season_is_open_from_its_first_to_its_last_second()
    {
        uint At(string time) => (uint)DateTimeOffset.Parse(time).ToUnixTimeSeconds();
        int? Open(string time, int tolerance = 0) => Seasons.Open(tables, eGameEventType.SEASON_PASS, At(time), tolerance)?.Number;

        Assert.Null(Open("2025-02-01T00:00:00Z"));
        Assert.Equal(1, Open("2025-02-01T00:00:01Z"));
        Assert.Equal(1, Open("2025-02-01T09:59:51Z"));
        Assert.Null(Open("2025-02-01T09:59:52Z"));
        Assert.Equal(1, Open("2025-02-01T09:59:53Z", GameTime.Tolerance));
        Assert.Equal(2, Open("2025-02-01T10:00:01Z"));
        Assert.Null(Seasons.Open(tables, eGameEventType.RACE, Now));
    }

    [Fact]
    public void Days_weeks_and_months_turn_at_ten()
    {
        long At(string time) => DateTimeOffset.Parse(time).ToUnixTimeSeconds();
        Assert.Equal(GameTime.Day(At("2025-03-02T10:00:00Z")), GameTime.Day(At("2025-03-03T09:59:59Z")));
        Assert.Equal(GameTime.Day(At("2025-03-03T09:59:59Z")) + 1, GameTime.Day(At("2025-03-03T10:00:00Z")));
        Assert.Equal(GameTime.Week(At("2025-03-03T09:59:59Z")) + 1, GameTime.Week(At("2025-03-03T10:00:00Z"))); // a Monday
        Assert.Equal(GameTime.Week(At("2025-03-03T10:00:00Z")), GameTime.Week(At("2025-03-10T09:59:59Z")));
        Assert.Equal(GameTime.Month(At("2025-04-01T09:59:59Z")) + 1, GameTime.Month(At("2025-04-01T10:00:00Z")));
    }

    [Theory]
    [InlineData(false, 9, "+50=60")]
    [InlineData(false, 10, "+55=65")]
    [InlineData(true, 9, "+100=110 -2=5")] // two boxes pay twice; hearts above the normal maximum go
    public void The_season_ends_with_everything_earned_and_not_claimed(bool premium, int points, string expected)
    {
        Hearts(7);
        var changes = Changes();
        SeasonPassRules.Settle(changes, tables, SeasonPassRules.FinalBonus(tables, season: 3, points, premium, claimed: new HashSet<string>()), premium);
        Assert.Equal(expected, Text(changes.ToFlow()));
        Assert.Equal([new(Gold, 5)], SeasonPassRules.FinalBonus(tables, 3, points: 10, premium: false, new HashSet<string> { "F0" }));
    }

    [Fact]
    public void Chest_and_competition_pay_whole_shares()
    {
        Assert.Equal(100u, SeasonPassRules.ChestGold(1730, lastLevel: 1000, unit: 300, exchange: 50, maximum: 500));
        Assert.Equal(500u, SeasonPassRules.ChestGold(9999, lastLevel: 1000, unit: 300, exchange: 50, maximum: 500));
        Assert.Equal(0u, SeasonPassRules.ChestGold(1730, lastLevel: 1000, unit: 0, exchange: 50, maximum: 500));
        Assert.Equal(1666u, Amounts.CompetitionShare(10000, 5));
    }

    static string Text(InventoryFlow flow) => string.Join(" ",
        flow.Rewards.Select(line => $"+{line.Change}={line.After}").Concat(flow.Consumes.Select(line => $"-{line.Change}={line.After}")));

    [Theory]
    [InlineData(100002, """{"HeartChargeStartedAt":90000000,"CountMaxBuffList":[{"Count":3,"StartedAt":90000000,"Duration":90000000}]}""",
        """{"HeartChargeStartedAt":1000000,"CountMaxBuffList":[{"Count":3,"StartedAt":1000000,"Duration":90000000}]}""")]
    [InlineData(100002, """{ "HeartChargeStartedAt": 1086400 }""", """{ "HeartChargeStartedAt": 1086400 }""")]
    [InlineData(130002, "no record", "no record")]
    [InlineData(9000001, """{"StartedAt":90000000}""", """{"StartedAt":90000000}""")]
    public void What_a_wrong_clock_has_written_counts_as_now(int item, string stored, string expected) =>
        Assert.Equal(expected, WrongClock.Correct(item, stored, now: 1_000_000));
}
