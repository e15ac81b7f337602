using Brasswick.Analytics;
using Engine;

// The way into the game.
public static partial class LogManager
{
    /// <summary>Of all starts since the program runs.</summary>
    static int stepsDone;

    /// <summary>How far a start has come, and after how many seconds.</summary>
    public static void loading_progress(int step) => Guard(nameof(loading_progress), () =>
    {
        long seconds = Time.Clock.UtcMilliseconds / 1000 - SplashManager.LoadingStartUnixSec;
        BwzEvent.ReportLoadingProgress(step, seconds, ++stepsDone, 0);
    });
}
