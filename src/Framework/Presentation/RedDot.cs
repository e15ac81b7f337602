using Engine;

/// <summary>
/// A badge on a button, and its place among the others: a node is on while one of its children is. Whoever owns the tree sets the leaves.
/// </summary>
public sealed class RedDot
{
    /// <summary>The last part of the node's path.</summary>
    public string key = "";
    public bool value;
    public readonly List<RedDot> children = [];

    public RedDot? Parent { get; set; }
    public string? Path { get; set; }

    public Relay OnUpdateValue { get; } = new();

    /// <summary>Switches the dot, and those above it, which are told first.</summary>
    public void SetValue(bool val)
    {
        value = val;
        if (val) Parent?.SetValue(true);
        else Parent?.Update();
        OnUpdateValue.Dispatch();
    }

    /// <summary>Brings the dot in line with its children.</summary>
    public void Update()
    {
        if (children.Exists(child => child.value)) value = true;
        else SetValue(false);
    }
}
