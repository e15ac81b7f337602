using Engine;

[Zanth.Utils.SingletonPrefab(nameof(LoadingManager))]
public sealed partial class LoadingManager
{
    [Template(nameof(LoadingManager))]
    internal static SceneObject Make() => Build(out _);

    readonly record struct LoadingRequest(string key, eLoadingType type);

    readonly Dictionary<string, LoadingRequest> _dicRequests = [];
    readonly Phase pending = new();

    public override bool IsDontDestroy => true;

    public static bool IsLoading => IsInstantiated && Inst._dicRequests.Count > 0;
    public static bool IsShowingAny() => IsLoading;
    public static bool IsShowingLoading() => IsLoading && Inst.goDimmed.Active;

    /// <summary>A key that is held already keeps its kind.</summary>
    public static void AddRequest(string key, eLoadingType type)
    {
        if (type != eLoadingType.None && Inst is { } manager && manager._dicRequests.TryAdd(key, new(key, type))) manager.Refresh();
    }

    public static void RemoveRequest(string key)
    {
        if (IsInstantiated && Inst._dicRequests.Remove(key)) Inst.Refresh();
    }

    public static void Clear()
    {
        if (!IsInstantiated) return;
        Inst._dicRequests.Clear();
        Inst.Refresh();
    }

    protected override void OnFireAwake() => goPanel.Active = goNoDimmed.Active = goDimmed.Active = false;

    protected override void OnFireDestroy() => pending.End();

    void Refresh()
    {
        var token = pending.Begin();
        var strongest = _dicRequests.Values.Select(request => request.type).DefaultIfEmpty().Max();
        goDimmed.Active = strongest == eLoadingType.HARD_BLOCK;
        if (strongest == eLoadingType.None) HideAtEndOfFrame(goPanel, token).RunAlone();
        else goPanel.Active = true;
        if (strongest is eLoadingType.SOFT_WAIT_BLOCK or eLoadingType.HARD_BLOCK) goNoDimmed.Active = true;
        if (strongest == eLoadingType.JUST_WAIT_BLOCK) HideAtEndOfFrame(goNoDimmed, token).RunAlone();
        if (strongest is eLoadingType.JUST_WAIT_BLOCK or eLoadingType.SOFT_WAIT_BLOCK) DimWhenItTakesLong(token).RunAlone();
    }

    /// <summary>One answer is often followed by the next question: the screen must not flicker between them.</summary>
    static async Task HideAtEndOfFrame(SceneObject layer, CancellationToken token)
    {
        await Wait.EndOfFrame(token);
        layer.Active = false;
    }

    async Task DimWhenItTakesLong(CancellationToken token)
    {
        await Wait.RealSeconds(Facade.LOADING_TIMEOUT_SEC, token);
        goDimmed.Active = true;
    }
}
