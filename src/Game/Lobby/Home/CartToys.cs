using System.Numerics;
using Dunnick.Common;
using Dunnick.InGame.Prop;
using Engine;

namespace Dunnick.UI;

/// <summary>The toys that were to be found in a stage, on their way from above into the cart.</summary>
static class CartToys
{
    public const float FallSeconds = .75f, LongestDelay = 1.5f;

    static readonly Bounds source = new(new(-1.8f, 13.8f, -1), new(1.8f, 14.8f, 1)), goal = new(new(-.8f, 2.5f, -.3f), new(.8f, 2.8f, .3f));

    /// <summary>Makes them, hidden: every one that a mission asked for.</summary>
    public static List<SceneObject> Create(Cart cart, int level)
    {
        List<SceneObject> made = [];
        if (Facade.Spec.StageInfo.Get(level) is not { } stage) return made;
        foreach (int place in stage.MissionIndexList)
        {
            var (type, count) = (stage.StagePropList[place].propType, stage.StagePropList[place].propCount);
            for (int i = 0; i < count; i++)
            {
                if (Facade.PropDB.GetProp(type)?.Build() is not { } toy) break; // none is loaded when the game has just started
                toy.Name = $"Prop_{type}_{i}";
                toy.Active = false;
                cart.Object.Add(toy);
                toy.Get<PropBase>()!.DisablePhysics();
                toy.SetLayerOfBranch(Layers.Number(Cart.Layer));
                made.Add(toy);
            }
        }
        return made;
    }

    /// <summary>One after the other, the last one after the longest delay.</summary>
    public static void Drop(List<SceneObject> toys)
    {
        float step = toys.Count > 1 ? LongestDelay / (toys.Count - 1) : 0;
        foreach (var (i, toy) in toys.Index()) Drop(toy, i * step);
    }

    static void Drop(SceneObject toy, float delay)
    {
        var body = toy.Transform;
        Vector3 from = In(source), way = In(goal) - from, size = body.LocalScale;
        body.LocalPosition = from;
        body.LocalAngles = new(Dice.Int(0, 360), Dice.Int(0, 360), Dice.Int(0, 360));
        body.TurnBy(new(Dice.Int(180, 360), Dice.Int(180, 360), 0), FallSeconds).Delay(delay);
        new Tween(toy, FallSeconds, () => toy.Active = true, time =>
        {
            body.LocalPosition = from + way * new Vector3(time, Ease.InQuad(time), time);
            body.LocalScale = size * (1 - Ease.OutCirc(time) / 2);
        }).Ease(Ease.Linear).Delay(delay).Then(() =>
        {
            HapticPatternsHelper.PlaySoftHaptic();
            toy.Active = false;
        });
    }

    static Vector3 In(Bounds box) =>
        new(Dice.Float(box.Min.X, box.Max.X), Dice.Float(box.Min.Y, box.Max.Y), Dice.Float(box.Min.Z, box.Max.Z));
}
