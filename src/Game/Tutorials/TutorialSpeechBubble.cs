using System.Numerics;
using Engine;

public sealed partial class TutorialSpeechBubble
{
    /// <summary>From the bubble's edge to the end of its tip; how near the tip may come to a corner; what stays free at the screen's edge.</summary>
    const float TipLength = 46, Corner = 80, Margin = 24;

    const float HideSeconds = .25f;

    /// <summary>How long one reads before the bubble may make way, and how long it takes to go or to come back.</summary>
    const float ReadSeconds = 3, GoSeconds = .5f;

    Transform? _target;
    eTutorialArrowType arrow;
    Vector2 _offset;
    float arrowOffset, unread;
    Func<bool>? isInTheWay;

    /// <summary>Stands beside something and stays there, wherever that goes: the tip points at it, and the bubble never leaves the screen.</summary>
    /// <param name="offset">From the middle of the target to the end of the tip, or to the middle of a bubble without one.</param>
    /// <param name="arrowOffset">How far the tip stands from the middle of its side.</param>
    public void Follow(Transform target, eTutorialArrowType arrowType, Vector2 offset = default, float arrowOffset = 0)
    {
        SetPosition(PlaceOf(target), arrowType, offset, arrowOffset);
        _target = target;
    }

    /// <summary>Stands beside a place on the screen, as it does beside a thing.</summary>
    public void SetPosition(Vector3 position, eTutorialArrowType arrowType, Vector2 offset = default, float arrowOffset = 0)
    {
        (_target, arrow, _offset, this.arrowOffset) = (null, arrowType, offset, arrowOffset);
        foreach (var (side, tip) in arrowInfos) tip.Active = side == arrowType;
        Stand(position);
    }

    /// <summary>The same for a place that is measured from the middle of what the bubble lies on.</summary>
    public void SetAnchoredPosition(Vector2 place, eTutorialArrowType arrowType, Vector2 offset = default, float arrowOffset = 0) =>
        SetPosition(Transform.Parent!.ToWorld(new(place, 0)), arrowType, offset, arrowOffset);

    public void SetText(string text) => txtDesc.Text = text;

    /// <summary>Once it can have been read, it is gone for as long as it would be in the way.</summary>
    public void MakeWayWhile(Func<bool> isInTheWay) => (this.isInTheWay, unread) = (isInTheWay, ReadSeconds);

    public void ShowRabbit()
    {
        if (goRabbit == null) return;
        goRabbit.Active = true;
        SoundManager.PlaySFX("sfx_show_tutorial");
    }

    public void ActivateBtnContinue() => HasButton = true;

    /// <summary>A bubble without one stands in the middle of a game that goes on, so touches go through it.</summary>
    bool HasButton
    {
        set => goBtnContinue.Active = Get<CanvasGroup>()!.BlocksTouches = value;
    }

    /// <summary>Fades away and goes back to its pool, unless whoever cleared the screen has already sent it there.</summary>
    public void Dismiss()
    {
        if (!Object.IsActive) return;
        (_target, isInTheWay) = (null, null);
        Transform.SetParent(UIFxManager.Inst.trRootCanvas.Transform);
        Get<CanvasGroup>()!.FadeTo(0, HideSeconds).Real().Then(() => UIFxManager.Despawn(Transform));
    }

    protected override void OnEnable()
    {
        HasButton = false;
        if (goRabbit != null) goRabbit.Active = false;
    }

    /// <summary>The pool gives it back its opacity; nothing may fade it then.</summary>
    protected override void OnDisable()
    {
        isInTheWay = null;
        Tweens.StopAll(Get<CanvasGroup>()!);
    }

    protected override void OnLateUpdate()
    {
        if (_target) Stand(PlaceOf(_target));
        if (isInTheWay == null) return;
        unread -= Time.Delta;
        var look = Get<CanvasGroup>()!;
        float change = Time.Delta / GoSeconds;
        look.Alpha += Math.Clamp((unread < 0 && isInTheWay() ? 0 : 1) - look.Alpha, -change, change);
    }

    void OnClickNext() => TutorialManager.Inst.PlayNextStep();

    static Vector3 PlaceOf(Transform target) =>
        target is UIRect part ? part.WorldCentre : Dunnick.Common.Env.Current!.MainCamera.ToScreen(target.Position);

    void Stand(Vector3 beside)
    {
        var rect = (UIRect)Transform;
        var panel = (UIRect)rect.Parent!;
        var local = panel.ToLocal(beside);
        var point = new Vector2(local.X, local.Y) + _offset;

        var side = arrow switch
        {
            eTutorialArrowType.LEFT => -Vector2.UnitX,
            eTutorialArrowType.RIGHT => Vector2.UnitX,
            eTutorialArrowType.UP => Vector2.UnitY,
            eTutorialArrowType.DOWN => -Vector2.UnitY,
            _ => Vector2.Zero,
        };
        var along = new Vector2(MathF.Abs(side.Y), MathF.Abs(side.X));
        var half = rect.Size / 2;
        var wanted = point - side * (half + new Vector2(TipLength)) - along * arrowOffset;
        var room = Vector2.Max(panel.Size / 2 - half - new Vector2(Margin), default);
        rect.AnchoredPosition = Vector2.Clamp(wanted, -room, room);
        if (side == default) return;

        // The tip slides along its side as far as the bubble had to give way.
        var slide = Vector2.Clamp((point - rect.AnchoredPosition) * along, new Vector2(Corner) - half, half - new Vector2(Corner)) * along;
        var tip = arrowInfos[arrow].Rect;
        tip.AnchoredPosition = tip.AnchoredPosition * (Vector2.One - along) + slide;
    }
}
