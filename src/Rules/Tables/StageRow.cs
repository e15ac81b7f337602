/*
 * Holds a stage as flat columns and presents it through IStageInfo, so that a reader need not know
 * which of the stage tables the row comes from. The columns are public fields because RowFormat
 * reads and writes fields only; the properties are worked out from them. The numbered prop pairs
 * become StagePropList on its first read, and mission_index_list points into that list, not at the
 * column numbers.
 */
using Brasswick.SpecData.Velmo;
using Brasswick.SpecData.Velmo.Generator;

/// <summary>What the four stage tables have in common: one stage each row.</summary>
public abstract class StageRow : ISheetData, IStageInfo
{
    [GeneratorId(nameof(id), typeof(int))] public int id;
    /// <summary>The number shown to the player.</summary>
    public int stage_id;
    public Difficulty difficulty;
    public int tutorial_id;

    /// <summary>A person made this stage; the tools leave it so.</summary>
    public bool by_hand;
    public int combo_per_one_cycle;
    public int limit_time;
    /// <summary>A clear with more seconds left than this earns three stars.</summary>
    public int star_3_limit;
    /// <summary>A clear with more seconds left than this earns two stars.</summary>
    public int star_2_limit;
    public int[] mission_index_list = [];
    public PropType prop_type_0;
    public int prop_count_0;
    public PropType prop_type_1;
    public int prop_count_1;
    public PropType prop_type_2;
    public int prop_count_2;
    public PropType prop_type_3;
    public int prop_count_3;
    public PropType prop_type_4;
    public int prop_count_4;
    public PropType prop_type_5;
    public int prop_count_5;
    public PropType prop_type_6;
    public int prop_count_6;
    public PropType prop_type_7;
    public int prop_count_7;
    public PropType prop_type_8;
    public int prop_count_8;
    public PropType prop_type_9;
    public int prop_count_9;
    public PropType prop_type_10;
    public int prop_count_10;
    public PropType prop_type_11;
    public int prop_count_11;
    public PropType prop_type_12;
    public int prop_count_12;
    public PropType prop_type_13;
    public int prop_count_13;

    List<StagePropData>? stagePropList;

    /// <summary>
    /// The stage number, not the table's key: a row with id 12 and stage_id 5 gives 5 here.
    /// </summary>
    public int Id => stage_id;
    public int StageId => stage_id;
    public Difficulty Difficulty => difficulty;
    public int SlotCount => 7;
    public int TimeLimitSec => limit_time;
    public int ComboPerOneCycle => combo_per_one_cycle;
    public int TutorialId => tutorial_id;
    public string DisplayStageId => stage_id.ToString();
    public int[] MissionIndexList => mission_index_list;
    public int MaxCoin => 0;

    /// <summary>
    /// Both limits are exclusive and the three-star one is tested first: with limits 60 and 30,
    /// exactly 60 seconds left earn two stars and exactly 30 earn one.
    /// </summary>
    public int GetStarCountByLimitTime(float limitTime) =>
        limitTime > star_3_limit ? 3 : limitTime > star_2_limit ? 2 : 1;

    /// <summary>
    /// Built once and then kept, so a column changed after the first read no longer shows here.
    /// Pairs with count 0 drop out and later ones move up: counts 4, 0, 2 leave the third pair at
    /// position 1.
    /// </summary>
    public IReadOnlyList<StagePropData> StagePropList => stagePropList ??=
        [.. Pairs.Where(pair => pair.Count != 0).Select(pair => new StagePropData(pair.Type, pair.Count))];

    (PropType Type, int Count)[] Pairs =>
    [
        (prop_type_0, prop_count_0), (prop_type_1, prop_count_1), (prop_type_2, prop_count_2),
        (prop_type_3, prop_count_3), (prop_type_4, prop_count_4), (prop_type_5, prop_count_5),
        (prop_type_6, prop_count_6), (prop_type_7, prop_count_7), (prop_type_8, prop_count_8),
        (prop_type_9, prop_count_9), (prop_type_10, prop_count_10), (prop_type_11, prop_count_11),
        (prop_type_12, prop_count_12), (prop_type_13, prop_count_13),
    ];
}
