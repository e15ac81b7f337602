using Engine;
using Zanth.Pattern;

/// <summary>
/// Opens and closes every popup: <c>await PopupManager.Show&lt;PopupShop&gt;()</c>. Open ones form a stack, the last in front; each instance is kept
/// for its next showing until the scene changes.
/// </summary>
public sealed partial class PopupManager : SingletonBehaviour<PopupManager>, IManager, ISelectableBlocker
{
    /// <summary>Distance of two popups on the stack, in canvas orders.</summary>
    const int Layer = 10;

    /// <summary>A popup has begun to close.</summary>
    public static readonly Relay<ePopupType> HidePopupEvent = new();

    /// <summary>Where popups stand that were given no other place.</summary>
    public Transform trAnchor = null!;

    readonly Dictionary<ePopupType, AssetHandle<Template>> listPopupData = [];
    readonly List<PopupBase> _listActivePopup = [], _listStackPopup = [];
    readonly List<ePopupType> _listCreatingPopup = [];

    public override bool IsDontDestroy => true;
    public bool IsInitialized { get; private set; }

    public bool Initialize()
    {
        if (IsInitialized) return false;
        ManagerController.Inst.Add(this);
        SelectableBlockerManager.Inst.AddBlocker(this);
        LanguageManager.Inst.OnLanguageChanged.Add(DestroySleeping);
        return IsInitialized = true;
    }

    public void Dispose()
    {
        ManagerController.Inst.Remove(this);
        SelectableBlockerManager.Inst.RemoveBlocker(this);
        LanguageManager.Inst.OnLanguageChanged.Remove(DestroySleeping);
        DestroyAll();
        IsInitialized = false;
    }

    protected override void OnFireAwake() => trAnchor ??= Transform;

    protected override void OnFireDestroy()
    {
        CompleteLayer.RemoveAll();
        HidePopupEvent.RemoveAll();
    }

    /// <summary>The manager, unless it is gone: popups may outlive it by a moment.</summary>
    static PopupManager? Living => IsInstantiated ? Inst.OrNull() : null;

    // ---- open ---------------------------------------------------------------------------------------------------------

    /// <summary>Opens the popup of this class. Null when another request for its first showing is still on its way.</summary>
    public static async Task<T?> Show<T>() where T : PopupBase => (T?)await Show(TypeOf<T>());

    internal static ePopupType TypeOf<T>() where T : PopupBase => PopupTemplateAttribute.TypeOf<T>.Value;

    /// <summary>Null when there is no such popup, or when another request for its first showing is still on its way.</summary>
    /// <param name="isAddLayer">Puts it at the head of the layer queue, when that has any; it is shown once its turn comes.</param>
    public static Task<PopupBase?> Show(ePopupType type, bool isAddLayer = false)
    {
        if (type == ePopupType.NONE) return Task.FromResult<PopupBase?>(null);
        return Logged(isAddLayer ? AddFirstLayer(type) : Inst.ShowPopup(type));
    }

    /// <param name="parent">Where the popup is put when it is made.</param>
    public static Task<PopupBase?> Show(ePopupType type, Transform parent) =>
        type == ePopupType.NONE ? Task.FromResult<PopupBase?>(null) : Logged(Inst.ShowPopup(type, parent));

    public async Task<PopupBase?> ShowPopup(ePopupType type, Transform? parent = null)
    {
        var popup = GetPopupData(type);
        if (popup == null) popup = await CreatePopup(type, show: true, parent);
        else popup.Show();
        if (popup != null) AddStackData(popup);
        return popup;
    }

    /// <summary>The popup, made ahead and left hidden when there was none: its showing then costs nothing.</summary>
    public static async Task<PopupBase?> CheckAndGetPopUp(ePopupType type) =>
        Inst.GetPopupData(type) ?? await Inst.CreatePopup(type, show: false);

    public async Task<PopupBase?> CreatePopup(ePopupType type, bool show, Transform? parent = null)
    {
        if (!IsInstantiated) return null;
        if (!listPopupData.TryGetValue(type, out var template))
        {
            _listCreatingPopup.AddUnique(type);
            listPopupData[type] = template = Assets.Load<Template>(AddressOf(type));
            await template.Wait();
            _listCreatingPopup.Remove(type);
        }
        if (template.Result is not { } found)
        {
            Log.Error($"There is no template for the popup {type}, or it is still on its way.");
            return null;
        }
        var made = found.Build();
        var popup = made.Get<PopupBase>() ?? throw new InvalidOperationException($"The template of the popup {type} has no {nameof(PopupBase)}.");
        popup.popupType = type;
        made.Place((parent ?? trAnchor).Object);
        _listActivePopup.Add(popup);
        if (show) popup.Show();
        else made.Active = false;
        return popup;
    }

    /// <summary>The popup's key in the asset catalogue. Where the catalogue's own list has none, it follows from the kind.</summary>
    internal static string AddressOf(ePopupType type) =>
        AddressableKeyMapping.GetPopupAddress(type) is { Length: > 0 } known ? known : $"Popup/{type}{TemplateAttribute.Suffix}";

    static async Task<PopupBase?> Logged(Task<PopupBase?> showing)
    {
        try { return await showing; }
        catch (Exception error)
        {
            Log.Exception(error);
            throw;
        }
    }

    // ---- close --------------------------------------------------------------------------------------------------------

    public static void Hide(ePopupType type)
    {
        if (type != ePopupType.NONE) Living?.GetPopupData(type)?.Hide();
    }

    /// <summary>Goes on once the popup has begun to close, or at once when it is not open. A soft restart cancels the wait.</summary>
    public static async Task Closed(ePopupType type, CancellationToken life = default)
    {
        using var both = CancellationTokenSource.CreateLinkedTokenSource(life, Inst.Life);
        await Wait.While(() => IsOpened(type), both.Token);
    }

    /// <summary>What <see cref="PopupBase.Hide"/> asks for.</summary>
    public static void HidePopupData(PopupBase popup)
    {
        if (popup.PopupType != ePopupType.NONE && Living is { } manager && manager.HidePopup(popup.PopupType)) HidePopupEvent.Dispatch(popup.PopupType);
    }

    /// <summary>False when there is no such popup.</summary>
    public bool HidePopup(ePopupType type)
    {
        if (GetPopupData(type) is not { } popup) return false;
        popup.Transform.SetParent(trAnchor);
        RemoveStackData(popup);
        popup.HideAnim();
        return true;
    }

    public static void DestroyPopup(PopupBase popup)
    {
        if (Living?.GetPopupData(popup) is null) return;
        Inst.RemoveStackData(popup);
        Inst._listActivePopup.Remove(popup);
        popup.Object.Destroy();
    }

    /// <summary>Their next showing makes them anew, and with that all that they say.</summary>
    void DestroySleeping()
    {
        foreach (var popup in _listActivePopup.Where(popup => !popup.Object.Active).ToArray()) DestroyPopup(popup);
    }

    /// <summary>For the change of a scene: closes all, and lets go of them and their templates.</summary>
    public static void DestroyAll()
    {
        if (Living is not { } manager) return;
        foreach (var popup in manager._listStackPopup.ToArray()) popup.Hide();
        foreach (var popup in manager._listActivePopup.ToArray()) DestroyPopup(popup);
        foreach (var template in manager.listPopupData.Values) template.Release();
        manager.listPopupData.Clear();
        manager._listCreatingPopup.Clear();
    }

    // ---- the stack ----------------------------------------------------------------------------------------------------

    /// <summary>Puts a popup in front of all others.</summary>
    public void AddStackData(PopupBase popup)
    {
        _listStackPopup.RemoveAll(other => other.PopupType == popup.PopupType);
        if (!popup.isFixStackLayer) popup.Canvas.Order = Layered.Select(other => other.Canvas.Order).DefaultIfEmpty(0).Max() + Layer;
        _listStackPopup.Add(popup);
        if (popup.Canvas.Camera is { } camera) camera.Depth = popup.Canvas.Order * .001f;
    }

    public void RemoveStackData(PopupBase popup) => _listStackPopup.Remove(popup);

    /// <summary>For popups that vanish by themselves.</summary>
    public static void RemoveStack(ePopupType type)
    {
        if (type != ePopupType.NONE && Living is { } manager && manager.GetStackPopupData(type) is { } popup) manager.RemoveStackData(popup);
    }

    /// <summary>Those that the next popup has to stand above.</summary>
    IEnumerable<PopupBase> Layered => _listStackPopup.Where(popup => !popup.isIgnoreStackLayer);

    // ---- questions ----------------------------------------------------------------------------------------------------

    /// <summary>The game has a popup of this kind.</summary>
    public static bool Exists(ePopupType type) => Assets.Exists(AddressOf(type));

    /// <summary>From the first request until it begins to close.</summary>
    public static bool IsOpened(ePopupType type)
    {
        if (Living is not { } manager) return false;
        if (manager._listCreatingPopup.Contains(type)) return true;
        return manager.listPopupData.GetValueOrDefault(type) is not { IsDone: false } && manager.GetStackPopupData(type) != null;
    }

    public PopupBase? GetPopupData(ePopupType type) => _listActivePopup.Find(popup => popup.PopupType == type);
    public PopupBase? GetPopupData(PopupBase popup) => _listActivePopup.Contains(popup) ? popup : null;
    public PopupBase? GetStackPopupData(ePopupType type) => _listStackPopup.Find(popup => popup.PopupType == type);

    /// <summary>The popup of this class, open or hidden.</summary>
    public static T? GetPopup<T>() where T : PopupBase => Living?._listActivePopup.Select(popup => popup.Get<T>()).FirstOrDefault(found => found != null);

    public static Transform Parent => Inst.trAnchor;
    public static int AllStackCount => Living?._listStackPopup.Count ?? 0;
    public static int StackCount => Living?.Layered.Count() ?? 0;
    public static int OpneCount => Living?._listStackPopup.Count(popup => popup.Object.IsActive) ?? 0;
    public static int CreatingCount => Living?._listCreatingPopup.Count ?? 0;

    /// <summary>The popup that the back key is meant for.</summary>
    public static PopupBase? TopEscapablePopup =>
        Living?._listStackPopup.FindLast(popup => popup.CloseByEscapeType != PopupBase.ePopupEscapeType.IGNORE);

    /// <summary>The kinds that are open, the one in front last.</summary>
    public static IEnumerable<ePopupType> Opened => Living?._listStackPopup.Select(popup => popup.PopupType) ?? [];

    // ---- buttons rest while a popup is on its way ---------------------------------------------------------------------

    public bool IsAllowSelectable(string selectableName) => listPopupData.Values.All(template => template.IsDone);
    public void OnClicked(string selectableName) { }
    public int GetPriority() => 0;
}
