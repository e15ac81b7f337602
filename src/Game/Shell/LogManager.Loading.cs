using Brasswick.Analytics;
using Engine;

// The way into the game.
public static partial class LogManager
{
    /// <summary>Of the running start.</summary>
    static int stepsDone;

    /// <summary>How far a start has come, and after how many seconds.</summary>
    public static void loading_progress(int step) => Guard(nameof(loading_progress), () =>
    {
        long seconds = Time.Clock.UtcMilliseconds / 1000 - SplashManager.LoadingStartUnixSec;
        stepsDone = step == 0 ? 1 : stepsDone + 1;
        BwzEvent.ReportLoadingProgress(step, seconds, stepsDone, 0);
    });
}
