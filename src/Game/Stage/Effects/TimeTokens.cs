using System.Numerics;
using Dunnick.Pool;

namespace Dunnick.InGame.Effects;

/// <summary>Clocks that fly from the field to the countdown when it gets more time.</summary>
static class TimeTokens
{
    /// <summary>Ends when the last one has landed.</summary>
    public static async Task Fly(InGameContext stage, Vector3 from, int count = 1)
    {
        var pool = GameObjectPoolManager.GetPool<UIEffectMoverFromWorld>(GameObjectPoolType.InGameTimeObject);
        await Task.WhenAll(Enumerable.Range(0, count).Select(_ =>
        {
            var token = pool.Get(stage.InGameUI.effectLayer.Transform)!;
            token.SetData(from, stage.InGameUI.TimerNode.CachedRectTr, pool.Return);
            return token.Launch();
        }));
    }
}
