using Engine;

public sealed partial class SplashManager
{
    const float RunAfter = .1f, DriveOff = .4f;

    /// <summary>The share of the way to the next step that the cart covers in a second of waiting: it never stands still.</summary>
    const float Creep = .3f;

    /// <summary>How far the start has come, 0 to 1, and where its next step will bring it.</summary>
    float progress, next;
    float shown, speed;

    static SplashManager() => StaticState.OnReset(() => IsInitialized = IsCheckQuitStageFail = false);

    /// <summary>All managers of the game are there.</summary>
    public static bool IsInitialized { get; private set; }

    /// <summary>A stage that was left by quitting has been settled. Until then the player's hearts don't count on.</summary>
    public static bool IsCheckQuitStageFail { get; private set; }

    /// <summary>When the running start began, in Unix seconds.</summary>
    public static long LoadingStartUnixSec { get; private set; }

    protected override void OnUpdate()
    {
        if (shown >= 1) return;
        progress += (next - progress) * Creep * Time.RealDelta;
        shown = Smooth.Damp(shown, progress, ref speed, RunAfter);
        if (shown > .995f) shown = 1;
        Show(shown);
    }

    /// <summary>A step is done, and another one begins.</summary>
    void Advance(float to, float until) => (progress, next) = (MathF.Max(progress, to), until);

    /// <summary>The cart reaches the end of its way. It drives out of the picture while that is covered.</summary>
    async Task Arrive()
    {
        Advance(1, 1);
        await Wait.Until(() => shown >= 1, Life);
        _ = cart.Rect.MoveLocalXTo(Canvas.Width, DriveOff).Ease(Ease.InCubic).Real();
    }
}
