using System.Text.Json.Nodes;
using DataBuild.Stages;

namespace DataBuild;

/// <summary>Writes the tables that follow from others: the stages, their order, and the seasons of the live events.</summary>
public static class TableGenerator
{
    public static void Run(AuthoredData data)
    {
        var generator = new StageGenerator(new PropPools(data.Folder), data.Load<TStageTheme>());
        var stages = generator.Generate(data.Load<StageInfo>());
        var tutorials = Tutorials(data.Load<TOption>());
        data.Write(nameof(StageInfo), stages.Select((row, i) => Finish(row, tutorials.GetValueOrDefault(i + 1))));
        data.Write(nameof(StageDefault), stages.Select((_, i) => new JsonObject
        {
            ["Id"] = i + 1,
            ["StageId"] = i + 1,
            ["NextStageId"] = Math.Min(i + 2, stages.Count),
        }));
        data.Write(nameof(EventSeason), data.Load<EventSchedule>().SelectMany(Seasons));
    }

    /// <summary>The in-stage tutorials: three for the controls, and one where each booster unlocks.</summary>
    public static Dictionary<int, int> Tutorials(IReadOnlyList<TOption> options)
    {
        int Stage(eOption option) => (int)options.First(row => row.key == option.ToString()).value;
        return new()
        {
            [1] = 1,
            [2] = 2,
            [3] = 4,
            [Stage(eOption.LOCK_STAGE_SPEEDUP)] = 3,
            [Stage(eOption.LOCK_STAGE_NAVIGATION)] = 5,
            [Stage(eOption.LOCK_STAGE_SMALLIZE)] = 6,
            [Stage(eOption.LOCK_STAGE_STOPWATCH)] = 7,
        };
    }

    static JsonObject Finish(JsonObject stage, int tutorial)
    {
        var limit = (int)stage["limit_time"]!;
        var row = new JsonObject { ["id"] = (int)stage["id"]!, ["stage_id"] = (int)stage["id"]!, ["difficulty"] = (string)stage["difficulty"]! };
        if (tutorial != 0) row["tutorial_id"] = tutorial;
        row["limit_time"] = limit;
        if ((bool?)stage["by_hand"] != true)
        {
            row["star_3_limit"] = limit * ThreeStars((int)stage["id"]!) / 100;
            row["star_2_limit"] = limit * 20 / 100;
        }
        foreach (var (name, value) in stage) if (name != "tutorial_id" && !row.ContainsKey(name)) row[name] = value!.DeepClone();
        return row;
    }

    /// <summary>How much of the time has to be left for three stars, in percent. Heaps grow, and with them the share that they take.</summary>
    static int ThreeStars(int stage) => stage <= 30 ? 60 : Math.Clamp(55 - (stage - 60) / 6, 40, 55);

    static IEnumerable<JsonObject> Seasons(EventSchedule schedule)
    {
        string[] rewards = schedule.EventType switch
        {
            eGameEventType.SEASON_PASS => ["PASS_F", "PASS_P"],
            eGameEventType.JETPACK => ["JET"],
            _ => [],
        };
        if (schedule.EventType != eGameEventType.MILESTONE) return [Season(schedule.Id, 1, rewards)];

        // Weekday and weekend alternate, and so do the four tickets: each season needs its own row.
        schedule.Initialize();
        return schedule.ScheduleInfos.Keys.Order().Select(season =>
        {
            var kind = (season - 1) % 4;
            var row = Season(schedule.Id, season, [kind % 2 == 0 ? "MS_WD" : "MS_WE"]);
            if (kind != 0) row["ArgA"] = kind;
            return row;
        });
    }

    static JsonObject Season(int eventId, int season, string[] rewards)
    {
        var row = new JsonObject { ["Id"] = eventId * 10000 + season, ["EventId"] = eventId, ["SeasonIdx"] = season };
        if (rewards.Length > 0) row["MilestoneRewards"] = new JsonArray([.. rewards]);
        return row;
    }
}
