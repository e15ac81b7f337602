using Engine;

/// <summary>The mark of a button behind which something waits. It lights with its key in the tree of badges.</summary>
public sealed class UIRedDot(string key, SceneObject goDot) : Component
{
    static RedDotManager Tree => RedDotManager.Inst;

    protected override void OnEnable()
    {
        Tree.GetRedDot(key).OnUpdateValue.Add(CheckEnabled, Life);
        CheckEnabled();
    }

    /// <summary>The player has looked. A mark that stands for others goes out with the last of them.</summary>
    public void Hide()
    {
        if (Tree.GetRedDot(key).children.Count == 0) Tree.SetRedDot(key, false);
    }

    void CheckEnabled() => goDot.Active = Tree.GetRedDot(key).value;
}
