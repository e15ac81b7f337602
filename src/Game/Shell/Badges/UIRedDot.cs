using Engine;

/// <summary>The mark of a button behind which something waits. It lights with its key in the tree of badges.</summary>
public sealed class UIRedDot(string key, SceneObject goDot) : Component
{
    bool _isLocked;

    static RedDotManager Tree => RedDotManager.Inst;

    public Relay OnShow { get; } = new();
    public Relay OnHide { get; } = new();

    public string Key => key;

    protected override void OnEnable() => Listen();

    /// <summary>The player has looked. A mark that stands for others goes out with the last of them.</summary>
    public void Hide()
    {
        if (Tree.GetRedDot(key).children.Count == 0) Tree.SetRedDot(key, false);
    }

    /// <summary>From now on the mark lights with another key.</summary>
    public void SetKey(string input)
    {
        Tree.GetRedDot(key).OnUpdateValue.Remove(CheckEnabled);
        key = input;
        Listen();
    }

    /// <summary>A locked mark stays dark.</summary>
    public void SetLock(bool active)
    {
        _isLocked = active;
        CheckEnabled();
    }

    // For animations that let it pop up.
    public void SetLocalScaleZero() => goDot.Transform.LocalScale = default;
    public void SetLocalScaleOne() => goDot.Transform.LocalScale = new(1);

    void Listen()
    {
        Tree.GetRedDot(key).OnUpdateValue.Add(CheckEnabled, Life);
        CheckEnabled();
    }

    void CheckEnabled()
    {
        bool isLit = Tree.GetRedDot(key).value && !_isLocked;
        if (goDot.Active == isLit) return;
        if (!isLit) OnHide.Dispatch();
        goDot.Active = isLit;
        if (isLit) OnShow.Dispatch();
    }
}
