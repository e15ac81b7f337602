using Brasswick.Utility;
using Engine;

namespace Brasswick.Analytics.Feature;

/// <summary>Counts the time played since the game was installed. Time in the background is none.</summary>
static class ProgressStepTimeManager
{
    const string Key = "__ProgressStepTotalTime";

    static double _baseTime;

    /// <summary>By the clock itself: after a rest the frame's time still stands where that began.</summary>
    static double Now => Time.Clock.Seconds;

    public static void Init()
    {
        _baseTime = Now;
        AppLifeCycleEventDispatcher.OnPause += isPaused =>
        {
            if (isPaused) GetTime();
            else _baseTime = Now;
        };
    }

    /// <summary>In whole seconds.</summary>
    public static int GetTime()
    {
        float total = Preferences.Get(Key, 0f) + (float)(Now - _baseTime);
        Preferences.Set(Key, total);
        _baseTime = Now;
        return (int)total;
    }
}
