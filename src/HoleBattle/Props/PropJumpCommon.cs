using System.Numerics;
using Engine;

namespace Dunnick.HoleBattle;

/// <summary>Hops somewhere every few seconds.</summary>
sealed class PropJumpCommon : LivelyProp
{
    const float Up = 6.5f, Along = 2.4f, Rest = 3, Stretch = .16f;

    /// <summary>They don't all hop at once.</summary>
    double next = Time.Scaled + Dice.Float(.3f, Rest);

    protected override void OnPhysicsStep()
    {
        base.OnPhysicsStep();
        if (Time.Scaled < next) return;
        next = Time.Scaled + Rest;
        if (MayRoam) Jump(GetDirection());
    }

    void Jump(Vector3 direction)
    {
        Face(direction);
        Prop.Rigidbody.Velocity = default;
        Prop.AddForceImpulse((Vector3.UnitY * Up + direction * Along) * Prop.Rigidbody.Mass);
        var picture = Prop.Picture.Transform;
        new Tween(this, Rest / 4, null, t =>
        {
            float squash = Stretch * MathF.Sin(t * MathF.Tau * 1.5f) * (1 - t);
            picture.LocalScale = new(1 + squash / 2, 1 - squash, 1 + squash / 2);
        });
    }
}
