using System.Numerics;
using Engine;

/// <summary>
/// The button of the whole game. It gives under the finger and swings back, clicks, asks the click gate, and repeats its click ever faster while it
/// is held, if it is told to.
/// </summary>
public sealed class UCButton : Button
{
    public enum eButtonPressType { Jelly, Scale, None }

    const float KEEP_DELAY_TIME = .3f, KEEP_PRESS_CLICK_TIME = .05f, JELLY_GAP_DURATION = .1f, ScaleDuration = .2f;

    readonly eButtonPressType pressType;
    readonly float pressScaleX = .9f, pressScaleY = 1.1f;
    int _keepCount;
    float _checkDelayKeepTime, _checkPressTime;
    bool _isPress, _isCancel;
    Sequence? _sequence;
    Vector3 _originScale;

    public UCButton(eButtonPressType pressType = eButtonPressType.Jelly) => this.pressType = pressType;
    public UCButton(Action clicked, eButtonPressType pressType = eButtonPressType.Jelly) : base(clicked) => this.pressType = pressType;

    /// <summary>A long press repeats the click.</summary>
    public bool isKeepClick { get; init; }

    /// <summary>The finger went down.</summary>
    public Relay onStartClick { get; } = new();

    /// <summary>The press is over, in whatever way.</summary>
    public Relay onResetClick { get; } = new();

    public eButtonPressType PressType => pressType;
    public bool IsLongPressing { get; private set; }

    /// <summary>Ends the press without a click.</summary>
    public void Cancel()
    {
        ResetClick();
        _isCancel = true;
    }

    public void ResetClick()
    {
        _keepCount = 0;
        _checkDelayKeepTime = _checkPressTime = 0;
        _isPress = IsLongPressing = false;
        onResetClick.Dispatch();
    }

    public void KillAnimation() => _sequence?.Stop();

    protected override void OnCreate() => _originScale = Transform.LocalScale;

    protected override void OnEnable()
    {
        ResetClick();
        BackToNormal();
    }

    protected override void OnDisable() => ResetClick();

    protected override void OnDestroy()
    {
        onStartClick.RemoveAll();
        onResetClick.RemoveAll();
    }

    // ---- the finger ---------------------------------------------------------------------------------------------------

    public override void OnTouchDown(Touch touch)
    {
        base.OnTouchDown(touch);
        GiveWay();
        (_isPress, _isCancel) = (true, false);
        onStartClick.Dispatch();
        SoundManager.PlayClick();
    }

    public override void OnTouchUp(Touch touch)
    {
        base.OnTouchUp(touch);
        BackToNormal();
        ResetClick();
    }

    public override void OnTouchLeave(Touch touch)
    {
        base.OnTouchLeave(touch);
        BackToNormal();
        ResetClick();
    }

    public override void OnTouchClick(Touch touch)
    {
        if (_keepCount == 0 && !_isCancel && SelectableBlockerManager.Inst.IsAllowSelectable(Object.Name))
        {
            base.OnTouchClick(touch);
            SelectableBlockerManager.Inst.OnClicked(Object.Name);
            FeedBackManager.HapticClick();
            Log.Info("HapticClick");
        }
        ResetClick();
    }

    // ---- held down ----------------------------------------------------------------------------------------------------

    protected override void OnUpdate()
    {
        if (!_isPress || !isKeepClick || _isCancel)
        {
            IsLongPressing = false;
            return;
        }
        if (_checkDelayKeepTime < KEEP_DELAY_TIME)
        {
            _checkDelayKeepTime += Time.RealDelta;
            return;
        }
        IsLongPressing = true;
        if (_checkPressTime < KEEP_PRESS_CLICK_TIME)
        {
            _checkPressTime += Time.RealDelta;
            return;
        }
        _checkPressTime = 0;
        _keepCount = Faster(_keepCount + 1);
        for (int clicks = _keepCount / 60 + 1; clicks > 0; clicks--) Clicked.Dispatch();
        KillAnimation();
        Transform.LocalScale = _originScale;
        GiveWay();
    }

    /// <summary>The counter jumps further the longer the press lasts: 7, 15, 24, 34, 44 …</summary>
    static int Faster(int count)
    {
        if (count > 500) return count;
        count += count switch { <= 30 => 6, <= 60 => 5, <= 120 => 4, <= 150 => 3, <= 180 => 2, <= 240 => 1, _ => 0 };
        return count + count / 10;
    }

    // ---- movement -----------------------------------------------------------------------------------------------------

    void GiveWay()
    {
        KillAnimation();
        if (pressType == eButtonPressType.Jelly) Play((.9f, .9f, JELLY_GAP_DURATION, Ease.OutCubic));
        else if (pressType == eButtonPressType.Scale) Play((pressScaleX, pressScaleY, ScaleDuration, Ease.OutBack));
    }

    void BackToNormal()
    {
        KillAnimation();
        if (Vector3.DistanceSquared(Transform.LocalScale, _originScale) < 1e-10f) return;
        if (pressType == eButtonPressType.Jelly)
            Play((1.1f, 1.1f, JELLY_GAP_DURATION, Ease.Linear), (.95f, .95f, JELLY_GAP_DURATION, Ease.Linear), (1, 1, JELLY_GAP_DURATION, Ease.Linear));
        else if (pressType == eButtonPressType.Scale) Play((1, 1, ScaleDuration, Ease.OutBack));
    }

    void Play(params ReadOnlySpan<(float X, float Y, float Seconds, Func<float, float> Ease)> steps)
    {
        _sequence = new(this);
        foreach (var (x, y, seconds, ease) in steps)
            _sequence.Append(Transform.ScaleTo(new Vector3(x * _originScale.X, y * _originScale.Y, 1), seconds).Ease(ease));
        _sequence.Real();
    }
}
