using System.Numerics;
using Dunnick.Common;
using Dunnick.InGame.Touch;
using Engine;

namespace Dunnick.InGame.Prop;

/// <summary>A prop that can be picked up under a finger, clicked, and outlined for a hint.</summary>
public abstract class SelectableProp : PropBase, ITouchListener
{
    const float Picked = 1.15f;

    Vector3 pictureScale;
    Sequence? outlineFadeSeq;

    /// <summary>What grows while the prop is picked up: the picture, not the body.</summary>
    public required Transform scaleTransform { protected get; init; }

    public abstract string ListenerName { get; }
    public virtual int TouchPriority => 0;
    public virtual bool IsTouchable => true;
    public bool IsSelected { get; private set; }

    protected override void OnCreate()
    {
        pictureScale = scaleTransform.LocalScale;
        SetSelectable(true);
    }

    protected override void OnDestroy() => SetSelectable(false);

    /// <summary>Lets touches find the prop, or not.</summary>
    public void SetSelectable(bool isSelectable)
    {
        if (isSelectable) TouchManager.AddTouchable(this);
        else TouchManager.RemoveTouchable(this);
    }

    // ---- touches ------------------------------------------------------------------------------------------------------

    public bool TouchBegan(Vector3 touchPos)
    {
        if (IsTouchable) Select();
        return IsTouchable;
    }

    public bool TouchMoved(Vector3 startTouchPos, Vector3 touchPos, Vector3 deltaPos)
    {
        if (IsTouchable && !IsSelected) Select();
        return IsTouchable;
    }

    public bool TouchEnded(Vector3 startTouchPos, Vector3 touchPos)
    {
        bool wasSelected = IsSelected;
        TouchCanceled();
        if (wasSelected) OnClick();
        return true;
    }

    public void TouchCanceled()
    {
        if (!IsSelected) return;
        IsSelected = false;
        OnDeselect();
    }

    void Select()
    {
        IsSelected = true;
        OnSelect();
    }

    protected virtual void OnSelect()
    {
        scaleTransform.LocalScale = pictureScale * Picked;
        ShowOutline();
        HapticPatternsHelper.PlaySoftHaptic();
    }

    protected virtual void OnDeselect()
    {
        scaleTransform.LocalScale = pictureScale;
        HideOutline();
    }

    protected virtual void OnClick() => _context.EventPublisher.PropClickedSubject.OnNext(this);

    // ---- outline ------------------------------------------------------------------------------------------------------

    public void ShowOutline()
    {
        outlineFadeSeq?.Complete();
        propRenderer.Outline = 1;
    }

    public void HideOutline()
    {
        outlineFadeSeq?.Complete();
        propRenderer.Outline = 0;
    }

    public void FadeInOutline(float duration) => FadeOutline(1, Picked, duration, Ease.InSine);
    public void FadeOutOutline(float duration) => FadeOutline(0, 1, duration, Ease.OutSine);

    void FadeOutline(float strength, float size, float duration, Func<float, float> ease)
    {
        outlineFadeSeq?.Complete();
        if (propRenderer.Outline == strength) return;
        outlineFadeSeq = new Sequence(this)
            .Append(Tween.Value(this, () => propRenderer.Outline, s => propRenderer.Outline = s, strength, duration).Ease(ease))
            .Join(scaleTransform.ScaleTo(pictureScale * size, duration).Ease(ease));
    }
}
