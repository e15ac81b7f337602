using Engine;

namespace Brasswick.gRPC;

/// <summary>Growing delays in milliseconds, one for each key.</summary>
public static class DelayUtility
{
    public const int InitialDelay = 1000;
    public const int MaxDelay = 10000;

    static readonly Dictionary<string, int> DelaySpanDictionary = [];

    static DelayUtility() => StaticState.OnReset(DelaySpanDictionary.Clear, outlivesRestart: true);

    public static void InitializeDelaySpan(string key) => DelaySpanDictionary[key] = InitialDelay;

    public static int GetDelaySpan(string key)
    {
        DelaySpanDictionary.TryAdd(key, InitialDelay);
        return DelaySpanDictionary[key];
    }

    public static void SetNextDelaySpan(string key) => DelaySpanDictionary[key] = Math.Min(GetDelaySpan(key) * 2, MaxDelay);
}
