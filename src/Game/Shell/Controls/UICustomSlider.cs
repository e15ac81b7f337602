using Content.Interface;
using Engine;

/// <summary>Fills the <see cref="Gauge"/> that it sits on, also several times over: each full one is told, as levels are gained.</summary>
public sealed class UICustomSlider : Component
{
    const int MostFills = 5;

    Sequence? _seq;
    bool _isFirst = true;
    float _goalProgress;

    public bool isTween = true;
    public float tweenDuration = .3f;

    /// <summary>Writes how much there is of how much.</summary>
    public bool hasText = true;

    /// <summary>Shown while it is not full, and when it is.</summary>
    public SceneObject? goNormal, goMax;

    /// <summary>The gauge is full once more and goes on from its beginning.</summary>
    public Relay OnFilled { get; } = new();
    public Relay OnComplete { get; } = new();

    public Gauge Slider => (Gauge)Object;

    /// <param name="useAlphabet">Shortens large numbers.</param>
    /// <param name="fillCount">How often it becomes full on the way.</param>
    public void SetValue(double cur, double max, bool useAlphabet = false, int fillCount = 0)
    {
        float before = _goalProgress;
        _goalProgress = max > 0 ? (float)Math.Clamp(cur / max, 0, 1) : 0;
        if (_isFirst || !isTween) Jump(_goalProgress);
        else if (_goalProgress != before || fillCount > 0) Fill(Math.Clamp(fillCount, 0, MostFills));
        _isFirst = false;
        if (hasText)
            Slider.Text = useAlphabet ? $"{Utils.GetAlphabetText(cur)}/{Utils.GetAlphabetText(max)}" : FormattableString.Invariant($"{cur}/{max}");
    }

    public void SetMax() => SetEnd(1, "MAX");
    public void SetMin() => SetEnd(0, "0");
    public void SetTween(bool isTween) => this.isTween = isTween;

    protected override void OnEnable() => (_goalProgress, _isFirst) = (0, true);
    protected override void OnDisable() => _seq?.Stop();

    void Fill(int fills)
    {
        _seq?.Stop();
        _seq = new(this);
        float step = tweenDuration / (fills + 1);
        for (int i = 0; i < fills; i++)
            _seq.Append(To(1, step)).Call(() =>
            {
                Slider.Share = 0;
                OnFilled.Dispatch();
            });
        _seq.Append(To(_goalProgress, step)).Call(() =>
        {
            ShowState();
            OnComplete.Dispatch();
        });
    }

    Tween To(float share, float seconds) => Tween.Value(this, () => Slider.Share, next => Slider.Share = next, share, seconds);

    void SetEnd(float share, string text)
    {
        Jump(share);
        if (hasText) Slider.Text = text;
    }

    void Jump(float share)
    {
        _seq?.Stop();
        Slider.Share = share;
        ShowState();
    }

    void ShowState()
    {
        if (goNormal != null) goNormal.Active = Slider.Share < 1;
        if (goMax != null) goMax.Active = Slider.Share >= 1;
    }
}
