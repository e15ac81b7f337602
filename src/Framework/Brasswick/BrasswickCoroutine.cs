using System.Collections;

namespace Brasswick.Coroutine;

/// <summary>The smaller way to the routines of <see cref="CoroutineUtils"/>.</summary>
public static class BrasswickCoroutine
{
    public static void StartCoroutine(IEnumerator routine) => CoroutineUtils.StartCoroutine(routine);
    public static void CallWaitForCondition(Func<bool> condition, Action? callback) => CoroutineUtils.CallWaitForCondition(condition, callback);
    public static void CallWaitForSeconds(float seconds, Action? callback) => CoroutineUtils.CallWaitForSeconds(seconds, callback);
}
