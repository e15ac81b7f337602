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
}
