using System.Numerics;
using Engine;

namespace Dunnick.Common;

/// <summary>Moves an element at the lower edge above the screen's inset, or lets it grow by as much.</summary>
public sealed class SafeAreaBottomMargin : Component
{
    public float MarginBottom { get; set; }
    public bool IsExtend { get; init; }

    protected override void OnStart()
    {
        MarginBottom = SafeArea.BottomMargin;
        var rect = (UIRect)Transform;
        if (IsExtend) rect.SizeDelta += Vector2.UnitY * MarginBottom;
        rect.AnchoredPosition += Vector2.UnitY * (IsExtend ? MarginBottom * rect.Pivot.Y : MarginBottom);
    }
}
