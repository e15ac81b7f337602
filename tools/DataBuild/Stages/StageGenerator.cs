using System.Text.Json;
using System.Text.Json.Nodes;
using Brasswick.SpecData.Velmo;

namespace DataBuild.Stages;

/// <summary>Makes the stages that are not made by hand. Each has its own fixed seed, so a change to one hardly touches the others.</summary>
public sealed class StageGenerator(PropPools pools, IReadOnlyList<TStageTheme> packs)
{
    public const int HandMade = 10;
    const int MostTries = 2000;
    const int MostLargeTriples = 2;

    /// <summary>Seconds of a stage: to begin with, for each prop that is a goal, and for each that is not.</summary>
    const double Start = 60, PerGoal = 3, PerOther = 0.5;

    readonly RecentStages recent = new();

    /// <summary>Follows the hand-made stages with generated ones up to the last playable pack.</summary>
    public IReadOnlyList<JsonObject> Generate(IReadOnlyList<StageInfo> stages)
    {
        var rows = new List<JsonObject>();
        foreach (var stage in stages.Take(HandMade))
        {
            var kinds = stage.StagePropList.Select(entry => PropKind.All.First(kind => kind.Type == entry.propType)).ToArray();
            recent.Add(stage.mission_index_list.Select(i => kinds[i]), kinds);
            rows.Add(JsonSerializer.SerializeToNode(stage, RowFormat.Authored)!.AsObject());
        }
        var last = packs.Where(pack => pack.coming_soon == 0).Max(pack => pack.stage_end);
        for (var stage = HandMade + 1; stage <= last; stage++) rows.Add(Generate(StagePlan.For(stage)));
        return rows;
    }

    JsonObject Generate(StagePlan plan)
    {
        var pack = pools.Pack(packs.First(pack => pack.stage_start <= plan.Stage && plan.Stage <= pack.stage_end).theme);
        var random = new Random(plan.Stage);
        for (var twins = plan.Twins; twins >= 0; twins--)
            for (var i = 0; i < MostTries; i++)
                if (new StageDraw(plan, twins, pools, pack, recent, random).Run() is { } kinds)
                    return Arrange(plan, kinds);
        throw new DesignDataException([$"StageInfo: no kinds can be found for stage {plan.Stage}"]);
    }

    JsonObject Arrange(StagePlan plan, IReadOnlyList<PropKind> kinds)
    {
        recent.Add(kinds.Take(plan.Missions), kinds);

        var triples = Enumerable.Repeat(1, kinds.Count).ToArray();
        for (int i = 0, left = plan.Triples - kinds.Count; left > 0; i = (i + 1) % kinds.Count)
            if (kinds[i].Size != 'L' || triples[i] < MostLargeTriples)
                (triples[i], left) = (triples[i] + 1, left - 1);

        // Large props are placed first: then hardly any has to overlap another.
        var order = Enumerable.Range(0, kinds.Count).OrderBy(i => "LMS".IndexOf(kinds[i].Size)).ToArray();
        var row = new JsonObject
        {
            ["id"] = plan.Stage,
            ["stage_id"] = plan.Stage,
            ["difficulty"] = plan.Difficulty.ToString(),
            ["limit_time"] = Seconds(plan, goalProps: 3 * triples.Take(plan.Missions).Sum()),
            ["mission_index_list"] = new JsonArray([.. Enumerable.Range(0, order.Length).Where(i => order[i] < plan.Missions)]),
        };
        for (var i = 0; i < order.Length; i++)
        {
            row[$"prop_type_{i}"] = kinds[order[i]].Type.ToString();
            row[$"prop_count_{i}"] = 3 * triples[order[i]];
        }
        return row;
    }

    static int Seconds(StagePlan plan, int goalProps)
    {
        var seconds = Start + PerGoal * goalProps + PerOther * (3 * plan.Triples - goalProps);
        return RoundUp(seconds * plan.Difficulty switch { Difficulty.Hard => 0.9, Difficulty.VeryHard => 0.8, _ => 1 });
    }

    /// <summary>Full tens of seconds.</summary>
    public static int RoundUp(double seconds) => 10 * (int)Math.Ceiling(Math.Round(seconds / 10, 6));
}
