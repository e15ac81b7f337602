namespace Dunnick.InGame;

/// <summary>Decides when the player has hesitated long enough for a hint, and when the hint has been seen long enough.</summary>
public sealed class HintStatus(float timeUntilHint, float hintDuration)
{
    /// <summary>Answers whether there was anything to show.</summary>
    public static event Func<bool>? OnHintStart;
    public static event Action? OnHintEnd, OnHintCancel;

    public float TimeUntilHint { get; } = timeUntilHint;
    public float HintDuration { get; } = hintDuration;
    public float WaitElapsedTime { get; private set; }
    public float HintElapsedTime { get; private set; }
    public bool isHintRunning { get; private set; }

    public void Update(float dt)
    {
        if (!Facade.IsHint) return;
        if (isHintRunning)
        {
            HintElapsedTime += dt;
            if (HintElapsedTime >= HintDuration) Stop(OnHintEnd);
        }
        else
        {
            WaitElapsedTime += dt;
            if (WaitElapsedTime < TimeUntilHint) return;
            WaitElapsedTime = HintElapsedTime = 0;
            isHintRunning = OnHintStart?.Invoke() ?? false;
        }
    }

    public void CancelHint() => Stop(OnHintCancel);

    void Stop(Action? tell)
    {
        tell?.Invoke();
        WaitElapsedTime = HintElapsedTime = 0;
        isHintRunning = false;
    }
}
