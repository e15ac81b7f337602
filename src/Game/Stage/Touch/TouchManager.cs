using System.Numerics;
using Dunnick.Common;
using Dunnick.InGame.Prop;
using Engine;
using Zanth.Pattern;

namespace Dunnick.InGame.Touch;

/// <summary>
/// Brings fingers to the things of the stage, in the scene and on its interface. Each finger keeps the listener it is on; a touch on the ground
/// counts for the prop beside it; a touch that began on other parts of the interface is left to them.
/// </summary>
public sealed class TouchManager : SingletonBehaviour<TouchManager>
{
    const float UnknownDotsPerInch = 160, CentimetresPerInch = 2.54f, BeyondFloor = 10, TrembleInCm = .1f;

    /// <summary>Seconds from one half of a double click to the other.</summary>
    const double DoubleClick = .25;

    sealed class TouchState
    {
        public Vector2 StartPos, Pos, PickedAt;
        public ITouchListener? Listener;
    }

    readonly List<ITouchBlocker> _blockers = [];
    readonly List<ITouchListener> managedListeners = [], willAddListeners = [], willRemoveListeners = [];
    readonly Dictionary<int, TouchState> activeTouches = [];
    static readonly int ground = Layers.Number("Ground");
    (PropBase? Toy, Vector2 Place, double Moment) taken;
    TouchCorrectionCylinder cylinder = null!;
    uint layerMask;
    Camera? rayCamera;

    public override bool IsDontDestroy => false;
    internal int Listeners => managedListeners.Count;
    public bool IsTouching => activeTouches.Count > 0;

    /// <summary>Where the fingers look from.</summary>
    public Camera? RayCamera => rayCamera.OrNull() ?? Env.Current?.MainCamera;

    protected override void OnFireAwake()
    {
        SetDefaultLayerMask();
        cylinder = TouchCorrectionCylinder.Create(this);
    }

    // ---- who takes part -----------------------------------------------------------------------------------------------

    public static void AddBlocker(ITouchBlocker blocker)
    {
        if (IsInstantiated && !Inst._blockers.Contains(blocker)) Inst._blockers.Add(blocker);
    }

    public static void RemoveBlocker(ITouchBlocker blocker)
    {
        if (IsInstantiated) Inst._blockers.Remove(blocker);
    }

    public static void AddTouchable(ITouchListener target)
    {
        if (IsInstantiated) Inst.willAddListeners.Add(target);
    }

    public static void RemoveTouchable(ITouchListener target)
    {
        if (IsInstantiated) Inst.willRemoveListeners.Add(target);
    }

    /// <summary>Lets fingers reach only some layers, seen by a camera of its own if need be.</summary>
    public void SetLayerMask(Camera? camera, params ReadOnlySpan<int> masks)
    {
        rayCamera = camera;
        layerMask = 0;
        foreach (int layer in masks) layerMask |= 1u << layer;
    }

    public void SetDefaultLayerMask()
    {
        rayCamera = null;
        layerMask = Layers.Mask("Prop", "InGameBoosterNode", "Ground", "TutorialObject");
    }

    public void CancelAllTouches()
    {
        foreach (var touch in activeTouches.Values) Drop(touch);
        activeTouches.Clear();
    }

    /// <summary>A length on the glass in pixels.</summary>
    public static int GetDragThreshold(float dragThresholdInCm) =>
        (int)MathF.Round(dragThresholdInCm / CentimetresPerInch * (Screen.DotsPerInch > 0 ? Screen.DotsPerInch : UnknownDotsPerInch));

    // ---- fingers ------------------------------------------------------------------------------------------------------

    protected override void OnUpdate()
    {
        foreach (var touch in Touches.Current)
            switch (touch.Phase)
            {
                case TouchPhase.Began: Began(touch); break;
                case TouchPhase.Moved: Moved(touch); break;
                case TouchPhase.Ended or TouchPhase.Cancelled: Ended(touch); break;
            }
        if (willAddListeners.Count + willRemoveListeners.Count == 0) return;
        managedListeners.AddRange(willAddListeners);
        managedListeners.RemoveAll(willRemoveListeners.Contains); // a prop thrown back onto the field stands there twice
        willAddListeners.Clear();
        willRemoveListeners.Clear();
        managedListeners.Sort((a, b) => b.TouchPriority.CompareTo(a.TouchPriority));
    }

    void Began(Engine.Touch touch)
    {
        if (Pointer.IsEcho(touch.Id)) return;
        if (WidgetAt(touch.Position) is { } widget && widget.GetAbove<ITouchListener>() == null) return;
        var target = ListenerAt(touch.Position);
        if (target is PropBase toy && IsUnseen(toy, touch)) return;
        var state = activeTouches[touch.Id] = new() { StartPos = touch.Position, Pos = touch.Position, PickedAt = touch.Position };
        if (target == null || !IsAllowed(target)) return;
        state.Listener = target;
        target.TouchBegan(new(touch.Position, 0));
    }

    void Moved(Engine.Touch touch)
    {
        if (!activeTouches.TryGetValue(touch.Id, out var state)) return;
        var delta = touch.Position - state.Pos;
        state.Pos = touch.Position;
        if (Under(state) is not { } target)
        {
            Drop(state);
            return;
        }
        if (!IsAllowed(target)) return;
        if (state.Listener != target)
        {
            Drop(state);
            (state.Listener, state.PickedAt) = (target, touch.Position);
        }
        target.TouchMoved(new(state.StartPos, 0), new(state.Pos, 0), new(delta, 0));
    }

    void Ended(Engine.Touch touch)
    {
        if (!activeTouches.Remove(touch.Id, out var state)) return;
        state.Pos = touch.Position;
        if (Under(state) is { } target && IsAllowed(target))
        {
            if (state.Listener != target) Drop(state);
            taken = (target as PropBase, touch.Position, touch.Moment);
            target.TouchEnded(new(state.StartPos, 0), new(state.Pos, 0));
            foreach (var blocker in _blockers.ToArray()) blocker.OnClicked(target.ListenerName);
        }
        else Drop(state);
    }

    /// <summary>It lay below what the first half of a double click has taken. Another one of the same kind may well be meant.</summary>
    bool IsUnseen(PropBase toy, Engine.Touch touch) =>
        taken.Toy is { } first && first.PropType != toy.PropType && touch.Moment - taken.Moment < DoubleClick
        && Vector2.Distance(touch.Position, taken.Place) <= GetDragThreshold(TrembleInCm);

    /// <summary>The heap may have moved below a finger: one that rests keeps what it has picked up.</summary>
    ITouchListener? Under(TouchState touch)
    {
        bool rests = Vector2.Distance(touch.PickedAt, touch.Pos) <= GetDragThreshold(TrembleInCm) && WidgetAt(touch.Pos) == null;
        return rests && touch.Listener is { } held ? held : ListenerAt(touch.Pos);
    }

    /// <summary>Whom a tap on a pixel reaches, unless a blocker forbids it. Widgets in other layers than the allowed ones let nothing through.</summary>
    public ITouchListener? ListenerAt(Vector2 pixel)
    {
        if (WidgetAt(pixel) is not { } widget) return PropAt(pixel);
        return (layerMask & 1u << widget.Layer) != 0 ? widget.GetAbove<ITouchListener>() : null;
    }

    /// <summary>Nothing covers the middle of a thing. Through a hollow one the line of sight may reach it without touching anything.</summary>
    public bool LiesFree(ITouchListener thing, Vector3 middle)
    {
        if (RayCamera is not { } camera) return false;
        var pixel = camera.ToScreen(middle);
        if (WidgetAt(new(pixel.X, pixel.Y)) != null) return false;
        var ray = camera.ToRay(new(pixel.X, pixel.Y));
        var first = Physics.Raycast(ray.Origin, ray.Direction, Vector3.Distance(ray.Origin, middle), layerMask);
        return first == null || first.Value.Collider.Object.GetAbove<ITouchListener>() == thing;
    }

    /// <summary>The widget at a pixel, unless the camera that fingers look through has something to touch over it.</summary>
    SceneObject? WidgetAt(Vector2 pixel)
    {
        if (Pointer.HitAt(pixel) is not { } widget) return null;
        bool liesBelow = widget.GetAbove<Canvas>()?.Root is { Mode: CanvasMode.Camera, Camera: { } behind } && behind.Depth < RayCamera?.Depth;
        return liesBelow && PropAt(pixel) != null ? null : widget;
    }

    /// <summary>What lies under a finger in the scene. On the ground that is the prop nearest to it.</summary>
    ITouchListener? PropAt(Vector2 pixel)
    {
        if (RayCamera is not { } camera) return null;
        var ray = camera.ToRay(pixel);
        var hit = Physics.Raycast(ray.Origin, ray.Direction, camera.Transform.Position.Y + BeyondFloor, layerMask)?.Collider.Object;
        return hit?.Layer == ground ? cylinder.Nearest(ray, layerMask) : hit?.GetAbove<ITouchListener>();
    }

    bool IsAllowed(ITouchListener target) => _blockers.TrueForAll(blocker => blocker.IsAllowListener(target.ListenerName));

    static void Drop(TouchState touch)
    {
        touch.Listener?.TouchCanceled();
        touch.Listener = null;
    }
}
