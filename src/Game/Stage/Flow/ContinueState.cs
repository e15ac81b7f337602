using Dunnick.InGame.Effect;
using Dunnick.Pool;
using Engine;

namespace Dunnick.InGame.State;

/// <summary>Gives the player another chance: time when it had run out, and room when the rack was full. Then play goes on.</summary>
public abstract class ContinueState : InGameState
{
    /// <summary>The seconds that this kind of chance is worth.</summary>
    protected abstract int Bonus { get; }

    protected abstract Task MakeRoom();

    public override void StateStart() => Run().RunAlone();

    async Task Run()
    {
        bool isLate = context.LimitTime <= 0, isFull = context.SlotController.IsSlotFull();
        try
        {
            if (isLate) await AddTime();
            if (isFull) await MakeRoom();
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            // What has been paid for comes without its show, too.
            Log.Exception(error, context);
            if (context.LimitTime <= 0) context.AddLimitTime(Bonus);
            while (isFull && context.SlotController.PopLastSlottedProp() is { } prop) prop.PopFromSlot().RunAlone();
        }
        context.RetryCount++;
        GoOn<FlowStateInGamePlay>();
    }

    async Task AddTime()
    {
        var pool = await GameObjectPoolManager.GetPoolAsync<ContinueTimeBooster>(GameObjectPoolType.InGameContinueTimeBooster);
        Life.ThrowIfCancellationRequested();
        var show = pool.Get(context.StageRoot)!;
        show.Initialize(context);
        await show.RunAnimation(Bonus);
        pool.Return(show);
        GameObjectPoolManager.ReleasePool(pool).RunAlone();
    }
}
