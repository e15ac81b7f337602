using System.Collections;
using Engine;

namespace Brasswick.Coroutine;

/// <summary>Routines and delayed calls for code that is no component. They go on through scene changes and soft restarts.</summary>
public static class CoroutineUtils
{
    static CoroutineBehaviour? _monoBehaviour;

    /// <summary>Made on demand, and again whenever it has been destroyed.</summary>
    static CoroutineBehaviour Runner
    {
        get
        {
            if (_monoBehaviour) return _monoBehaviour;
            var carrier = SceneObject.Create(nameof(CoroutineBehaviour));
            carrier.KeepAcrossScenes();
            return _monoBehaviour = carrier.Add<CoroutineBehaviour>();
        }
    }

    public static Routine StartCoroutine(IEnumerator routine) => Runner.StartRoutine(routine);

    public static void StopCoroutine(Routine? routine) => routine?.Stop();

    /// <summary>Calls back once the condition holds; inside this call when it does already.</summary>
    public static void CallWaitForCondition(Func<bool> condition, Action? callback) =>
        CallWaitForCondition(condition, call => call?.Invoke(), callback);

    /// <inheritdoc cref="CallWaitForCondition"/>
    public static void CallWaitForCondition<T>(Func<bool> condition, Action<T>? callback, T argument)
    {
        if (condition()) callback?.Invoke(argument);
        else StartCoroutine(Poll());

        IEnumerator Poll()
        {
            while (!condition()) yield return null;
            callback?.Invoke(argument);
        }
    }

    /// <summary>Calls back after seconds of game time; inside this call when there are none to wait.</summary>
    public static void CallWaitForSeconds(float seconds, Action? callback) => CallWaitForSeconds(seconds, call => call?.Invoke(), callback);

    /// <inheritdoc cref="CallWaitForSeconds"/>
    public static void CallWaitForSeconds<T>(float seconds, Action<T>? callback, T argument)
    {
        if (seconds <= 0) callback?.Invoke(argument);
        else StartCoroutine(Pause());

        IEnumerator Pause()
        {
            yield return Wait.Seconds(seconds);
            callback?.Invoke(argument);
        }
    }

    /// <summary>Calls back in the next frame, in the order of the calls. One that fails holds up nobody else.</summary>
    public static void CallNextFrame(Action? callback)
    {
        Later().RunAlone();

        async Task Later()
        {
            await Wait.NextFrame();
            callback?.Invoke();
        }
    }
}
