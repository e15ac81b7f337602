using Engine;

/// <summary>Lights a badge, or puts it out, as soon as its object is there: to see the mark without a reason for it.</summary>
sealed class UITestRedDot : Component
{
    public string RedDotKey { get; init; } = "Test";
    public bool RedDotValue { get; init; } = true;

    protected override void OnEnable() => RedDotManager.Inst.SetRedDot(RedDotKey, RedDotValue);
}
