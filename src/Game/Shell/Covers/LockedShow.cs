using Engine;
using Zanth.Module;

/// <summary>
/// Something moves for the player, who can press nothing until it is disposed. Whoever presses all the same has seen enough: the rest hurries.
/// </summary>
public sealed class LockedShow : IDisposable
{
    const float Haste = 4;

    readonly IDisposable hold;
    readonly CancellationTokenSource end = new();

    public LockedShow(string name)
    {
        hold = ScreenLockManager.Hold(name);
        Hurry().RunAlone();
    }

    public void Dispose()
    {
        end.Cancel();
        TimeSystem.Inst.SetTimeScale(eTimeScale.PAUSE, 1);
        hold.Dispose();
    }

    async Task Hurry()
    {
        await Wait.Until(() => Touches.PrimaryBegan, end.Token);
        TimeSystem.Inst.SetTimeScale(eTimeScale.PAUSE, Haste);
    }
}
