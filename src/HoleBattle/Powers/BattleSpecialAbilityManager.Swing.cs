using System.Numerics;
using Content.Icons;
using Content.Modelling;
using Dunnick.InGame;
using Engine;

namespace Dunnick.HoleBattle;

// The helper of a booster swings through the picture and dives into the hole.
sealed partial class BattleSpecialAbilityManager
{
    const float SwingSeconds = .6f;

    static readonly Dictionary<eSpecialBoost, Func<Solid>> helpers = new()
    {
        [eSpecialBoost.SMALLIZE] = HoleItems.ShrinkRay, [eSpecialBoost.NAVIGATION] = HoleItems.Magnifier,
        [eSpecialBoost.STOPWATCH] = HoleItems.StopWatch, [eSpecialBoost.SPEEDUP] = HoleItems.Turbo,
    };

    static SceneObject Helper(eSpecialBoost boost) => SceneryMesh.Of($"Item_{boost}", helpers[boost], 64, castsShadow: false);

    /// <summary>Makes the helpers before they are needed.</summary>
    public static void Prepare()
    {
        foreach (var boost in helpers.Keys) Helper(boost).Destroy();
    }

    async Task Swing(eSpecialBoost boost)
    {
        if (BattleCamera.Inst is not { } eye) return;
        var item = Helper(boost);
        float far = Vector3.Distance(eye.Transform.Position, _hole.Transform.Position);
        item.Transform.LocalPosition = new(far * .055f, far * .035f, far * .6f);
        item.Transform.LocalAngles = new(0, 0, -24);
        item.Transform.LocalScale = default;
        item.Place(eye.Object);
        _ = item.Transform.ScaleTo(far * .036f, SwingSeconds / 4).Ease(Ease.OutBack);
        _ = item.Transform.TurnBy(new(0, 0, 60), SwingSeconds).Ease(Ease.InBack);
        _ = item.Transform.ScaleTo(far * .02f, SwingSeconds / 3).Ease(Ease.InCubic).Delay(SwingSeconds * 2 / 3);
        await item.Transform.MoveLocalTo(new(0, 0, far), SwingSeconds / 2).Ease(Ease.InBack).Delay(SwingSeconds / 2).Until(_hole.Life);
        item.Destroy();
        _hole.Look.Gulp();
    }
}
