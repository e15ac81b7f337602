using Engine;

/// <summary>What the game reports about its players and its own troubles.</summary>
public static partial class LogManager
{
    /// <summary>How far a start has come.</summary>
    public static void loading_progress(int step) => Report(nameof(loading_progress), ("step", step));

    public static void ISSUE_CHECK(string type) => Report(nameof(ISSUE_CHECK), ("type", type));

    /// <summary>What the player has, and the level of the season pass.</summary>
    public static void STATE_INFO(uint gold, int passLevel) => Report(nameof(STATE_INFO), ("user_coin_balance", gold), ("hole_pass_level", passLevel));

    /// <summary>A line that helps to understand a later crash.</summary>
    public static void CrashlyticsLog(string message) => Recorder.Crashes.Send(message);

    static void Report(string name, params IEnumerable<(string Key, object Value)> parameters) =>
        Recorder.Analytics.Send(name, parameters.Select(parameter => KeyValuePair.Create(parameter.Key, (object?)parameter.Value)));
}
