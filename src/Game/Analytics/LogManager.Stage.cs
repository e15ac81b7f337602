// Stages: begun, gone on with, ended.
public static partial class LogManager
{
    public static void play_count() => ReportCustom(nameof(play_count));

    /// <summary>A player has come past one of the stages that tell how many stay.</summary>
    public static void progress(int step, bool isFirstPlay) => ReportCustom(nameof(progress), ("step", step), ("isFirstPlay", isFirstPlay));

    public static void STAGE_START(
        string difficulty, int total_booster_used, int is_booster_1_used, int is_booster_2_used, int total_try_count, int try_count_in_a_session,
        int streak_bonus, int streak_bonus_grade, uint user_coin_balance) => Report(nameof(STAGE_START),
        ("difficulty", difficulty), ("total_booster_used", total_booster_used), ("is_booster_1_used", is_booster_1_used),
        ("is_booster_2_used", is_booster_2_used), ("total_try_count", total_try_count), ("try_count_in_a_session", try_count_in_a_session),
        ("streak_bonus", streak_bonus), ("streak_bonus_grade", streak_bonus_grade), ("user_coin_balance", user_coin_balance));

    public static void STAGE_END(
        string result, int result_grade, string fail_type, int total_try_count, int try_count_in_a_session, int playtime_in_seconds, int streak_bonus,
        int item_speedUp_used, int item_magnifier_used, int item_shrink_used, int item_stopWatch_used, int total_item_used, int countinue_count,
        int moves_left, int goals_left_type_count, int goals_left, string event_goods_earned, int coin_earned, uint user_coin_balance) =>
        Report(nameof(STAGE_END),
            ("result", result), ("result_grade", result_grade), ("fail_type", fail_type), ("total_try_count", total_try_count),
            ("try_count_in_a_session", try_count_in_a_session), ("playtime_in_seconds", playtime_in_seconds), ("streak_bonus", streak_bonus),
            ("streak_bonus_grade", streak_bonus), ("item_1_used", item_speedUp_used), ("item_2_used", item_magnifier_used),
            ("item_3_used", item_shrink_used), ("item_4_used", item_stopWatch_used), ("total_item_used", total_item_used),
            ("countinue_count", countinue_count), ("moves_left", moves_left), ("goals_left_type_count", goals_left_type_count),
            ("goals_left", goals_left), ("event_goods_earned", event_goods_earned), ("booster_goods_earned", ""), ("coin_earned", coin_earned),
            ("user_coin_balance", user_coin_balance));

    public static void STAGE_CONTINUE(
        string difficulty, string fail_type, int continue_in_a_row, int cost, int total_try_count, int try_count_in_a_session, uint user_coin_balance) =>
        Report(nameof(STAGE_CONTINUE),
            ("difficulty", difficulty), ("fail_type", fail_type), ("continue_in_a_row", continue_in_a_row), ("cost", cost),
            ("total_try_count", total_try_count), ("try_count_in_a_session", try_count_in_a_session), ("user_coin_balance", user_coin_balance));
}
