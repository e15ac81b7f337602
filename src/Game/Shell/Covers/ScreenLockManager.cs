using Engine;
using Zanth.Pattern;

/// <summary>
/// Keeps taps away while something plays that must not be disturbed: <c>using var hold = ScreenLockManager.Hold("SeasonPass");</c>. The screen is
/// free again when the last one has let go.
/// </summary>
[Zanth.Utils.SingletonPrefab(nameof(ScreenLockManager))]
public sealed class ScreenLockManager : SingletonBehaviour<ScreenLockManager>
{
    const int Order = 23_000;

    /// <summary>Names, each once, and holds.</summary>
    readonly List<object> _reqs = [];

    public Widget goPanel = null!;

    public override bool IsDontDestroy => true;
    public static bool IsScreendLocked => IsInstantiated && Inst._reqs.Count > 0;

    [Template(nameof(ScreenLockManager))]
    internal static SceneObject Build()
    {
        var manager = new ScreenLockManager();
        return new SceneObject(nameof(ScreenLockManager))
        {
            manager,
            (manager.goPanel = new Widget(At.Fill(), "Lock") { new Canvas { Order = Order }, new Image(Colour.Clear) }),
        };
    }

    /// <summary>Locks until it is disposed, whatever happens in between and whoever else locks.</summary>
    public static IDisposable Hold(string req)
    {
        var hold = new Holder(req);
        Add(hold);
        return hold;
    }

    public static void Lock(string req) => Add(req);
    public static void Unlock(string req) => Remove(req);

    protected override void OnFireAwake() => Refresh();

    static void Add(object req)
    {
        if (Inst is not { } manager || manager._reqs.Contains(req)) return;
        manager._reqs.Add(req);
        manager.Refresh();
    }

    static void Remove(object req)
    {
        if (IsInstantiated && Inst._reqs.Remove(req)) Inst.Refresh();
    }

    void Refresh() => goPanel.Active = _reqs.Count > 0;

    sealed class Holder(string req) : IDisposable
    {
        public void Dispose() => Remove(this);
        public override string ToString() => req;
    }
}
