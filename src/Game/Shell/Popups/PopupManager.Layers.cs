using Engine;

/// <summary>
/// The layer queue: popups that follow one another. Its head is the one being shown; whoever closes it calls <see cref="RemoveLayer"/> and
/// <see cref="CheckLayer"/>.
/// </summary>
public sealed partial class PopupManager
{
    /// <summary>The queue was asked for its next popup and has none left.</summary>
    public static readonly Relay CompleteLayer = new();

    readonly List<ePopupType> _listPopupLayer = [];

    public static int LayerCount => Inst._listPopupLayer.Count;
    public static bool HasLayer(ePopupType type) => Inst._listPopupLayer.Contains(type);

    public static void AddLayer(ePopupType type) => Inst._listPopupLayer.Add(type);
    public static void InsertLayer(ePopupType type) => Inst._listPopupLayer.Insert(0, type);
    public static void RemoveLayer(ePopupType type) => Inst._listPopupLayer.Remove(type);
    public static void RemoveAllLayer() => Inst._listPopupLayer.Clear();

    /// <summary>Closes all that are queued and empties the queue.</summary>
    public static void InitLayer()
    {
        foreach (var type in Inst._listPopupLayer.ToArray()) Hide(type);
        RemoveAllLayer();
    }

    /// <summary>Shows the head of the queue; false when there is none.</summary>
    public static bool ShowLayer()
    {
        if (LayerCount == 0)
        {
            CompleteLayer.Dispatch();
            return false;
        }
        Show(Inst._listPopupLayer[0]).RunAlone();
        return true;
    }

    public static void CheckLayer() => ShowLayer();

    /// <summary>Shows the popup at once when nothing is queued; otherwise it becomes the head and waits, ready but hidden.</summary>
    public static Task<PopupBase?> AddFirstLayer(ePopupType type)
    {
        if (LayerCount == 0) return Inst.ShowPopup(type);
        InsertLayer(type);
        return Inst.CreatePopup(type, show: false);
    }
}
