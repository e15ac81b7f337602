using System.Numerics;
using Engine;

namespace Dunnick.InGame.Prop;

/// <summary>A booster that lies in the heap. Tapped, it rises, turns to the player, does its work and is gone.</summary>
public abstract class InGameBoosterProp(PropParts parts) : SelectableProp(parts)
{
    const float ReadySeconds = .5f, Grown = 1.5f, Nearer = .25f;

    bool isLaunched;

    public override bool IsTouchable => !isLaunched;
    public override bool IsUnderWay => isLaunched && Object.Active;

    protected override void OnClick()
    {
        base.OnClick();
        if (isLaunched) return;
        isLaunched = true;
        SoundManager.PlaySFX("sfx_ingame_prebooster_start");
        DisablePhysics();
        Run().RunAlone();
    }

    async Task Run()
    {
        // To the middle of the field a little, so that what starts here is seen.
        var above = Transform.Position * new Vector3(1 - Nearer, 0, 1 - Nearer) + Vector3.UnitY * StageLayout.ShowHeight;
        _ = Transform.MoveTo(above, ReadySeconds).Ease(Ease.OutBack);
        _ = Transform.ScaleTo(Transform.LocalScale * Grown, ReadySeconds).Ease(Ease.OutBack);
        await Transform.TurnTo(Angles.ToRotation(Parts.Pose), ReadySeconds).Until(StageLife);
        Launch();
        Object.Active = false;
    }

    /// <summary>The booster stands in the air; with the end of this call it can't be seen any more.</summary>
    protected abstract void Launch();
}
