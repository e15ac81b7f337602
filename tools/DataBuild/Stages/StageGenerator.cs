using System.Text.Json;
using System.Text.Json.Nodes;
using Brasswick.SpecData.Velmo;

namespace DataBuild.Stages;

/// <summary>Makes the stages that are not made by hand. Those that there are stay as players know them, unless they break a rule.</summary>
public sealed class StageGenerator(PropPools pools, IReadOnlyList<TStageTheme> packs)
{
    public const int HandMade = 10;
    const int MostTries = 2000;
    const int MostLargeTriples = 2;

    /// <summary>Seconds of a stage: to begin with, for each prop that is a goal, and for each that is not.</summary>
    const double Start = 60, PerGoal = 3, PerOther = 0.5;

    readonly RecentStages recent = new();

    /// <summary>Follows the hand-made stages with others up to the last playable pack.</summary>
    /// <param name="stages">The hand-made ones, and those of the others that are to stay.</param>
    public IReadOnlyList<JsonObject> Generate(IReadOnlyList<StageInfo> stages)
    {
        var rows = new List<JsonObject>();
        foreach (var stage in stages.Take(HandMade)) rows.Add(Keep(stage));
        var last = packs.Where(pack => pack.coming_soon == 0).Max(pack => pack.stage_end);
        for (var stage = HandMade + 1; stage <= last; stage++)
        {
            var plan = StagePlan.For(stage);
            var pack = pools.Pack(packs.First(pack => pack.stage_start <= stage && stage <= pack.stage_end).theme);
            var known = stages.FirstOrDefault(row => row.id == stage);
            rows.Add(known is not null && (known.by_hand || Fits(known, plan, pack)) ? Keep(known) : Arrange(plan, Draw(plan, pack)));
        }
        return rows;
    }

    /// <summary>The kinds of a stage, its goals first.</summary>
    static PropKind[] Kinds(StageInfo stage) =>
        [.. stage.StagePropList.Select((entry, i) => (entry.propType, i)).OrderBy(entry => !stage.mission_index_list.Contains(entry.i))
            .Select(entry => PropKind.All.First(kind => kind.Type == entry.propType))];

    JsonObject Keep(StageInfo stage)
    {
        var kinds = Kinds(stage);
        recent.Add(kinds.Take(stage.mission_index_list.Length), kinds);
        return JsonSerializer.SerializeToNode(stage, RowFormat.Authored)!.AsObject();
    }

    /// <summary>Whether a stage is as it would be drawn: plan, packs and what the eye says about the props may have changed since.</summary>
    bool Fits(StageInfo stage, StagePlan plan, PropPack pack)
    {
        var kinds = Kinds(stage);
        return (stage.difficulty, kinds.Length, stage.StagePropList.Sum(entry => entry.propCount), stage.mission_index_list.Length)
                == (plan.Difficulty, plan.Kinds, 3 * plan.Triples, plan.Missions)
            && kinds.All(kind => pack.Kinds[kind.Object].Contains(kind) && !kinds.Any(other => pools.LookAlike(kind, other)))
            && !kinds.Take(plan.Missions).Any(pools.IsSlender);
    }

    IReadOnlyList<PropKind> Draw(StagePlan plan, PropPack pack)
    {
        var random = new Random(plan.Stage);
        for (var twins = plan.Twins; twins >= 0; twins--)
            for (var i = 0; i < MostTries; i++)
                if (new StageDraw(plan, twins, pools, pack, recent, random).Run() is { } kinds) return kinds;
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
    static int RoundUp(double seconds) => 10 * (int)Math.Ceiling(Math.Round(seconds / 10, 6));
}
