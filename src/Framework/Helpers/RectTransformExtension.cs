using System.Numerics;
using Engine;

/// <summary>Layout and scrolling of widgets.</summary>
public static class RectTransformExtension
{
    /// <summary>Lays the branch out inside this call.</summary>
    public static void ForceLayoutRebuildChild(this UIRect? rt)
    {
        if (rt && rt.Object.Active) Layout.Rebuild(rt);
    }

    /// <summary>The upright box around the rectangle, as the target sees it.</summary>
    public static Bounds TransformBoundsTo(this UIRect? source, Transform target)
    {
        if (!source) return default;
        Span<Vector3> corners = stackalloc Vector3[4];
        source.WorldCorners(corners);
        foreach (ref var corner in corners) corner = target.ToLocal(corner);
        return Bounds.Around(corners);
    }

    /// <summary>A distance across the viewport as a share of what can be scrolled.</summary>
    /// <param name="axis">0: across, 1: up and down.</param>
    public static float NormalizeScrollDistance(this ScrollView scrollRect, int axis, float distance)
    {
        var view = scrollRect.Window;
        return distance / (scrollRect.Content.TransformBoundsTo(view).Size[axis] - new Vector3(view.Size, 0)[axis]);
    }

    /// <summary>Brings a widget to the middle of the view. The task ends when a glide has begun; the callback comes when it has arrived.</summary>
    public static async Task ScrollToCeneter(this ScrollView scrollRect, UIRect target, float offsetPadding = 0, bool isHorizontal = false,
        bool isTween = false, float startDelay = 0, bool forceLayoutRebuild = false, Action? callback = null)
    {
        Tweens.StopAll(scrollRect);
        if (startDelay > 0) await Wait.RealSeconds(startDelay);
        if (forceLayoutRebuild) ((UIRect)scrollRect.Transform).ForceLayoutRebuildChild();

        var axis = isHorizontal ? 0 : 1;
        var view = scrollRect.Window;
        var way = view.Rect.Centre[axis] - target.TransformBoundsTo(view).Centre[axis] + offsetPadding;
        var share = Math.Clamp(At() - scrollRect.NormalizeScrollDistance(axis, way), 0, 1);
        // A content as large as the view has nowhere to go.
        if (float.IsNaN(share)) share = At();

        if (isTween) _ = Tween.Value(scrollRect, At, Go, share, .5f).Ease(Ease.OutCubic).Real().Then(() => callback?.Invoke());
        else
        {
            Go(share);
            callback?.Invoke();
        }

        float At() => scrollRect.Position[axis];

        void Go(float to)
        {
            var position = scrollRect.Position;
            position[axis] = to;
            scrollRect.Position = position;
        }
    }
}
