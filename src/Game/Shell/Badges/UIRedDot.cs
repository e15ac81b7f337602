using Engine;

/// <summary>The mark of a button behind which something waits. It lights with its key in the tree of badges.</summary>
public sealed class UIRedDot(string key, SceneObject goDot) : Component
{
    readonly Phase listening = new();
    bool _isLocked;

    static RedDotManager Tree => RedDotManager.Inst;

    public string Key { get; private set; } = key;

    /// <summary>The mark has just appeared.</summary>
    public Relay OnShow { get; } = new();

    /// <summary>The mark is about to vanish.</summary>
    public Relay OnHide { get; } = new();

    protected override void OnEnable() => SetKey(Key);

    /// <summary>From now on the mark lights with this key, and with no other.</summary>
    public void SetKey(string input)
    {
        Key = input;
        Tree.GetRedDot(input).OnUpdateValue.Add(CheckEnabled, listening.Begin(within: Life));
        CheckEnabled();
    }

    /// <summary>The player has looked. A mark that stands for others goes out with the last of them.</summary>
    public void Hide()
    {
        if (Tree.GetRedDot(Key).children.Count == 0) Tree.SetRedDot(Key, false);
    }

    /// <summary>A locked mark stays dark.</summary>
    public void SetLock(bool active)
    {
        _isLocked = active;
        CheckEnabled();
    }

    // For animations that let it pop up.
    public void SetLocalScaleZero() => Transform.LocalScale = default;
    public void SetLocalScaleOne() => Transform.LocalScale = new(1);

    void CheckEnabled()
    {
        bool isLit = Tree.GetRedDot(Key).value && !_isLocked;
        if (goDot.Active == isLit) return;
        if (!isLit) OnHide.Dispatch();
        goDot.Active = isLit;
        if (isLit) OnShow.Dispatch();
    }
}
