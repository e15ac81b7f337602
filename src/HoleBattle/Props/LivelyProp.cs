using System.Numerics;
using Engine;

namespace Dunnick.HoleBattle;

/// <summary>A toy with a will of its own. It stays on its feet until the ground opens below it; then it slides in and wriggles.</summary>
abstract class LivelyProp : Component
{
    const float Feeler = 2, Turning = 9, Wriggle = 16, Slide = 3;

    PropBehaviour? prop;
    bool isUpright;

    /// <summary>Where it looks; toys look to the player when they are placed.</summary>
    Vector3 looksTo = -Vector3.UnitZ;

    protected PropBehaviour Prop => prop ??= Get<PropBehaviour>()!;

    /// <summary>Nothing holds it or pulls it in.</summary>
    protected bool MayMove => Prop is { IsActiveted: true, IsEaten: false, IsInHole: false, HasLostGround: false };

    /// <summary>Nothing runs about, or into the hole, while the player still reads or looks around.</summary>
    protected bool MayRoam => MayMove && InGameManager.Battle is { HasMoved: true };

    /// <summary>Somewhere over the floor, and never towards a wall nearby.</summary>
    protected Vector3 GetDirection()
    {
        float way = Dice.Float(0, MathF.Tau);
        Vector3 direction = new(MathF.Sin(way), 0, MathF.Cos(way));
        return Physics.Raycast(Transform.Position, direction, Feeler, Layers.Mask("Wall")) == null ? direction : -direction;
    }

    protected void Face(Vector3 direction) => looksTo = direction;

    protected override void OnStart()
    {
        var front = Vector3.Transform(-Vector3.UnitZ, Transform.Rotation) with { Y = 0 };
        if (front != default) looksTo = Vector3.Normalize(front);
    }

    protected override void OnPhysicsStep()
    {
        if (isUpright != MayMove)
        {
            isUpright = MayMove;
            Prop.Rigidbody.Locks = isUpright ? BodyLocks.TurnX | BodyLocks.TurnZ : BodyLocks.None;
        }
        // What ran in would run out again, or lean on the far rim.
        if (Prop.HasLostGround) Prop.Rigidbody.Velocity = (Prop.WayToHole * Slide) with { Y = Prop.Rigidbody.Velocity.Y };
        if (!isUpright) return;
        var front = Vector3.Transform(-Vector3.UnitZ, Transform.Rotation);
        float off = MathF.Atan2(front.Z * looksTo.X - front.X * looksTo.Z, front.X * looksTo.X + front.Z * looksTo.Z);
        if (MathF.Abs(off) > .02f) Prop.Rigidbody.AngularVelocity = new(0, off * Turning, 0);
    }

    protected override void OnLateUpdate()
    {
        float roll = Prop.IsInHole ? Wriggle * MathF.Sin((float)Time.Scaled * 34) : Sway;
        var picture = Prop.Picture.Transform;
        if (roll != picture.LocalAngles.Z) picture.LocalAngles = new(0, 0, roll);
    }

    /// <summary>Degrees to the side, while it goes somewhere.</summary>
    protected virtual float Sway => 0;
}
