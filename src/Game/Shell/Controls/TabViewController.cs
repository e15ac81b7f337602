/// <summary>Lets a screen speak of its tabs by name: each member of T is the number of a tab.</summary>
public sealed class TabViewController<T> where T : struct, Enum
{
    readonly UCTabGroup _tabGroup;

    /// <param name="selectAction">Called for each selection, also of the tab that was chosen before.</param>
    public TabViewController(UCTabGroup tabGroup, Action<T> selectAction, T defaultValue)
    {
        (_tabGroup, ViewType) = (tabGroup, defaultValue);
        tabGroup.OnTabSelectEvent = id => selectAction(ViewType = (T)Enum.ToObject(typeof(T), id));
    }

    /// <summary>The one that was selected last.</summary>
    public T ViewType { get; private set; }

    public void SelectTab() => SelectTab(ViewType);
    public void SelectTab(T viewType) => _tabGroup.Select(Convert.ToInt32(viewType, null));
}
