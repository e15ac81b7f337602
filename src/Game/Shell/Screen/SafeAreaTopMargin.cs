using System.Numerics;
using Engine;

namespace Dunnick.Common;

/// <summary>Moves an element at the upper edge out of the notch, or lets it grow by as much. All of them keep the same distance.</summary>
public sealed class SafeAreaTopMargin : Component
{
    static float? marginTop;

    static SafeAreaTopMargin() => StaticState.OnReset(() => marginTop = null, outlivesRestart: true);

    public static float MarginTop => marginTop ?? 0;
    public bool IsExtend { get; init; }

    protected override void OnStart()
    {
        float margin = marginTop ??= SafeArea.TopMargin;
        var rect = (UIRect)Transform;
        if (IsExtend) rect.SizeDelta += Vector2.UnitY * margin;
        rect.AnchoredPosition -= Vector2.UnitY * (IsExtend ? margin * (1 - rect.Pivot.Y) : margin);
    }
}
