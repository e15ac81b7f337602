using Zanth.Pattern;

/// <summary>The click gate: every button asks it before it answers a tap.</summary>
public sealed class SelectableBlockerManager : Singleton<SelectableBlockerManager>
{
    List<ISelectableBlocker> blockers = [];

    public void AddBlocker(ISelectableBlocker blocker)
    {
        if (!blockers.Contains(blocker)) blockers = [.. blockers.Append(blocker).OrderBy(one => one.GetPriority())];
    }

    public void RemoveBlocker(ISelectableBlocker blocker) => blockers = [.. blockers.Where(one => one != blocker)];

    public bool IsAllowSelectable(string selectableName) => blockers.All(blocker => blocker.IsAllowSelectable(selectableName));

    public void OnClicked(string selectableName)
    {
        foreach (var blocker in blockers) blocker.OnClicked(selectableName);
    }
}
