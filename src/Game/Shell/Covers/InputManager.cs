using Engine;
using Zanth.Pattern;

/// <summary>The back key: it runs the action that was registered last by something that is still on the screen.</summary>
public sealed class InputManager : SingletonBehaviour<InputManager>
{
    readonly record struct EscapeStackInfo(SceneObject source, Action? action);

    readonly List<EscapeStackInfo> _listStackInfo = [];

    public override bool IsDontDestroy => true;

    /// <summary>A tutorial that plays keeps the back key for itself; its manager says so here.</summary>
    public static Func<bool>? IsTutorialPlaying { get; set; }

    static InputManager() => StaticState.OnReset(() => IsTutorialPlaying = null);

    /// <summary>Who is registered already moves to the top and keeps its first action.</summary>
    public static void AddEscapeStack(SceneObject source, Action? action)
    {
        if (Inst is not { } manager) return;
        int at = manager._listStackInfo.FindIndex(info => info.source == source);
        var info = at >= 0 ? manager._listStackInfo[at] : new(source, action);
        if (at >= 0) manager._listStackInfo.RemoveAt(at);
        manager._listStackInfo.Add(info);
    }

    public static void RemoveEscapeStack(SceneObject source)
    {
        if (!IsInstantiated) return;
        int at = Inst._listStackInfo.FindIndex(info => info.source == source);
        if (at >= 0) Inst._listStackInfo.RemoveAt(at);
    }

    /// <summary>What the back key does.</summary>
    public static void EscapeTopView()
    {
        if (IsForbidden) return;
        var stack = Inst._listStackInfo;
        while (stack.Count > 0)
        {
            var (source, action) = stack[^1];
            if (source is { IsGone: false, IsActive: true })
            {
                action?.Invoke();
                return;
            }
            stack.RemoveAt(stack.Count - 1);
        }
    }

    /// <summary>The game goes on: only its window ends it.</summary>
    public static void OpenExitGamePopup() { }

    /// <summary>Something else comes first: the back key does nothing, and play can't be paused by itself.</summary>
    public static bool IsForbidden =>
        PopupManager.TopEscapablePopup is { CloseByEscapeType: PopupBase.ePopupEscapeType.BLOCK_ESCAPE }
        || IsTutorialPlaying?.Invoke() == true || ScreenLockManager.IsScreendLocked || LoadingManager.IsLoading
        || StandIn.IsAsking;

    protected override void OnUpdate()
    {
        if (Keys.Back) EscapeTopView();
    }
}
