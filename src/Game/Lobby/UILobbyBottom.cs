using Engine;

// The shop lies far left, the ranking far right, and the player starts in the middle.
public sealed partial class UILobbyBottom
{
    public enum eViewType { TAB_1, TAB_2, TAB_3, TAB_4, TAB_5 }

    const float IconAtRest = 112 / 158f, GrowSeconds = .24f;

    public TabViewController<eViewType> tabView = null!;

    /// <summary>The pages that the tabs lead to; the tabs can do without.</summary>
    public Pager? pager;

    public eViewType FirstTab { get; set; } = eViewType.TAB_3;

    public void Init() => tabView.SelectTab();
    public void Select(eViewType viewType) => tabView.SelectTab(viewType);

    protected override void OnCreate()
    {
        tabView = new(tabGroup, OnTabSelect, FirstTab);
        Lift((int)tabView.ViewType);
    }

    void OnTabSelect(eViewType type)
    {
        Lift((int)type);
        pager?.GoTo((int)type);
        FeedBackManager.HapticClick();
        SoundManager.PlayClick();
        SoundManager.PlaySFX("sfx_popup");
    }

    /// <summary>The chosen tab lies over its neighbours, and its icon grows.</summary>
    void Lift(int chosen)
    {
        foreach (var tab in tabGroup.Tabs) tab.SetSelect(tab.Id == chosen);
        var icon = tabGroup.Tabs[chosen].goActive!.Find("Icon")!.Transform;
        icon.Parent!.Parent!.MoveToFront();
        Tweens.StopAll(icon);
        icon.LocalScale = new(IconAtRest);
        _ = icon.ScaleTo(1, GrowSeconds).Ease(Ease.OutBack).Real();
    }
}
