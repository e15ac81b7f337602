using System.Numerics;
using Dunnick.Common;
using Dunnick.InGame.Touch;
using Engine;

namespace Dunnick.InGame.Prop;

/// <summary>A prop that can be picked up under a finger, clicked, and outlined for a hint.</summary>
public abstract class SelectableProp(PropParts parts) : PropBase(parts), ITouchListener
{
    const float Picked = 1.15f;

    Tween? outlineFadeSeq;
    bool isOutlined;

    /// <summary>What grows while the prop is picked up: the picture, not the body.</summary>
    public Transform scaleTransform => Parts.Picture;

    public string ListenerName => Object.Name;
    public virtual int TouchPriority => 0;
    public virtual bool IsTouchable => true;

    /// <summary>Taken off the heap, by the player or by a booster, and not yet counted.</summary>
    public abstract bool IsUnderWay { get; }

    public bool IsSelected { get; private set; }

    /// <summary>The size of its picture while nobody touches it.</summary>
    protected Vector3 pictureScale { get; private set; }

    /// <summary>The prop's own size on the field.</summary>
    protected Vector3 originalScale { get; private set; }

    protected override void OnCreate()
    {
        originalScale = Transform.LocalScale;
        pictureScale = scaleTransform.LocalScale;
        SetSelectable(true);
    }

    protected override void OnDestroy() => SetSelectable(false);

    /// <summary>Lists the prop among all that answer touches, or no longer. A finger finds it by its body, listed or not.</summary>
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
        if (wasSelected && IsTouchable) OnClick(); // a booster may have chosen it under the finger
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
        ShowOutline();
        scaleTransform.LocalScale = pictureScale * Picked;
        Parts.Lift.IsUp = true;
        HapticPatternsHelper.PlaySoftHaptic();
    }

    protected virtual void OnDeselect()
    {
        HideOutline();
        scaleTransform.LocalScale = pictureScale;
        Parts.Lift.IsUp = false;
    }

    protected virtual void OnClick() => _context.EventPublisher.PropClickedSubject.OnNext(this);

    // ---- outline ------------------------------------------------------------------------------------------------------

    public void ShowOutline() => SetOutline(true);
    public void HideOutline() => SetOutline(false);

    void SetOutline(bool on)
    {
        outlineFadeSeq?.Complete();
        isOutlined = on;
        propRenderer.Outline = on ? 1 : 0;
    }

    /// <summary>Lets the prop stand out for a hint.</summary>
    public void FadeInOutline(float duration)
    {
        if (isOutlined) return;
        SetOutline(true);
        if (duration <= 0) return;
        propRenderer.Outline = 0;
        outlineFadeSeq = FadeOutline(1, Picked, duration, Ease.InSine);
    }

    /// <summary>Ends a hint, but not the outline of a prop that has been picked up meanwhile.</summary>
    public void FadeOutOutline(float duration)
    {
        if (!isOutlined || IsSelected) return;
        outlineFadeSeq?.Complete();
        if (duration <= 0) propRenderer.Outline = 0;
        else outlineFadeSeq = FadeOutline(0, 1, duration, Ease.OutSine).Then(() => isOutlined = false);
    }

    Tween FadeOutline(float strength, float size, float duration, Func<float, float> ease) => new Sequence(this)
        .Append(Tween.Value(this, () => propRenderer.Outline, s => propRenderer.Outline = s, strength, duration).Ease(ease))
        .Join(scaleTransform.ScaleTo(pictureScale * size, duration).Ease(ease));
}
