using System.Numerics;
using Engine;

/// <summary>A row of tabs of which one is chosen. A marker glides to it, and it may grow.</summary>
public sealed class UCTabGroup(params UCTab[] tabs) : Component
{
    public enum eTabSelectorDirection { HORIZONTAL, VERTICAL }

    const int None = -1;
    const float SelectorTime = .1f, ScaleTime = .03f;

    readonly Vector2[] _scaleVelocity = new Vector2[tabs.Length];
    float _velocity;
    int _id = None;

    public UIRect? selector { get; init; }
    public eTabSelectorDirection selectorDirection { get; init; }
    public bool isChangeTabScale { get; init; }
    public float tabScaleFactor { get; init; } = 1.2f;

    /// <summary>Called with the chosen tab, also when it was chosen before.</summary>
    public Action<int>? OnTabSelectEvent { get; set; }

    public int CurId => _id;
    public bool SelectorFlag => selector != null;
    public IReadOnlyList<UCTab> Tabs => tabs;

    public void Select(int id) => OnTabSelect(id);

    /// <summary>Sends the marker to a tab and changes nothing else.</summary>
    public void ForceMoveSelector(int id) => _id = id;

    public void Reset()
    {
        foreach (var tab in tabs) tab.SetSelect(false);
    }

    void OnTabSelect(int id)
    {
        if (!Array.Exists(tabs, tab => tab.Id == id)) return;
        _id = id;
        foreach (var tab in tabs) tab.SetSelect(tab.Id == id);
        OnTabSelectEvent?.Invoke(id);
    }

    protected override void OnCreate()
    {
        foreach (var tab in tabs) tab.OnTabClickEvent.Add(OnTabSelect);
    }

    protected override void OnDestroy()
    {
        foreach (var tab in tabs) tab.OnTabClickEvent.Remove(OnTabSelect);
    }

    protected override void OnUpdate()
    {
        if (_id == None) return;
        if (selector != null && Array.Find(tabs, tab => tab.Id == _id) is { Transform: UIRect chosen }) Follow(selector, chosen);
        for (int i = 0; isChangeTabScale && i < tabs.Length; i++) Grow(tabs[i], ref _scaleVelocity[i]);
    }

    void Follow(UIRect marker, UIRect chosen)
    {
        int axis = selectorDirection == eTabSelectorDirection.HORIZONTAL ? 0 : 1;
        var at = marker.AnchoredPosition;
        at[axis] = Smooth.Damp(at[axis], chosen.AnchoredPosition[axis], ref _velocity, SelectorTime);
        marker.AnchoredPosition = at;
    }

    void Grow(UCTab tab, ref Vector2 velocity)
    {
        float goal = tab.Id == _id ? tabScaleFactor : 1;
        var size = tab.Transform.LocalScale;
        size.X = Smooth.Damp(size.X, goal, ref velocity.X, ScaleTime);
        size.Y = Smooth.Damp(size.Y, goal, ref velocity.Y, ScaleTime);
        tab.Transform.LocalScale = size;
        if (tab.Get<LayoutItem>() is { } item) item.Flexible = size.X;
    }
}
