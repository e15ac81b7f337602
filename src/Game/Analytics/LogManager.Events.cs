// Live events.
public static partial class LogManager
{
    /// <param name="step">0 when the event has just begun.</param>
    /// <param name="event_type">"Weekend" or "Weekday".</param>
    public static void ITEM_MILESTONE_PROGRESS(int step, int time_remain_seconds, string event_name, string event_type, string reward_type) =>
        Report(nameof(ITEM_MILESTONE_PROGRESS), ("step", step), ("time_remain_seconds", time_remain_seconds), ("event_name", event_name),
            ("event_type", event_type), ("reward_type", reward_type));

    /// <param name="time_remain_minutes">Seconds, whatever its name says.</param>
    /// <param name="pass_type">"Express" for whoever has bought the pass, else "Free".</param>
    /// <param name="remaining_prize">Free rewards that can be taken now.</param>
    public static void SEASON_PASS_PROGRESS(int step, int time_remain_minutes, string pass_type, int remaining_prize) =>
        Report(nameof(SEASON_PASS_PROGRESS), ("step", step), ("time_remain_minutes", time_remain_minutes), ("pass_type", pass_type),
            ("remaining_prize", remaining_prize));

    // ---- the race, for whoever reports one --------------------------------------------------------------------------------

    public static void RACE_START(string race_id, int chapter, int participants, string persona, int goal_amount, int time_remain_minutes) =>
        Report(nameof(RACE_START), ("race_id", race_id), ("chapter", chapter), ("participants", participants), ("persona", persona),
            ("goal_amount", goal_amount), ("time_remain_minutes", time_remain_minutes));

    /// <summary>The player has got another place in the race.</summary>
    public static void RACE_CHANGE(
        string race_id, string type, int rank_before, int rank_current, int participants, string persona, int amount, int goal_amount,
        int time_remain_minutes) =>
        Report(nameof(RACE_CHANGE), ("race_id", race_id), ("type", type), ("rank_before", rank_before), ("rank_current", rank_current),
            ("participants", participants), ("persona", persona), ("amount", amount), ("goal_amount", goal_amount),
            ("time_remain_minutes", time_remain_minutes));

    public static void RACE_END(
        string race_id, int user_rank, string rank_1_persona, string rank_2_persona, string rank_3_persona, int chapter, int participants,
        string persona, int time_remain_minutes) =>
        Report(nameof(RACE_END), ("race_id", race_id), ("user_rank", user_rank), ("rank_1_persona", rank_1_persona),
            ("rank_2_persona", rank_2_persona), ("rank_3_persona", rank_3_persona), ("chapter", chapter), ("participants", participants),
            ("persona", persona), ("time_remain_minutes", time_remain_minutes));
}
