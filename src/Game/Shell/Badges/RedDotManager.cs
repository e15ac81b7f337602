using System.Diagnostics;
using Engine;
using Zanth.Pattern;

/// <summary>
/// The badges of all buttons, as a tree of keys such as "A/B". Whoever has changed something asks for a check of its group; the checks follow
/// soon, a little in each frame.
/// </summary>
public sealed class RedDotManager : Singleton<RedDotManager>, IManager
{
    const float CheckInterval = .3f, AllInterval = 60;
    static readonly TimeSpan frameBudget = TimeSpan.FromMilliseconds(2);

    /// <summary>What lights a badge, by its key.</summary>
    readonly Dictionary<string, (eRedDotFlag Group, Func<bool> IsOn)> checks = [];

    readonly Stopwatch StopWatch = new();
    readonly Phase running = new();
    eRedDotFlag _redDotFlag;

    public RedDot RootNode { get; private set; } = new();

    /// <summary>Every known node by its full key.</summary>
    public Dictionary<string, RedDot> Dic { get; } = [];

    public bool IsInitialized { get; private set; }

    public bool Initialize()
    {
        ManagerController.Inst.Add(this);
        var token = running.Begin();
        RegisterTree();
        UpdateRedDotData(token).RunAlone();
        IsInitialized = true;
        CheckTimer(token).RunAlone();
        AllFlagTimer(token).RunAlone();
        return true;
    }

    public void Dispose()
    {
        ManagerController.Inst.Remove(this);
        running.End();
        checks.Clear();
        Dic.Clear();
        RootNode = new();
        RemoveAllRequest();
        IsInitialized = false;
    }

    // ---- nodes --------------------------------------------------------------------------------------------------------

    /// <summary>The badge of a key; made, with all those above it, when there was none.</summary>
    public RedDot GetRedDot(string path)
    {
        if (Dic.TryGetValue(path, out var known)) return known;
        int end = path.LastIndexOf('/');
        // What stands at the top has no parent: it never changes the root.
        var parent = end < 0 ? null : GetRedDot(path[..end]);
        var made = new RedDot { key = path[(end + 1)..], Parent = parent };
        (parent ?? RootNode).children.Add(made);
        return Dic[path] = made;
    }

    public void SetRedDot(string path, bool value) => GetRedDot(path).SetValue(value);

    /// <summary>Takes in a tree that was built by hand.</summary>
    void RegisterTree()
    {
        Dic.Clear();
        var open = new Stack<(RedDot Node, string Path)>(RootNode.children.Select(top => (top, top.key)));
        while (open.TryPop(out var next))
        {
            Dic[next.Path] = next.Node;
            next.Node.Path = "/" + next.Path;
            foreach (var child in next.Node.children)
            {
                child.Parent = next.Node;
                open.Push((child, $"{next.Path}/{child.key}"));
            }
        }
    }

    // ---- checks -------------------------------------------------------------------------------------------------------

    /// <summary>Says when a badge is lit. It holds until the next soft restart.</summary>
    public void AddCheck(eRedDotFlag group, string path, Func<bool> isOn) => checks[path] = (group, isOn);

    public void AddRequest(params ReadOnlySpan<eRedDotFlag> flags)
    {
        foreach (var flag in flags) _redDotFlag |= flag;
    }

    public bool HasRequest(eRedDotFlag flag) => (_redDotFlag & flag) != 0;
    public void RemoveRequest(eRedDotFlag flag) => _redDotFlag &= ~flag;
    public void RemoveAllRequest() => _redDotFlag = eRedDotFlag.NONE;

    async Task CheckTimer(CancellationToken token)
    {
        while (true)
        {
            await Wait.RealSeconds(CheckInterval, token);
            if (_redDotFlag != eRedDotFlag.NONE) await UpdateRedDotData(token);
        }
    }

    async Task AllFlagTimer(CancellationToken token)
    {
        while (true)
        {
            await Wait.Seconds(AllInterval, token);
            AddRequest(eRedDotFlag.ALL);
        }
    }

    /// <summary>Requests wait until there are badges. A condition that fails leaves its badge as it was.</summary>
    async Task UpdateRedDotData(CancellationToken token)
    {
        if (Dic.Count == 0) return;
        StopWatch.Restart();
        foreach (var (path, (group, isOn)) in checks.ToArray())
        {
            if (!HasRequest(group)) continue;
            try { SetRedDot(path, isOn()); }
            catch (Exception error) { Log.Exception(error, path); }
            if (StopWatch.Elapsed < frameBudget) continue;
            await Wait.NextFrame(token);
            StopWatch.Restart();
        }
        RemoveAllRequest();
    }
}
