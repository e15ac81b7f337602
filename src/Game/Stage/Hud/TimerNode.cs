using Engine;

namespace Dunnick.InGame.UI;

/// <summary>The countdown, drawn ten times a second at most.</summary>
public sealed class TimerNode : Component
{
    const float DrawEvery = .1f;

    InGameContext? context;
    float elapsedTime, limit;

    public required Label timer { private get; init; }
    public required Slider timerGauge { private get; init; }

    /// <summary>Where flying time arrives.</summary>
    public UIRect CachedRectTr => (UIRect)Transform;

    public void Initialize(InGameContext running)
    {
        context = running;
        limit = running.EnterInfo!.StageInfo.TimeLimitSec;
        (timerGauge.Max, timerGauge.Value) = (limit, limit);
        UpdateTimer(limit);
    }

    public void Reset() => context = null;

    public void UpdateTimer(float timeLeft)
    {
        int seconds = (int)MathF.Floor(timeLeft);
        timer.Text = $"{seconds / 60:00}:{seconds % 60:00}";
        timerGauge.Value = seconds;
    }

    protected override void OnUpdate()
    {
        if (context == null) return;
        elapsedTime += Time.Delta;
        if (elapsedTime < DrawEvery) return;
        elapsedTime = 0;
        UpdateTimer(context.LimitTime);
    }
}
