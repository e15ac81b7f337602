using Engine;
using Zanth.Pattern;

namespace Zanth.Module;

/// <summary>Cancellation sources by owner and name, so that an owner can end at once all it has started. Main thread only.</summary>
public sealed class TaskTokenSystem : Singleton<TaskTokenSystem>
{
    /// <summary>Owner of the tokens that are asked for by name alone; no component has this id.</summary>
    const int Global = 0;

    /// <summary>An owner without sources has no entry.</summary>
    readonly Dictionary<int, Dictionary<string, CancellationTokenSource>> _dicToken = [];

    /// <summary>The source of this name, made when there is none yet.</summary>
    public static CancellationTokenSource CheckAndCreateCancellationToken(Component mono, string tokenName) =>
        Inst.GetOrCreate(mono.InstanceId, tokenName);
    public static CancellationTokenSource CheckAndCreateCancellationToken(string tokenName) => Inst.GetOrCreate(Global, tokenName);

    /// <summary>Cancels the source of this name and puts a new one in its place.</summary>
    public static CancellationTokenSource RefreshCancellationToken(Component mono, string tokenName) => Inst.Refresh(mono.InstanceId, tokenName);
    public static CancellationTokenSource RefreshCancellationToken(string tokenName) => Inst.Refresh(Global, tokenName);

    public static void RemoveCancellationToken(Component mono, string tokenName) => Inst.Remove(mono.InstanceId, tokenName);
    public static void RemoveCancellationToken(string tokenName) => Inst.Remove(Global, tokenName);

    public static void RemoveAllCancellationToken(Component mono) => Inst.RemoveAll(mono.InstanceId);
    public static void CancelAllTokensFor(Component mono) => Inst.RemoveAll(mono.InstanceId);

    public static void CancelAllTasks()
    {
        foreach (var owner in Inst._dicToken.Keys.ToArray()) Inst.RemoveAll(owner);
    }

    CancellationTokenSource GetOrCreate(int owner, string name)
    {
        if (!_dicToken.TryGetValue(owner, out var sources)) _dicToken[owner] = sources = [];
        if (!sources.TryGetValue(name, out var source)) sources[name] = source = new();
        return source;
    }

    CancellationTokenSource Refresh(int owner, string name)
    {
        Remove(owner, name);
        return GetOrCreate(owner, name);
    }

    void Remove(int owner, string name)
    {
        if (!_dicToken.TryGetValue(owner, out var sources) || !sources.Remove(name, out var source)) return;
        if (sources.Count == 0) _dicToken.Remove(owner);
        End(source);
    }

    void RemoveAll(int owner)
    {
        if (!_dicToken.Remove(owner, out var sources)) return;
        foreach (var source in sources.Values) End(source);
    }

    /// <summary>Runs the waiting code at once. The source is out of the register by then, because that code may ask for a new one.</summary>
    static void End(CancellationTokenSource source)
    {
        source.Cancel();
        source.Dispose();
    }
}
