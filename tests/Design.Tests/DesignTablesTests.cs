/// <summary>Reading a design document, and finding rows in it.</summary>
public class DesignTablesTests
{
    [Fact]
    public void Rows_read_leniently_and_link_to_each_other()
    {
        var tables = TestTables.With("""
            {
              "ServerItem": [{ "ItemId": 100001, "Category": "BUNDLE", "icon": null, "InitCount": null, "unknown": 1 }, { "ItemId": 2, "Category": "7" }],
              "ServerShop": [{ "Id": "A", "Rewards": ["R", "none"] }],
              "ServerShopReward": [{ "Id": "R", "ItemId": 100001, "ItemCount": 3 }],
              "TShopInfo": [{ "id": 1, "shop_id": "A", "view_places": ["SHOP"] }, { "id": 2 }],
              "EventMilestoneReward": [{ "Id": "a1", "GroupId": "a" }, { "Id": "b1", "GroupId": "b" }, { "Id": "a2", "GroupId": "a" }, { "Id": "c1", "GroupId": "c" }],
              "EventSeason": [{ "Id": 1, "MilestoneRewards": ["a", "b"] }]
            }
            """);
        var gold = tables.ServerItem.Get(eItem.GOLD)!;
        Assert.Equal((eItem.GOLD, eItemMainType.BUNDLE, ""), (gold.Type, gold.MainType, gold.icon));
        Assert.Empty(gold.InitCount);
        Assert.Equal(eItemMainType.BUNDLE, tables.ServerItem[2]!.MainType);

        var shop = tables.TShopInfo[1]!;
        Assert.True(shop.IsInViewPlace(eShopViewPlace.SHOP));
        Assert.Same(tables.ServerShop["A"], shop.SpecShop);
        Assert.Same(gold, shop.SpecShop!.RewardsToData[0]!.ItemIdToData);
        Assert.Equal(2, shop.SpecShop.RewardsToData.Length);
        Assert.Null(shop.SpecShop.RewardsToData[1]);
        Assert.Null(tables.TShopInfo[2]!.SpecShop);
        Assert.Equal(["a1", "b1", "a2"], tables.EventSeason[1]!.SpecRewards.Select(row => row.Id));
        Assert.Null(tables.ServerShop[""]);
    }

    [Theory]
    [InlineData("""{ "ServerItem": [{ "ItemId": 1, "Category": "INFO" }, { "ItemId": 1, "Category": "INFO" }] }""", "ServerItem, row 2: the key \"1\" stands twice")]
    [InlineData("""{ "TOption": null }""", "TOption: the table is missing")]
    [InlineData("""{ "ServerItem": [{ "ItemId": 1, "Category": "" }] }""", "ServerItem, row 1: \"\" is no eItemMainType")]
    [InlineData("""{ "TProfile": [{ "id": 1 }, { "id": "two" }] }""", "TProfile, row 2: ")]
    [InlineData("""{ "TShopInfo": [{ "id": 1, "view_places": ["SHOP,NONE"] }] }""", "TShopInfo, row 1: ")]
    [InlineData("""{ "EventSchedule": [{ "Id": 1, "StartDate": "2025-01-01", "EndDate": "2025-02-01", "StartCron": "", "EndCron": "0 0 0 * * 0" }] }""", "EventSchedule, row 1: StartCron")]
    [InlineData("""{ "EventSchedule": [{ "Id": 1, "StartDate": "2025-01-01", "EndDate": "soon", "StartCron": "0 0 0 * * 1", "EndCron": "0 0 0 * * 0" }] }""", "EventSchedule, row 1: EndDate")]
    public void A_broken_row_is_refused_with_its_place_and_reason(string tables, string fault)
    {
        var error = Assert.Throws<DesignDataException>(() => TestTables.With(tables));
        Assert.StartsWith(fault, Assert.Single(error.Faults));
    }

    [Fact]
    public void Empty_pairs_of_a_stage_drop_out_and_shift_the_later_ones()
    {
        var tables = TestTables.With("""
            { "StageInfo_B": [{ "id": 7, "stage_id": 12, "star_3_limit": 60, "star_2_limit": 30, "mission_index_list": [1],
              "prop_type_0": 1, "prop_count_0": 5, "prop_type_1": 2, "prop_type_2": 3, "prop_count_2": 3 }] }
            """);
        IStageInfo stage = tables.StageInfo_B[7]!;
        Assert.Equal([(PropType.P1_Alphabet_A_Blue_S, 5), (PropType.P1_Alphabet_A_Red_S, 3)], stage.StagePropList.Select(entry => (entry.propType, entry.propCount)));
        Assert.Equal((12, 7, "12"), (stage.Id, stage.SlotCount, stage.DisplayStageId));
        Assert.Equal([3, 2, 2, 1], new[] { 60.5f, 60, 30.5f, 30 }.Select(stage.GetStarCountByLimitTime));
    }

    [Theory]
    [InlineData("2025-03-03", "03-09 10-16 17-23")]
    // The window begins on a Sunday: a season starts with it, and each end closes one season only.
    [InlineData("2025-03-02", "02-09 03-16 10-23")]
    public void Seasons_pair_each_start_with_the_next_free_end(string start, string expected)
    {
        var schedule = TestTables.With($$"""
            { "EventSchedule": [{ "Id": 1, "StartDate": "{{start}} 00:00:00", "EndDate": "2025-03-24 00:00:00", "StartCron": "0 0 0 * * 1", "EndCron": "0 0 0 * * 0" }] }
            """).EventSchedule[1]!;
        Assert.Equal(expected, string.Join(' ', schedule.ScheduleInfos.Values.Select(season => $"{season.realStartDateTime:dd}-{season.realEndDateTime:dd}")));
        Assert.Null(schedule.GetScheduleInfo(0));
        Assert.Null(schedule.GetScheduleInfo(4));
        Assert.Equal(schedule.RealStartDateTime.AddSeconds(1), schedule.GetScheduleInfo(1)!.delayedStartDateTime);
    }

    [Fact]
    public void Rows_are_found_by_more_than_their_key()
    {
        var tables = TestTables.With("""
            {
              "TStageTheme": [{ "id": 1, "stage_start": 1, "stage_end": 50 }, { "id": 2, "stage_start": 51, "stage_end": 150 }],
              "EventSeason": [{ "Id": 1, "EventId": 7, "SeasonIdx": 1 }, { "Id": 2, "EventId": 7, "SeasonIdx": 3 }, { "Id": 3, "EventId": 8, "SeasonIdx": 4 }],
              "TDynamicBalance": [{ "id": 1, "type": 2, "fail_count": 3 }, { "id": 2, "type": 2, "fail_count": 5, "apply_stage_max": 30 },
                { "id": 3, "type": 2, "fail_count": 4 }, { "id": 4, "type": 2, "fail_count": 4 }]
            }
            """);
        Assert.Equal((2, null), (tables.TStageTheme.GetByStage(100)?.id, tables.TStageTheme.GetByStage(151)?.id));
        Assert.Equal((1, 2, null), (tables.EventSeason.GetByEventTypeAndSeason(7, 1)?.Id, tables.EventSeason.GetByEventTypeAndSeason(7, 4)?.Id, tables.EventSeason.GetByEventTypeAndSeason(9, 1)?.Id));
        Assert.Equal(3, tables.TDynamicBalance.GetByTypeAndFailCount(eDynamicBalanceType.TIME, 5, 40)?.id);
        Assert.Equal(2, tables.TDynamicBalance.GetByTypeAndFailCount(eDynamicBalanceType.TIME, 5, 30)?.id);
        Assert.Null(tables.TDynamicBalance.GetByTypeAndFailCount(eDynamicBalanceType.BOMB, 5, 40));
        Assert.Equal(("InGameItem1", "WINNING_STREAK", "12"), (eItem.ITEM_SPEEDUP.ToDunnickString(), eItem.WINNING_STREAK.ToDunnickString(), ((eItem)12).ToDunnickString()));
    }
}
