using Engine;

namespace Dunnick.InGame.UI;

/// <summary>The countdown, drawn ten times a second at most.</summary>
public sealed partial class TimerNode : Component
{
    const float DrawEvery = .1f, LastSeconds = 10, Swell = .1f;

    InGameContext? context;
    float limit, elapsedTime;
    int shownSeconds;

    /// <summary>Where flying time arrives.</summary>
    public UIRect CachedRectTr => (UIRect)Transform;

    public void Initialize(InGameContext running)
    {
        context = running;
        limit = running.EnterInfo!.StageInfo.TimeLimitSec;
        shownSeconds = -1;
        UpdateTimer(limit);
    }

    public void Reset() => context = null;

    public void UpdateTimer(float timeLeft)
    {
        int seconds = (int)MathF.Floor(timeLeft);
        if (seconds == shownSeconds) return;
        shownSeconds = seconds;
        timer.Text = $"{seconds / 60:00}:{seconds % 60:00}";
        timer.Look = timeLeft < LastSeconds ? pressing : calm;
        timerGauge.Share = seconds / limit;
    }

    protected override void OnUpdate()
    {
        if (context == null) return;
        // Each of the last seconds begins with a push.
        float push = context.LimitTime is > 0 and < LastSeconds ? context.LimitTime - MathF.Floor(context.LimitTime) : 0;
        timer.Transform.LocalScale = new(1 + Swell * push * push);
        elapsedTime += Time.Delta;
        if (elapsedTime < DrawEvery) return;
        elapsedTime = 0;
        UpdateTimer(context.LimitTime);
    }
}
