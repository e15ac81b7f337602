using System.Numerics;

namespace Engine;

/// <summary>Something that draws itself where it stands in a canvas: between what comes before and after it in the tree.</summary>
public interface ICanvasPart
{
    /// <param name="opacity">What the groups around it leave of it.</param>
    void Draw(QuadBatch batch, float opacity);
}

/// <summary>A visible part of a widget.</summary>
public abstract class Graphic : Component, ICanvasPart
{
    public Colour Colour { get; set; } = Colour.White;

    /// <summary>Whether touches stop here. What lies behind gets none of them.</summary>
    public bool CatchesTouches { get; set; }

    public float Alpha { get => Colour.Alpha; set => Colour = Colour.WithAlpha(value); }

    public UIRect Rect => (UIRect)Transform;

    public abstract void Draw(QuadBatch batch, float opacity);

    /// <summary>The size it would like to have in a layout.</summary>
    public virtual Vector2 Preferred(float width) => default;
}
