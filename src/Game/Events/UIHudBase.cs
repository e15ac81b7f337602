using Engine;

/// <summary>A button of the home page that can show what the last stage has brought for it.</summary>
public abstract class UIHudBase : Component
{
    /// <summary>There is something to show now.</summary>
    public virtual bool IsNeedSequence() => false;

    /// <summary>Shows it, as far as the next button has to wait for that.</summary>
    public virtual Task ShowRewardSequence(CancellationToken visit) => Wait.NextFrame(visit).AsTask();
}
