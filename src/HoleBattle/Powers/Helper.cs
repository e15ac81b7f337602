using System.Numerics;
using Content.Icons;
using Content.Modelling;
using Dunnick.InGame;
using Engine;

namespace Dunnick.HoleBattle;

/// <summary>A thing that helps the hole: it swings through the picture and dives in.</summary>
sealed record Helper(string Name, Func<Solid> Recipe)
{
    public const float SwingSeconds = .6f;

    public static readonly Helper
        ShrinkRay = new("ShrinkRay", HoleItems.ShrinkRay), Magnifier = new("Magnifier", HoleItems.Magnifier),
        StopWatch = new("StopWatch", HoleItems.StopWatch), Turbo = new("Turbo", HoleItems.Turbo),
        Sandglass = new("Sandglass", HoleItems.Sandglass), Rocket = new("Rocket", HoleItems.Rocket);

    /// <summary>Begins to make all of them, so that none is late.</summary>
    public static void Prepare()
    {
        foreach (var helper in (Helper[])[ShrinkRay, Magnifier, StopWatch, Turbo, Sandglass, Rocket]) helper.Make().Destroy();
    }

    SceneObject Make() => SceneryMesh.Of($"Helper_{Name}", Recipe, 64, castsShadow: false);

    public async Task SwingInto(Hole hole, bool fromLeft = false)
    {
        if (BattleCamera.Inst is not { } eye) return;
        var item = Make();
        float far = Vector3.Distance(eye.Transform.Position, hole.Transform.Position), side = fromLeft ? -1 : 1;
        item.Transform.LocalPosition = new(side * far * .055f, far * .035f, far * .6f);
        item.Transform.LocalAngles = new(0, 0, side * -24);
        item.Transform.LocalScale = default;
        item.Place(eye.Object);
        _ = item.Transform.ScaleTo(far * .036f, SwingSeconds / 4).Ease(Ease.OutBack);
        _ = item.Transform.TurnBy(new(0, 0, side * 60), SwingSeconds).Ease(Ease.InBack);
        _ = item.Transform.ScaleTo(far * .02f, SwingSeconds / 3).Ease(Ease.InCubic).Delay(SwingSeconds * 2 / 3);
        try { await item.Transform.MoveLocalTo(new(0, 0, far), SwingSeconds / 2).Ease(Ease.InBack).Delay(SwingSeconds / 2).Until(hole.Life); }
        finally { item.Destroy(); }
        hole.Look.Gulp();
    }
}
