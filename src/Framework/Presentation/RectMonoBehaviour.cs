using Engine;

/// <summary>Base of widgets that check whether their text fits its place, and colour themselves by the answer.</summary>
public abstract class RectMonoBehaviour : Component
{
    public abstract Colour validColor { get; }
    public abstract Colour invalidColor { get; }
    public abstract int LineCount { get; }
    public virtual bool CheckRectCondition() => true;
}
