using Brasswick.Analytics;
using Brasswick.Utility;
using Engine;

/// <summary>What the game reports about its players and its own troubles. Phones report to a second place besides the maker's collector.</summary>
public static partial class LogManager
{
    static LogManager() => StaticState.OnReset(() => (IsFirebaseInitialized, stepsDone) = (false, 0), outlivesRestart: true);

    /// <summary>The second place is there and knows the player.</summary>
    public static bool IsFirebaseInitialized { get; internal set; }

    /// <summary>Only phones have a second place.</summary>
    public static void SetFirebaseSetUserID(string uid)
    {
        if (!OperatingSystem.IsAndroid() && !OperatingSystem.IsIOS()) return;
        Recorder.Crashes.Send("user", [new("id", uid)]);
        IsFirebaseInitialized = true;
    }

    [StartHook(StartMoment.BeforeFirstScene)]
    public static void FlushWithEachPause() => AppLifeCycleEventDispatcher.OnPause += isPaused =>
    {
        if (isPaused) BwzEvent.FlushBuffer();
    };

    public static void ISSUE_CHECK(string type) => Report(nameof(ISSUE_CHECK), ("type", type));

    /// <summary>What the player has, and the level of the season pass.</summary>
    public static void STATE_INFO(uint gold, int passLevel) => Report(nameof(STATE_INFO), ("user_coin_balance", gold), ("hole_pass_level", passLevel));

    /// <summary>A line that helps to understand a later crash.</summary>
    public static void CrashlyticsLog(string message)
    {
        if (IsFirebaseInitialized) Recorder.Crashes.Send(message);
    }

    /// <summary>An error that the game has survived.</summary>
    public static void CrashlyticsLogException(Exception error)
    {
        if (IsFirebaseInitialized) Recorder.Crashes.Send($"{error}");
        else Log.Exception(error);
    }

    /// <summary>Reports with how the player stands at this moment.</summary>
    internal static void Report(string name, params IEnumerable<(string Key, object? Value)> parameters) => Guard(name, () =>
    {
        SetCustomFixedValue();
        Send(name, parameters);
    });

    /// <summary>Reports with what was last said about the player.</summary>
    public static void ReportCustom(string name, params IEnumerable<(string Key, object? Value)> parameters) => Guard(name, () => Send(name, parameters));

    /// <summary>A report that fails stops nobody; that it failed is reported.</summary>
    static void Guard(string name, Action report)
    {
        try { report(); }
        catch (Exception error)
        {
            Log.Exception(error, $"APPEVENT_CRASH:: {name}");
            Send("APPEVENT_CRASH", [("name", name)]);
            CrashlyticsLog(name);
        }
    }

    static void Send(string name, IEnumerable<(string Key, object? Value)> parameters)
    {
        KeyValuePair<string, object?>[] values = [.. parameters.Select(parameter => KeyValuePair.Create(parameter.Key, parameter.Value))];
        BwzEvent.ReportCustom(name, values);
        if (IsFirebaseInitialized) Recorder.Analytics.Send(name, values);
    }
}
