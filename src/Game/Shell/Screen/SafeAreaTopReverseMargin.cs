using System.Numerics;
using Engine;

namespace Dunnick.Common;

/// <summary>Lets an element that has been moved out of the notch grow back up into it, as a background does.</summary>
public sealed class SafeAreaTopReverseMargin : Component
{
    public float MarginTop { get; set; }

    protected override void OnStart()
    {
        MarginTop = SafeArea.TopMargin;
        var rect = (UIRect)Transform;
        rect.SizeDelta += Vector2.UnitY * MarginTop;
        rect.AnchoredPosition += Vector2.UnitY * (MarginTop * (1 - rect.Pivot.Y));
    }
}
