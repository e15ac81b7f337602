using System.Runtime.InteropServices;

namespace DataBuild.Stages;

/// <summary>
/// A simple player who shows whether a stage is fair: sees the top of the heap, of which more comes up with each prop taken,
/// and now and then mistakes a prop for its twin in another colour.
/// </summary>
/// <param name="stage">The stage to play.</param>
/// <param name="secondsPerTap">What the hand needs for a tap.</param>
/// <param name="secondsPerProp">What the eye needs for each prop in view, to find the one wanted.</param>
public sealed class StagePlayer(IStageInfo stage, double secondsPerTap = 0.5, double secondsPerProp = 0.05)
{
    /// <summary>The field's floor, and what a prop of each size covers of it.</summary>
    const double Floor = 9 * 11, Small = 1.2 * 1.2, Medium = 1.7 * 1.7, Large = 2.2 * 2.2;

    const double MistakeRate = 0.15;

    static readonly Dictionary<PropType, PropKind> kinds = PropKind.All.ToDictionary(kind => kind.Type);

    readonly Random random = new(stage.Id);
    readonly HashSet<PropKind> goals = [.. stage.MissionIndexList.Select(i => kinds[stage.StagePropList[i].propType])];
    readonly Dictionary<PropKind, int> rack = [];

    double seconds;

    /// <summary>The props that lie on the field, the topmost first.</summary>
    readonly List<PropKind> heap = [];

    /// <summary>The seconds the player needed, or nothing when the rack filled up.</summary>
    public double? Play()
    {
        foreach (var entry in stage.StagePropList) heap.AddRange(Enumerable.Repeat(kinds[entry.propType], entry.propCount));
        random.Shuffle(CollectionsMarshal.AsSpan(heap));

        while (heap.Concat(rack.Keys).Any(goals.Contains))
        {
            Tap();
            if (rack.Values.Sum() == stage.SlotCount) return null;
        }
        return seconds;
    }

    /// <summary>What part of the time the player needs, and which stages are lost.</summary>
    public static string Report(IEnumerable<IStageInfo> stages) => string.Join('\n', stages
        .Select(stage => (stage, Share: new StagePlayer(stage).Play() / stage.TimeLimitSec ?? double.PositiveInfinity))
        .GroupBy(played => (played.stage.Difficulty, Hundred: (played.stage.Id - 1) / 100))
        .Select(group => $"{group.Key.Difficulty} from {group.Key.Hundred}01: needs {group.Average(played => Math.Min(played.Share, 1)):P0} of the time, "
            + $"loses {group.Count(played => played.Share > 1)} of {group.Count()} ({string.Join(' ', group.Where(played => played.Share > 1).Select(played => played.stage.Id))})"));

    void Tap()
    {
        var visible = Visible().CountBy(kind => kind).ToDictionary();
        seconds += secondsPerTap + secondsPerProp * visible.Values.Sum();
        // What can be finished comes first, of that a goal and then what is begun; else what needs the fewest props more.
        var wanted = visible.Keys.MaxBy(kind =>
        {
            var begun = rack.GetValueOrDefault(kind);
            return 100 * Math.Min(3, begun + visible[kind]) + (goals.Contains(kind) ? 50 : 0) + 10 * begun;
        })!;
        var twin = visible.Keys.FirstOrDefault(kind => kind.Object == wanted.Object && kind != wanted);
        Take(twin is not null && random.NextDouble() < MistakeRate ? twin : wanted);
    }

    IEnumerable<PropKind> Visible()
    {
        var covered = 0.0;
        return heap.TakeWhile(kind => (covered += kind.Size switch { 'S' => Small, 'M' => Medium, _ => Large }) <= Floor);
    }

    void Take(PropKind kind)
    {
        heap.Remove(kind);
        if ((rack[kind] = rack.GetValueOrDefault(kind) + 1) == 3) rack.Remove(kind);
    }
}
