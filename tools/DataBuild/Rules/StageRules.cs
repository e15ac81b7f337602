using Brasswick.BadWordFilter;
using Design.Rules;

namespace DataBuild.Rules;

/// <summary>What the stages and the small tables around them must keep.</summary>
public static class StageRules
{
    const int MostProps = 99;

    public static IEnumerable<string> Check(DesignTables tables)
    {
        var variants = new (string Name, IReadOnlyList<StageRow> Rows)[]
        {
            (nameof(StageInfo), tables.StageInfo.All), (nameof(StageInfo_A), tables.StageInfo_A.All),
            (nameof(StageInfo_B), tables.StageInfo_B.All), (nameof(StageInfo_C), tables.StageInfo_C.All),
        };
        var stages = tables.StageInfo.All;
        foreach (var (name, rows) in variants)
        {
            if (!rows.Select(row => (row.id, row.stage_id)).SequenceEqual(Enumerable.Range(1, stages.Count).Select(i => (i, i))))
                yield return $"{name}: the stages are not 1 to {stages.Count} in order";
            foreach (var (row, _) in rows.Zip(stages).Where(pair => !Alike(pair.First, pair.Second)))
                yield return $"{name} {row.id}: differs from {nameof(StageInfo)}";
            foreach (var row in rows)
                foreach (var fault in Check(row)) yield return $"{name} {row.id}: {fault}";
        }
        if (stages.FirstOrDefault()?.StagePropList is not [{ propCount: 3 }, ..] first || first.Sum(entry => entry.propCount) != 9)
            yield return "StageInfo 1: has 9 props, 3 of them of the first kind";

        var tutorials = TableGenerator.Tutorials(tables.TOption.All);
        foreach (var (name, rows) in variants)
            foreach (var row in rows.Where(row => row.tutorial_id != tutorials.GetValueOrDefault(row.id)))
                yield return $"{name} {row.id}: its tutorial is {tutorials.GetValueOrDefault(row.id)}";

        var hard = tables.Whole(eOption.TUTORIAL_DIFICCULT);
        if (stages.FirstOrDefault(row => row.difficulty != Difficulty.Normal) is not { difficulty: Difficulty.Hard } firstHard || firstHard.id != hard)
            yield return $"StageInfo {hard}: must be the first hard stage, which the tutorial explains";

        foreach (var fault in Packs(tables, stages.Count)) yield return fault;
        foreach (var fault in Others(tables)) yield return fault;
    }

    static bool Alike(StageRow one, StageRow other) =>
        one.difficulty == other.difficulty
        && one.mission_index_list.SequenceEqual(other.mission_index_list)
        && Props(one).SequenceEqual(Props(other));

    static IEnumerable<(PropType, int)> Props(StageRow row) => row.StagePropList.Select(entry => (entry.propType, entry.propCount));

    static IEnumerable<string> Check(StageRow row)
    {
        var props = row.StagePropList;
        if (props.Count == 0 || row.prop_count_0 == 0 || GapIn(row)) yield return "the kinds stand in pairs 0, 1, 2 … without a gap";
        if (props.DistinctBy(entry => entry.propType).Count() < props.Count) yield return "a kind stands twice";
        foreach (var entry in props)
        {
            if (entry.propCount < 0 || entry.propCount % 3 != 0) yield return $"{entry.propCount} of {entry.propType} are no triples";
            if (!Enum.IsDefined(entry.propType) || entry.propType is PropType.None or PropType.P9999_Error or >= PropType.Booster_Rocket)
                yield return $"{entry.propType} can't lie in a stage";
        }
        if (props.Sum(entry => entry.propCount) > MostProps) yield return $"more than {MostProps} props";

        var missions = row.mission_index_list;
        if (missions.Length is < 1 or > 4 || missions.Distinct().Count() < missions.Length || missions.Any(i => i < 0 || i >= props.Count))
            yield return "needs 1 to 4 different missions that name kinds of the stage";
        if (!(row.limit_time > row.star_3_limit && row.star_3_limit > row.star_2_limit && row.star_2_limit > 0))
            yield return "limit_time, star_3_limit and star_2_limit do not fall";
        if (row.difficulty is < Difficulty.Normal or > Difficulty.VeryHard) yield return "has no difficulty";
    }

    // Missions count positions without the empty pairs: a gap would shift them.
    static bool GapIn(StageRow row) =>
        typeof(StageRow).GetFields().Where(field => field.Name.StartsWith("prop_count_")).Select(field => (int)field.GetValue(row)!)
            .SkipWhile(count => count != 0).Any(count => count != 0);

    static IEnumerable<string> Packs(DesignTables tables, int last)
    {
        var next = 1;
        foreach (var pack in tables.TStageTheme.All)
        {
            if (!Enum.IsDefined(pack.theme)) yield return $"TStageTheme {pack.id}: there is no such theme";
            if (pack.stage_start != next || pack.stage_end < pack.stage_start) yield return $"TStageTheme {pack.id}: does not follow the pack before it";
            if (pack.coming_soon == 1 == pack.stage_start <= last) yield return $"TStageTheme {pack.id}: coming_soon does not fit the {last} stages there are";
            next = pack.stage_end + 1;
        }
        if (tables.TStageTheme.All.Where(pack => pack.coming_soon != 1).Max(pack => (int?)pack.stage_end) != last)
            yield return $"TStageTheme: the playable packs do not end with stage {last}";
    }

    static IEnumerable<string> Others(DesignTables tables)
    {
        // The server lends these names to simulated players, beside whom a real one must not stand out.
        var badWords = new WordFilter(BrasswickBadWordFilter.AllSupportedLanguages);
        foreach (var row in tables.FakeRank.All.Where(row => NicknameRules.Check(row.user_id, 0, badWords.Contains) != eNickNameValid.Valid))
            yield return $"FakeRank {row.id}: {row.user_id} is no name that a player may take";

        if (tables.AttendanceReward.All.Count < 6) yield return "AttendanceReward: six cards need six rows";
        if (!tables.TWinningStreak.All.Select(row => row.count).Distinct().Order().SequenceEqual([1, 2, 3]))
            yield return "TWinningStreak: needs the streaks 1, 2 and 3";
        // A bomb would be a real one in the hole mode.
        foreach (var row in tables.TWinningStreak.All.Where(row => row.prop_type is not (eSpecialProp.Special_Lightning or eSpecialProp.Special_Clock)))
            yield return $"TWinningStreak {row.id}: {row.prop_type} is no reward";
        // The value is taken off the time: it would punish the player who failed.
        foreach (var row in tables.TDynamicBalance.All.Where(row => row is { type: eDynamicBalanceType.TIME, value: > 0 }))
            yield return $"TDynamicBalance {row.id}: takes time away";

        var levels = tables.THoleLevel.All;
        if (!levels.Select(row => row.level).SequenceEqual(Enumerable.Range(1, levels.Count))) yield return "THoleLevel: the levels do not count from 1";
        foreach (var row in levels.Where(row => row.exp <= 0)) yield return $"THoleLevel {row.id}: exp must be above 0";
        foreach (var (row, next) in levels.Zip(levels.Skip(1)).Where(pair => pair.Second.radius <= pair.First.radius || pair.Second.speed <= pair.First.speed))
            yield return $"THoleLevel {next.id}: radius and speed must rise";
    }
}
