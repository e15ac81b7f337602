using System.Numerics;
using Content.Effects;
using Dunnick.InGame.Prop;
using Engine;

namespace Dunnick.InGame.Effects;

/// <summary>A rocket that swings around to its target in half a circle and blows it away.</summary>
public sealed class RocketCurveMover : Component
{
    const float Size = .9f;

    InGameNormalProp? target;
    Vector2 centre;
    float startAngle, deltaAngle, radius;

    public float flightDuration { private get; init; } = 1.2f;
    public float minCurveRadius { private get; init; } = .5f;
    public float maxCurveRadius { private get; init; } = 3;
    public Curve pathCurve { private get; init; } = Curve.Linear;

    /// <summary>Stretch the circle of the flight.</summary>
    public float ellipseRatioX { private get; init; } = 1;
    public float ellipseRatioZ { private get; init; } = 1;

    /// <summary>How much higher than its ends the middle of the flight is.</summary>
    public float heightOffset { private get; init; } = 2;
    public float explosionEffectLifetime { private get; init; } = 2;
    public float rotationSpeed { private get; init; } = 10;
    public required Content.Effects.Effect explosionEffectPrefab { private get; init; }

    [Template("VFX/Prefabs/Rocket")]
    static SceneObject BuildRed() => Build(PropType.Booster_Rocket, BoosterEffects.RocketHit);

    [Template("VFX/Prefabs/Rocket_AD")]
    static SceneObject BuildGolden() => Build(PropType.Booster_Rocket_AD, BoosterEffects.GoldenRocketHit);

    static SceneObject Build(PropType type, Content.Effects.Effect hit)
    {
        var picture = new SceneObject("Picture") { new MeshRenderer { Mesh = Facade.PropDB.GetMesh(type) } };
        picture.Transform.LocalAngles = new(90, 0, 0);
        picture.Transform.LocalScale = new(Size);
        return new SceneObject("Rocket") { picture, new RocketCurveMover { explosionEffectPrefab = hit } };
    }

    /// <summary>From now on the rest of the stage leaves the toy alone.</summary>
    public void SetTarget(InGameNormalProp newTarget)
    {
        target = newTarget;
        target.TargetedByItem();
    }

    /// <summary>Ends when the explosion has been seen, or at once without a target.</summary>
    public async Task Launch(CancellationToken life)
    {
        if (target == null) return;
        BoosterEffects.RocketStart.Play(Transform.Position, parent: Object.Parent);
        var smoke = BoosterEffects.RocketSmoke.InWorld();
        smoke.Place(Object.Parent);
        SoundManager.PlaySFX("sfx_ingame_item_rocket_1");
        await Fly(target.scaleTransform, smoke.Transform, life);

        Transform.Position = target.scaleTransform.Position;
        explosionEffectPrefab.Play(Transform.Position, parent: Object.Parent);
        SoundManager.PlaySFX("sfx_ingame_item_rocket_2");
        target.RemoveFromItem();
        Content.Effects.Effect.LetGo(smoke);
        Object.Active = false;
        await Wait.Seconds(explosionEffectLifetime, life);
    }

    async Task Fly(Transform goal, Transform smoke, CancellationToken life)
    {
        var last = Transform.Position;
        float startHeight = last.Y, endHeight = goal.Position.Y;
        ComputeCircleParameters(new(last.X, last.Z), new(goal.Position.X, goal.Position.Z));
        for (float elapsed = 0; elapsed < flightDuration;)
        {
            elapsed += Time.Delta;
            float way = pathCurve.At(MathF.Min(elapsed / flightDuration, 1));
            var (sin, cos) = MathF.SinCos(startAngle + way * deltaAngle);
            float height = startHeight + (endHeight - startHeight) * way + MathF.Sin(way * MathF.PI) * heightOffset;
            Vector3 next = new(centre.X + ellipseRatioX * radius * cos, height, centre.Y + ellipseRatioZ * radius * sin), step = next - last;
            if (step.LengthSquared() > 1e-6f)
                Transform.Rotation = Quaternion.Slerp(Transform.Rotation, Angles.LookAlong(step), MathF.Min(rotationSpeed * Time.Delta, 1));
            Transform.Position = smoke.Position = last = next;
            await Wait.NextFrame(life);
        }
    }

    /// <summary>A circle on the ground through both points, as narrow as they allow.</summary>
    void ComputeCircleParameters(Vector2 from, Vector2 to)
    {
        float distance = Vector2.Distance(from, to), half = distance / 2;
        float side = Dice.Float(0, 1);
        float wished = Dice.Float(minCurveRadius, MathF.Max(minCurveRadius, MathF.Min(maxCurveRadius, half)));
        radius = MathF.Max(wished, half + .001f);
        var along = distance > 1e-5f ? (to - from) / distance : default;
        centre = (from + to) / 2 + new Vector2(-along.Y, along.X) * MathF.Sqrt(radius * radius - half * half);
        startAngle = MathF.Atan2(from.Y - centre.Y, from.X - centre.X);
        float turn = MathF.IEEERemainder(MathF.Atan2(to.Y - centre.Y, to.X - centre.X) - startAngle, MathF.Tau);
        deltaAngle = side < .5f ? -turn : turn;
    }
}
