using Content.Effects;
using Engine;

namespace Dunnick.HoleBattle;

/// <summary>
/// Something that lasts for a while. A new start replaces the old one, and whatever the old one has changed is undone first, however it ends: no
/// effect, sound or change outlives it.
/// </summary>
/// <param name="sound">Goes on as long as it lasts.</param>
sealed class Ability(Hole hole, string? sound = null, Effect? effect = null)
{
    readonly Phase run = new();
    SceneObject? shown;
    Action? undo;

    /// <summary>How much is left, for the gauge on its booster.</summary>
    public TimerModel Timer { get; } = new(10);

    public bool IsRunning { get; private set; }

    /// <param name="seconds">How long it works, from its beginning.</param>
    /// <param name="begin">Changes something, and answers how to undo it.</param>
    /// <param name="delay">Seconds until it begins, while its item swings into the hole.</param>
    public void Start(float seconds, Func<CancellationToken, Action> begin, float delay = 0)
    {
        Stop();
        IsRunning = true;
        Timer.ChangeCoolTime(delay + seconds);
        Timer.StartTimer();
        Last(seconds, begin, delay, run.Begin(within: hole.Life)).RunAlone();
    }

    async Task Last(float seconds, Func<CancellationToken, Action> begin, float delay, CancellationToken life)
    {
        if (delay > 0) await Wait.Seconds(delay, life);
        if (sound != null) SoundManager.PlaySFX(sound);
        shown = effect?.InWorld().Place(hole.Object);
        undo = begin(life);
        await Wait.Seconds(seconds, life);
        Stop();
    }

    public void Stop()
    {
        if (!IsRunning) return;
        IsRunning = false;
        run.End();
        Timer.StopTimer();
        Timer.SetDoneCoolTime();
        if (sound != null) SoundManager.StopSFX(sound);
        if (shown.OrNull() is { } left) Effect.LetGo(left);
        shown = null;
        undo?.Invoke();
        undo = null;
    }

    /// <summary>Effects are made for a hole of size one.</summary>
    public void Follow()
    {
        if (shown.OrNull() is { } effect) effect.Transform.LocalScale = new(hole.Radius);
    }

    /// <summary>Goes on without its effect.</summary>
    public void Hide()
    {
        shown.OrNull()?.DestroyNow();
        shown = null;
    }

    /// <summary>Turns its trail against the way.</summary>
    public void Turn(float yaw)
    {
        if (shown.OrNull() is { } effect) effect.Transform.LocalAngles = new(0, yaw, 0);
    }
}
