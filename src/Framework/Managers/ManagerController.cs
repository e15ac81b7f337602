using Zanth.Pattern;

/// <summary>The managers that have been initialised, in that order.</summary>
public sealed class ManagerController : Singleton<ManagerController>
{
    readonly List<IManager> _managers = [];

    public void Add(IManager manager)
    {
        if (!_managers.Contains(manager)) _managers.Add(manager);
    }

    public void Remove(IManager manager) => _managers.Remove(manager);

    /// <summary>Ends all managers, the first initialised first. Each takes itself off the list as it ends.</summary>
    public void ClearAll()
    {
        foreach (var manager in _managers.ToArray()) manager.Dispose();
        _managers.Clear();
    }
}
