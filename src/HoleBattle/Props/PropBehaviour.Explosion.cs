using System.Numerics;
using Engine;

namespace Dunnick.HoleBattle;

// A box of dynamite goes off as soon as anything touches it, and takes its neighbours along.
sealed partial class PropBehaviour
{
    const float BlastSeconds = .5f;

    public void Explode()
    {
        if (IsEaten) return;
        IsEaten = true;
        FxManager.Spawn(eFx.FX_TNT, Transform.Position, 1);
        SoundManager.PlaySFX("sfx_tnt_explosion");
        float radius = (float)SpecCall.Option(eOption.GIMMIC_PROP_TNT_RADIUS), power = (float)SpecCall.Option(eOption.GIMMIC_PROP_TNT_POWER);
        List<PropBehaviour> near = [.. InGameManager.Battle!.Map.Props.Where(other => !other.IsGone && !other.IsEaten && !other.IsForcing
            && Vector2.DistanceSquared(other.PositionXZ, PositionXZ) <= radius * radius)];
        if (near.Count > 0)
        {
            var middle = near.Aggregate(Vector3.Zero, (sum, other) => sum + other.Transform.Position) / near.Count;
            foreach (var other in near) other.Throw(middle, power);
        }
        Object.Active = false;
    }

    void Throw(Vector3 from, float power)
    {
        if (SpecialType == eSpecialProp.Special_TNT)
        {
            Explode();
            return;
        }
        Activate(isCheckState: true);
        Vector3 shake = new(Dice.Float(.1f, .3f), Dice.Float(.1f, .3f), Dice.Float(.1f, .3f));
        AddForceAndDelay(Unit(Unit(Transform.Position - from) + shake) * power, BlastSeconds);
    }

    Vector2 PositionXZ => new(Transform.Position.X, Transform.Position.Z);

    static Vector3 Unit(Vector3 way) => way.Length() > 1e-5f ? Vector3.Normalize(way) : default;
}
