using Design.Rules;

namespace DataBuild.Rules;

/// <summary>What the options must keep among themselves.</summary>
public static class OptionRules
{
    static readonly eOption[] aboveZero =
    [
        eOption.HEART_MAX_COUNT, eOption.HEART_CHARGE_INTERVAL_SEC, eOption.GRAVITY, eOption.STAGE_CLEAR_GOLD_REWARD, eOption.LEVEL_FAIL_COST,
        eOption.SEASONPASS_CHEST_UNIT_POINT, eOption.SEASONPASS_CHEST_EXCHANGE, eOption.FEVER_MAX, eOption.FEVER_DURATION,
        eOption.SPEICAL_PROP_STOPWATCH_DURATION,
    ];

    /// <summary>Features that introduce themselves when the player's next stage is just this one.</summary>
    static readonly eOption[] unlocks =
    [
        eOption.LOCK_STAGE_SPEEDUP, eOption.LOCK_PROFILE, eOption.LOCK_STAGE_NAVIGATION, eOption.LOCK_ATTENDANCE, eOption.LOCK_STAGE_SMALLIZE,
        eOption.LOCK_BOOST_SIZEUP, eOption.TUTORIAL_DIFICCULT, eOption.LOCK_STAGE_STOPWATCH, eOption.LOCK_SEASONPASS, eOption.LOCK_BOOST_TIMEUP,
        eOption.LOCK_VIDEOBONUS, eOption.LOCK_STAGE_WINNING_STREAK, eOption.LOCK_AD_BOOSTER, eOption.LOCK_MILESTONE, eOption.REVIEW_STAGE,
        eOption.LOCK_COMPETITION, eOption.LOCK_AD_REMOVE, eOption.AD_UNLOCK_STAGE_B, eOption.LOCK_RACE, eOption.LOCK_JETPACK,
    ];

    static readonly eOption[] boosters =
        [eOption.LOCK_STAGE_SPEEDUP, eOption.LOCK_STAGE_NAVIGATION, eOption.LOCK_STAGE_SMALLIZE, eOption.LOCK_STAGE_STOPWATCH];

    static readonly eOption[] holeMode =
    [
        eOption.TUTORIAL_EAT_SIZEUP, eOption.TUTORIAL_EAT_TIMEUP, eOption.TUTORIAL_EAT_FEVER, eOption.TUTORIAL_LEVEL_GOLD, eOption.LOCK_STAGE_FEVER,
        eOption.LOCK_STAGE_BOMB, eOption.LOCK_STAGE_TNT, eOption.TUTORIAL_GOLD_CARD, eOption.TUTORIAL_ANIMAL,
    ];

    /// <summary>
    /// Nothing reads these: they only keep their names in the table, and say what the game does anyway. Whoever changed one would wonder why nothing
    /// happens. One that code begins to read leaves this list.
    /// </summary>
    static readonly (eOption Option, int Value)[] unread =
    [
        (eOption.RACE_WIN_AMOUNT_STAGE_0, Amounts.RaceLevels(1)), (eOption.RACE_WIN_AMOUNT_STAGE_1, Amounts.RaceLevels(2)),
        (eOption.RACE_WIN_AMOUNT_STAGE_2, Amounts.RaceLevels(3)), (eOption.RACE_MAX_STAGE, 2),
        (eOption.ATTENDANCE_REWARD_RESET_HOUR, 10), (eOption.COMPETITION_RESET_HOUR, 10), (eOption.VIDEO_BONUS_RESET_HOUR, 10),
        (eOption.AD_CONTINUE_BONUS_SLOT, 1), (eOption.AD_HEART_BONUS_HEART, 1), (eOption.AD_UNLOCK_STAGE_A, 24),
        (eOption.SEASONPASS_PREMIUM_ADD_HEART_COUNT_MAX, 3),
        (eOption.LOAD_SERVER_LEVELDATA, 0), (eOption.ENABLE_LOGIN_APPLE_GOOGLE, 0), (eOption.ENABLE_LOGIN_APPLE_FACEBOOK, 0),
        // Until there are guilds:
        (eOption.LOCK_STAGE_GUILD, 9999), (eOption.GUILD_CREATE_COST_GOLD, 1000), (eOption.GUILD_MAX_MEMBER_COUNT, 30),
        (eOption.GUILD_MAX_JOIN_REQUEST_COUNT, 30), (eOption.GUILD_HEART_REQUEST_INTERVAL_SEC, 28800),
        (eOption.GUILD_HEART_REQUEST_RECEIVE_COUNT, 5), (eOption.GUILD_HEART_REQUEST_PASSUSER_RECEIVE_COUNT, 8),
        (eOption.GUILD_HEART_SEND_REWARD_GOLD, 10), (eOption.SEASON_EVENT_LEADERBOARD_GUILD_LIMIT, 100),
    ];

    public static IEnumerable<string> Check(DesignTables tables)
    {
        foreach (var key in Enum.GetNames<eOption>().Where(key => tables.TOption[key] is null)) yield return $"TOption: {key} has no row";
        foreach (var row in tables.TOption.All.Where(row => !Enum.IsDefined(typeof(eOption), row.key))) yield return $"TOption {row.key}: there is no such option";
        foreach (var (option, value) in unread.Where(entry => tables.Option(entry.Option) != entry.Value))
            yield return $"TOption {option}: no code reads this option, its row has to say {value}. Once some does, it leaves the list in OptionRules";
        foreach (var option in aboveZero.Where(option => tables.Option(option) <= 0)) yield return $"TOption {option}: must be above 0";
        if (tables.Whole(eOption.SEASONPASS_CHEST_EXCHANGE) is > 0 and var unit && tables.Whole(eOption.SEASONPASS_CHEST_GOLD_MAX) % unit != 0)
            yield return "TOption SEASONPASS_CHEST_GOLD_MAX: is no multiple of SEASONPASS_CHEST_EXCHANGE";

        // One introduction runs on each return to the lobby, and only at its own stage: two on one stage would lose one for good.
        foreach (var fault in Apart(tables, unlocks)) yield return fault;
        foreach (var fault in Apart(tables, [.. holeMode, .. boosters])) yield return fault;
        foreach (var option in unlocks.Where(option => tables.Whole(option) < 3)) yield return $"TOption {option}: nothing unlocks before stage 3";
        // The choice about adverts is already due one stage earlier.
        if (unlocks.Where(option => option != eOption.LOCK_AD_REMOVE && tables.Whole(option) == tables.Whole(eOption.AD_UNLOCK_STAGE_B) - 1).Any())
            yield return "TOption AD_UNLOCK_STAGE_B: the stage before it introduces something else";

        // The popup before a stage, in which these live, opens from the first pre-stage booster on.
        var popup = Math.Min(tables.Whole(eOption.LOCK_BOOST_SIZEUP), tables.Whole(eOption.LOCK_BOOST_TIMEUP));
        foreach (var option in new[] { eOption.TUTORIAL_DIFICCULT, eOption.LOCK_STAGE_WINNING_STREAK, eOption.LOCK_AD_BOOSTER })
            if (tables.Whole(option) < popup) yield return $"TOption {option}: comes before the popup that shows it (stage {popup})";

        var raised = tables.ServerItem.Get(eItem.BUFF_HEART_MAX_SEASONPASS)?.arg_a ?? 0;
        if (tables.Whole(eOption.HEART_MAX_COUNT) + raised > 10) yield return "TOption HEART_MAX_COUNT: there are refill products for ten hearts only";
        if (tables.Whole(eOption.COMPETITION_WIN_AMOUNT_FOR_COMPLETE) != tables.EventCompetitionStep.All.Count)
            yield return "EventCompetitionStep: needs COMPETITION_WIN_AMOUNT_FOR_COMPLETE rows";
    }

    static IEnumerable<string> Apart(DesignTables tables, IEnumerable<eOption> options) => options
        .GroupBy(tables.Whole)
        .Where(stage => stage.Count() > 1)
        .Select(stage => $"TOption: {string.Join(" and ", stage)} share stage {stage.Key}");
}
