using System.Numerics;
using Engine;

namespace Dunnick.HoleBattle;

// Abilities that act on the toys around the hole.
sealed partial class BattleSpecialAbilityManager
{
    const int MostShrinks = 3;
    const float LiftSeconds = .3f, Near = .6f, Room = 2.1f;

    /// <summary>How many times the shrink ray was used in this battle: each use meets a toy once.</summary>
    public int SmallizeCount { get; private set; }

    /// <summary>What the magnet pulls at, the nearest first. Kept, so that steps make no garbage.</summary>
    readonly List<(float Gap, Vector3 Way, PropBehaviour Prop)> near = [];

    (float Range, float Power, float Down) pull;
    float shrinkRange, smallRate;
    bool isShrinking;

    /// <param name="range">In radii of the hole.</param>
    /// <param name="power">As a share of the hole's own speed.</param>
    public void StartMagnet(float range, float duration, float power, float downPower) => magnet.Start(duration, _ =>
    {
        pull = (range, power, downPower);
        return () => pull = default;
    });

    /// <summary>Toys in range become smaller, each up to three times.</summary>
    public void StartSmallize(float range, float duration, float rate)
    {
        SmallizeCount++;
        Helper.ShrinkRay.SwingInto(_hole).RunAlone();
        smallize.Start(duration, _ =>
        {
            (shrinkRange, smallRate, isShrinking) = (range, rate, true);
            return () => isShrinking = false;
        }, Helper.SwingSeconds);
    }

    protected override void OnPhysicsStep()
    {
        if (!_hole || InGameManager.Battle == null) return;
        if (pull.Range > 0) Pull();
        if (isShrinking) Shrink();
    }

    /// <summary>Only as many go in at once as fit: more of them would wedge each other over the hole.</summary>
    void Pull()
    {
        var hole = _hole.Transform.Position;
        float radius = _hole.Radius, room = Room * radius;
        near.Clear();
        foreach (var prop in Battle.Map.Props)
        {
            // A bomb that is on its way when a fever ends would end the battle too.
            if (prop.IsGone || prop.IsEaten || prop.SpecialType == eSpecialProp.Special_Bomb) continue;
            var way = (hole - prop.Middle) with { Y = 0 };
            if (way.Length() <= pull.Range * radius) near.Add((way.Length(), way, prop));
        }
        near.Sort(static (one, other) => one.Gap.CompareTo(other.Gap));
        foreach (var (gap, way, prop) in near)
        {
            float size = prop.MaxBoundsSizeXZ, strength = StrengthFor(size, 2 * radius);
            bool fits = room >= size;
            if (fits) room -= size;
            else if (gap < radius + size / 2) strength = -strength / 2;
            prop.Activate(isCheckState: false);
            var speed = way / MathF.Max(gap, .1f) * (pull.Power * strength * _hole.MaxSpeed);
            prop.Rigidbody.Velocity = fits && gap < radius * Near ? speed with { Y = -pull.Down }
                : prop.Rigidbody.Velocity with { X = speed.X, Z = speed.Z };
        }
    }

    /// <summary>Large toys hardly move.</summary>
    static float StrengthFor(float size, float diameter) =>
        size < diameter * Option(eOption.SPEICAL_PROP_MAGNET_FULLPOWER_SIZE_MULT) ? 1
        : size < diameter * Option(eOption.SPEICAL_PROP_MAGNET_HALFPOWER_SIZE_MULT) ? .5f : .1f;

    void Shrink()
    {
        float range = shrinkRange * _hole.Radius;
        foreach (var prop in Battle.Map.Props)
            if (!prop.IsGone && !prop.IsEaten && prop.SpecialType is not (eSpecialProp.Special_Bomb or eSpecialProp.Special_TNT)
                && prop.SmallizeCount < SmallizeCount && prop.SmallizeAplyCount < MostShrinks && prop.DistSqrtFromHole <= range * range)
                ShrinkOne(prop);
    }

    /// <summary>It stays where it stands, so that a hole on its way there meets it: only the picture hops.</summary>
    void ShrinkOne(PropBehaviour prop)
    {
        prop.SmallizeCount = SmallizeCount;
        prop.SmallizeAplyCount++;
        prop.SetScale(prop.Scale * smallRate, LiftSeconds);
        prop.Activate(isCheckState: false);
        if (!prop.IsInHole) prop.HopInPlace(2 * LiftSeconds);
    }
}
