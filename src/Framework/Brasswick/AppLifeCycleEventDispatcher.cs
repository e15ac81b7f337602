using Engine;

namespace Brasswick.Utility;

/// <summary>Pause, focus and end of the program for code that is no component. Handlers may come and go on any thread.</summary>
public static class AppLifeCycleEventDispatcher
{
    /// <summary>True when the program is paused, false when it goes on.</summary>
    public static event Action<bool> OnPause { add => Application.PauseChanged += value; remove => Application.PauseChanged -= value; }

    public static event Action<bool> OnFocus { add => Application.FocusChanged += value; remove => Application.FocusChanged -= value; }

    public static event Action OnQuit { add => Application.Quitting += value; remove => Application.Quitting -= value; }
}
