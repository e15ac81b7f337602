using Brasswick.Utility;
using Engine;

namespace Brasswick.Analytics.Feature;

/// <summary>Counts the time played since the game was installed. Time in the background is none.</summary>
static class ProgressStepTimeManager
{
    const string Key = "__ProgressStepTotalTime";

    static double _baseTime;

    public static void Init()
    {
        _baseTime = Time.Real;
        AppLifeCycleEventDispatcher.OnPause += isPaused =>
        {
            if (isPaused) GetTime();
            else _baseTime = Time.Real;
        };
    }

    /// <summary>In whole seconds.</summary>
    public static int GetTime()
    {
        float total = Preferences.Get(Key, 0f) + (float)(Time.Real - _baseTime);
        Preferences.Set(Key, total);
        _baseTime = Time.Real;
        return (int)total;
    }
}
