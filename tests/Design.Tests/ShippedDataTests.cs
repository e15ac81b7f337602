using System.Reflection;
using System.Text.Json;
using System.Text.Json.Nodes;
using Brasswick.SpecData.Velmo;
using DataBuild;
using DataBuild.Stages;
using Engine;

/// <summary>The tables and texts that come with the game, and the tool that checks and packs them.</summary>
public sealed class ShippedDataTests : EngineTest
{
    static readonly AuthoredData Data = new(
        typeof(ShippedDataTests).Assembly.GetCustomAttributes<AssemblyMetadataAttribute>().First(data => data.Key == "DataFolder").Value!);

    static readonly DesignTables tables = Data.Load();
    static readonly IReadOnlyList<SpecLocalize> texts = TextTable.Load(Data.Folder);

    // One change each, written as "table, row (from 0), field, new value"; "+" adds a copy of the row instead.
    [Theory]
    [InlineData("ServerShopReward 0 ItemId 5", "ServerShopReward (ItemId)에서 참조하는 ServerItem값이 없습니다 : 5")]
    [InlineData("EventMilestoneReward 9 Id \"PASS_F_9\"", "EventMilestoneReward of PASS_F: the ids do not sort like Order")]
    [InlineData("EventMilestoneReward 10 ItemCount 2", "EventMilestoneReward PASS_F_10: 400001 pays once, whatever its count")]
    [InlineData("StageInfo 40 prop_count_2 4", "StageInfo 41: 4 of ")]
    [InlineData("StageInfo_C 40 difficulty 2", "StageInfo_C 41: differs from StageInfo")]
    [InlineData("StageInfo_B 1 tutorial_id 1", "StageInfo_B 2: its tutorial is 2")]
    [InlineData("EventSeason 500 ArgA 4", "EventSeason 20500: there is no ticket 4")]
    [InlineData("StageInfo 8 mission_index_list [9]", "StageInfo 9: needs 1 to 4 different missions")]
    [InlineData("TOption 84 value 7", "TOption: LOCK_ATTENDANCE and LOCK_MILESTONE share stage 7")]
    [InlineData("TOption 5 key \"GRAVTIY\"", "TOption: GRAVITY has no row")]
    [InlineData("TOption 104 value 4", "TOption RACE_WIN_AMOUNT_STAGE_0: no code reads this option")]
    [InlineData("TWinningStreak 0 prop_type 1", "TWinningStreak 1: Special_Bomb is no reward")]
    [InlineData("TShopInfo 2 purchase_type 3", "TShopInfo 3: CURRENCY is not how SHOP_STARTER is paid")]
    [InlineData("TShopInfo 4 unlock_condition 0", "TShopInfo 5: a time deal needs")]
    [InlineData("LevelBox 11 next_step 9", "LevelBox of step 6: ")]
    [InlineData("EventSeason 500 SeasonIdx 9999", "EventSeason: milestone season 500 has no row")]
    [InlineData("EventSchedule 1 EndCron \"0 0 10 * * 1,5\"", "EventSchedule 2: season 2 begins before")]
    [InlineData("EventSchedule 0 StartDate \"2026-01-01 10:00:00\"", "EventSchedule 1: players know the season of 2026-12-29 as 24, now it is 12")]
    [InlineData("EventSchedule 3 StartDate \"2025-01-01 10:00:00\"", "EventSchedule 4: players know the season of 2026-12-29 as 103, now it is 104")]
    [InlineData("ServerItem 0 name_key \"ItemName_0\"", "texts: ItemName_0 is missing")]
    [InlineData("AttendanceReward 0 Id \"\"", "AttendanceReward: a row has no key")]
    [InlineData("TOption 13 value 45", "texts Ingame_Fail_TimeOut_Desc: en promises another number")]
    [InlineData("ServerItem 1 InitCount [4]", "ServerItem 100002: a new player has HEART_MAX_COUNT hearts")]
    public void A_broken_table_is_refused(string change, string fault)
    {
        var parts = change.Split(' ', 4);
        var document = JsonNode.Parse(tables.ToJson())!;
        document[parts[0]]![int.Parse(parts[1])]![parts[2]] = JsonNode.Parse(parts[3]);
        Assert.Contains(ShippedData.Check(DesignTables.Parse(document.ToJsonString()), texts), found => found.StartsWith(fault));
    }

    [Theory]
    [InlineData("", "has no text in de")]
    [InlineData("Stufe", "de has other placeholders")]
    [InlineData("Stufe {0} }", "a brace in de stands alone")]
    public void A_broken_text_is_refused(string german, string fault)
    {
        var text = new SpecLocalize { key = "x", en = "Level {0}", kr = "{0}", cn_t = "{0}", jp = "{0}", de = german, ru = "{0}", es = "{0}", pt = "{0}", fr = "{0}" };
        Assert.Contains(fault, Assert.Single(ShippedData.Check(tables, [.. texts, text])));
    }

    [Fact]
    public void Nothing_is_written_when_something_is_wrong()
    {
        var folder = Directory.CreateTempSubdirectory().FullName;
        foreach (var file in Directory.GetFiles(Data.Folder, "*.json")) File.Copy(file, Path.Combine(folder, Path.GetFileName(file)));
        var output = Path.Combine(folder, "specdata");
        Assert.Throws<DesignDataException>(() => ShippedData.Build(new AuthoredData(folder), output));
        File.WriteAllText(Path.Combine(folder, "TProfile.json"), """[{ "id": 1, "resorce_name": "x" }]""");
        var error = Assert.Throws<DesignDataException>(() => new AuthoredData(folder).Load());
        Assert.Contains("TProfile, row 1", Assert.Single(error.Faults));
        Assert.False(File.Exists(output));
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void The_built_database_gives_everything_back()
    {
        AppPaths.Data = Directory.CreateTempSubdirectory().FullName;
        Assert.Equal(tables.ToJson(), SpecDataResourceLoader.GetSpecGame());
        Assert.Equal(texts.Count, LocalizeDocument.Parse(SpecDataResourceLoader.GetSpecLanguage()!).Count());
        Assert.True(SpecDataResourceLoader.GetSpecGameVersion() > 0);
        Assert.Equal(SpecDataResourceLoader.GetSpecGameVersion(), SpecDataResourceLoader.GetSpecLanguageVersion());
        Assert.Equal((0u, null), (SpecDataResourceLoader.GetSpecGameVersion(SpecEnvironment.Prod, SpecPlatform.Apple), SpecDataResourceLoader.GetSpecGame(SpecEnvironment.Dev, SpecPlatform.Google)));
        Assert.Equal("{}", SpecDataResourceLoader.GetSpecEtc());
        Assert.Equal(("{}", 1u), (SpecDataResourceLoader.GetLevelData("default", "1"), SpecDataResourceLoader.GetLevelDataVersion("default", "1")));
        Assert.Equal(1u, SpecDataResourceLoader.GetAllLevelDataVersion()[("default", "1")]);
        Assert.Empty(SpecDataResourceLoader.GetAllLevelDataVersionByGroup(""));

        var (version, design, _) = SpecDatabase.Read(Path.Combine(AppContext.BaseDirectory, "specdata"));
        Assert.Equal((SpecDataResourceLoader.GetSpecGameVersion(), tables.ToJson()), (version, design));
        Assert.Empty(Errors);
    }

    [Fact]
    public void Generated_stages_keep_to_their_plan()
    {
        var pools = new PropPools(Data.Folder);
        var stages = new StageGenerator(pools, tables.TStageTheme.All).Generate([.. tables.StageInfo.All.Take(StageGenerator.HandMade)]);
        Assert.Equal(tables.StageInfo.All.Count, stages.Count);
        List<HashSet<string>> before = [];
        foreach (var row in stages.Select(row => row.Deserialize<StageInfo>(RowFormat.Authored)!).Skip(StageGenerator.HandMade))
        {
            var plan = StagePlan.For(row.id);
            var kinds = row.StagePropList.Select(entry => PropKind.All.First(kind => kind.Type == entry.propType)).ToArray();
            Assert.Equal((plan.Kinds, plan.Triples * 3), (kinds.Length, row.StagePropList.Sum(entry => entry.propCount)));
            Assert.Equal(plan.Twins, kinds.GroupBy(kind => kind.Object).Count(twins => twins.Count() == 2));
            Assert.DoesNotContain(kinds, kind => kinds.Any(other => pools.LookAlike(kind, other)));
            Assert.DoesNotContain(row.mission_index_list, i => pools.IsSlender(kinds[i]));
            var objects = kinds.Select(kind => kind.Object).ToHashSet();
            if (row.id > StageGenerator.HandMade + 3) Assert.True(objects.Except(before.TakeLast(3).SelectMany(stage => stage)).Count() * 3 >= objects.Count);
            before.Add(objects);
        }
    }

    [Fact]
    public void Stages_that_players_know_stay_as_they_are_unless_they_break_a_rule()
    {
        var stages = tables.StageInfo.All.ToArray();
        JsonNode?[] Rows() => [.. stages.Select(stage => JsonSerializer.SerializeToNode(stage, RowFormat.Authored))];
        int[] Changed() => [.. new StageGenerator(new PropPools(Data.Folder), tables.TStageTheme.All).Generate(stages).Zip(Rows())
            .Where(pair => !JsonNode.DeepEquals(pair.First, pair.Second)).Select(pair => (int)pair.First["id"]!)];
        Assert.Empty(Changed());
        var broken = Rows()[49]!;
        broken["prop_type_1"] = nameof(PropType.P1_Apple_Red_M); // from another pack
        stages[49] = broken.Deserialize<StageInfo>(RowFormat.Authored)!;
        Assert.Equal([50], Changed());
        stages[49].by_hand = true;
        Assert.Empty(Changed());
    }

    [Fact]
    public void Normal_stages_leave_time_enough_and_very_hard_ones_do_not_always()
    {
        Assert.All(tables.StageInfo.All.Where(stage => stage.difficulty == Difficulty.Normal), stage =>
        {
            Assert.InRange(new StagePlayer(stage).Play() ?? double.PositiveInfinity, 0, stage.limit_time);
            Assert.InRange(new StagePlayer(stage, secondsPerTap: 1.2, secondsPerProp: 0).Play() ?? double.PositiveInfinity, 0, stage.limit_time);
        });
        Assert.Contains(tables.StageInfo.All, stage => stage.difficulty != Difficulty.Normal && !(new StagePlayer(stage).Play() <= stage.limit_time));
    }
}
