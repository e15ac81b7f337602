using System.Numerics;
using Engine;

/// <summary>Lets a screen speak of its tabs by name: each member of T is the number of a tab.</summary>
public sealed class TabViewController<T> where T : struct, Enum
{
    const float FoldSeconds = .2f;

    readonly UCTabGroup _tabGroup;
    Vector2 _originSizeDelta;

    /// <param name="selectAction">Called for each selection, also of the tab that was chosen before.</param>
    public TabViewController(UCTabGroup tabGroup, Action<T> selectAction, T defaultValue)
    {
        (_tabGroup, ViewType) = (tabGroup, defaultValue);
        tabGroup.OnTabSelectEvent = id => selectAction(ViewType = (T)Enum.ToObject(typeof(T), id));
    }

    /// <summary>The one that was selected last.</summary>
    public T ViewType { get; private set; }

    public bool IsTabShowing => _tabGroup.Object.IsActive;

    UIRect Bar => (UIRect)_tabGroup.Transform;

    public void SelectTab() => SelectTab(ViewType);
    public void SelectTab(T viewType) => _tabGroup.Select(Convert.ToInt32(viewType, null));

    /// <summary>How large the bar is when it is shown. Without this it is as large as it was at first.</summary>
    public void UpdateOriginSizeDelta(Vector2 size) => _originSizeDelta = size;

    /// <summary>Shows the whole bar, or lets it unfold.</summary>
    public void ShowTabView(bool isTween)
    {
        var full = Measure();
        _tabGroup.Object.Active = true;
        Bar.Size = isTween ? full with { Y = 0 } : full;
        if (isTween) Fold(full);
    }

    /// <summary>Hides the whole bar, or lets it fold up first.</summary>
    public void HideTabView(bool isTween)
    {
        var folded = Measure() with { Y = 0 };
        if (isTween) Fold(folded).Then(Vanish);
        else Vanish();

        void Vanish()
        {
            Bar.Size = folded;
            _tabGroup.Object.Active = false;
        }
    }

    /// <summary>The bar's full size. Whatever it is doing ends.</summary>
    Vector2 Measure()
    {
        Tweens.StopAll(_tabGroup);
        if (_originSizeDelta == default) _originSizeDelta = Bar.Size;
        return _originSizeDelta;
    }

    Tween Fold(Vector2 size) => Tween.Value(_tabGroup, () => Bar.Size, value => Bar.Size = value, size, FoldSeconds).Ease(Ease.OutCubic).Real();
}
